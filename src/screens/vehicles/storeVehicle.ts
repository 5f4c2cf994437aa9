import { saveVehicle, vehicleCategories } from '@/api/vehicles';
import { type CustomerVehicle } from '@/contract/vehicles';
import { barePlate } from '@/services/formats';
import { fetchQuery } from '@/services/queries';
import { login } from '@/services/session';

import { plateOf, vehicleBody, type VehicleEntry, type VehicleForm } from './vehicleForm';

/** Changes the record; without one it adds the vehicle. */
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

/** A vehicle on file keeps its category. Without the list none is sent, and the service decides. */
async function defaultCategory(record?: CustomerVehicle) {
  if (record) return { categoryId: record.categoryId, categoryName: record.categoryName };
  const first = (await fetchQuery(vehicleCategories()).catch(() => [])).at(0);
  return { categoryId: first?.id, categoryName: first?.name };
}

/** Those among the customer's vehicles that have the entry's plate. */
export const withPlate = (vehicles: CustomerVehicle[], form: VehicleForm, entry: VehicleEntry) =>
  vehicles.filter(
    ({ plateNumber = '' }) => barePlate(plateNumber) === barePlate(plateOf(form, entry)),
  );
