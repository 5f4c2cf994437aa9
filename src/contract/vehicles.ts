import { type DeviceDetails } from './device';
import {
  anyText,
  flag,
  id,
  list,
  number,
  optional,
  type Read,
  record,
  type Sent,
  text,
  withTheRest,
} from './read';

/**
 * Vehicles, and their categories, makes and models. Paths are relative to `account/{accountId}/`.
 */

/** An entry of GET `vehicle/categories`. */
export const VehicleCategory = record({ id, name: text, imageUrl: optional(text) });
export type VehicleCategory = Read<typeof VehicleCategory>;

const VehicleModel = record({ id, name: text, orderIndex: optional(number) });

/** An entry of GET `vehicle/v2/cascade/list`, which returns an array without an envelope. */
export const Manufacturer = record({ ...VehicleModel.fields, models: list(VehicleModel) });
export type Manufacturer = Read<typeof Manufacturer>;

/** A vehicle's category, make and model. Names come with the ids, so they are never looked up. */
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

/** An entry of GET `retailer/car/details?plateNumber=`: a vehicle on file and its owner, if any. */
export const VehicleOnFile = record({
  customerId: optional(id),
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

/** An entry of GET `customer/{customerId}/vehicles`. The wizards store it unchanged. */
export const CustomerVehicle = withTheRest(
  record({
    id,
    customerId: optional(id),
    plateNumber: optional(text),
    /** TW, TH: the plate's two parts. */
    plateHead: optional(text),
    plateEnd: optional(text),
    /** TH: the vehicle's tyres are under warranty, so no others can be registered for it. */
    hasActiveRegistration: optional(flag),
    ...VehicleFacts.fields,
  }),
);
export type CustomerVehicle = Read<typeof CustomerVehicle>;

/**
 * POST `customer/add/vehicle` and `customer/update/vehicle/{vehicleId}`. Each market sends only its
 * own fields, with null for those left unselected.
 */
export const SaveVehicle = record({
  customerId: id,
  imageUrl: anyText,
  plateNumber: optional(text),
  plateHead: optional(text),
  plateEnd: optional(text),
  ...VehicleFacts.fields,
});
export type SaveVehicle = Sent<Read<typeof SaveVehicle>>;

/** The error codes for saving a vehicle. */
export const VehicleErrorCode = { plateExists: 3006, noMake: 12006, noModel: 12007 } as const;

/** The profile fields that customers fill in. Each market asks for a subset. */
export const ProfileFacts = record({
  name: optional(anyText),
  email: optional(anyText),
  address: optional(anyText),
  postalCode: optional(anyText),
  city: optional(anyText),
  /** KR: the code of a retention period. */
  expirationType: optional(id),
  birthYear: optional(number),
  /** yyyy-mm-dd */
  birthDay: optional(text),
  /** 1: male, 2: female. */
  gender: optional(number),
  inviteCode: optional(anyText),
});
export type ProfileFacts = Read<typeof ProfileFacts>;

/** POST `customer/{customerId}/complete/profile`. Returns the `Customer`. */
export interface CompleteProfileRequest extends ProfileFacts, DeviceDetails {
  accessId: string;
  accessKey: string;
}
