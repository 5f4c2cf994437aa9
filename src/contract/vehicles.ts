import { flag, id, list, number, optional, type Read, record, text } from './read';

/** Vehicles and the lists from which they are chosen. Paths stand below `account/{accountId}/`. */

/** An entry of GET `vehicle/categories`. */
export const VehicleCategory = record({ id, name: text, imageUrl: optional(text) });
export type VehicleCategory = Read<typeof VehicleCategory>;

export const VehicleModel = record({ id, name: text, orderIndex: optional(number) });
export type VehicleModel = Read<typeof VehicleModel>;

/** An entry of GET `vehicle/v2/cascade/list`, which answers with a bare list. */
export const Manufacturer = record({ ...VehicleModel.fields, models: list(VehicleModel) });
export type Manufacturer = Read<typeof Manufacturer>;

/** What kind of vehicle it is. Records carry ids and names alike, and nobody looks a name up. */
export const VehicleFacts = record({
  categoryId: optional(id),
  categoryName: optional(text),
  manufacturerId: optional(id),
  manufacturerName: optional(text),
  modelId: optional(id),
  modelName: optional(text),
  companyCar: optional(flag),
});
export type VehicleFacts = Read<typeof VehicleFacts>;

/** An entry of GET `retailer/car/details?plateNumber=`: a vehicle on file, with its owner. */
export const VehicleOnFile = record({
  customerId: id,
  customerName: optional(text),
  phone: optional(text),
  customerVehiclesId: optional(id),
  email: optional(text),
  postalCode: optional(text),
  city: optional(text),
  address: optional(text),
  ...VehicleFacts.fields,
});
export type VehicleOnFile = Read<typeof VehicleOnFile>;
