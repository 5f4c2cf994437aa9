import { saveVehicle, vehicleCategories } from '@/api/vehicles';
import { type CustomerVehicle } from '@/contract/vehicles';
import { barePlate } from '@/services/formats';
import { fetchQuery } from '@/services/queries';
import { login } from '@/services/session';

import { plateOf, vehicleBody, type VehicleEntry, type VehicleForm } from './vehicleForm';

/** Updates the vehicle `record`, or adds a new vehicle if there is none. */
export async function storeVehicle(
  form: VehicleForm,
  entry: VehicleEntry,
  { record, imageUrl = '' }: { record?: CustomerVehicle; imageUrl?: string } = {},
) {
  const customerId = record?.customerId ?? login()?.customer?.id ?? '';
  const needsCategory = form.defaultsToFirstCategory && !entry.categoryId;
  const vehicle = needsCategory ? { ...entry, ...(await defaultCategory(record)) } : entry;
  return saveVehicle(vehicleBody(form, vehicle, { customerId, imageUrl }), record?.id);
}

/** A vehicle on file keeps its category; a new one gets the first, if the list loads. */
async function defaultCategory(record?: CustomerVehicle) {
  if (record) return { categoryId: record.categoryId, categoryName: record.categoryName };
  const first = (await fetchQuery(vehicleCategories()).catch(() => [])).at(0);
  return { categoryId: first?.id, categoryName: first?.name };
}

/** Returns the vehicles that have the same plate as `entry`. */
export const withPlate = (vehicles: CustomerVehicle[], form: VehicleForm, entry: VehicleEntry) =>
  vehicles.filter(
    ({ plateNumber = '' }) => barePlate(plateNumber) === barePlate(plateOf(form, entry)),
  );
