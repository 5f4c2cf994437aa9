import { saveVehicle } from '@/api/vehicles';
import { type CustomerVehicle } from '@/contract/vehicles';
import { barePlate } from '@/services/formats';
import { login } from '@/services/session';

import { plateOf, vehicleBody, type VehicleEntry, type VehicleForm } from './vehicleForm';

/** Changes the record; without one it adds the vehicle. */
export function storeVehicle(
  form: VehicleForm,
  entry: VehicleEntry,
  { record, imageUrl = '' }: { record?: CustomerVehicle; imageUrl?: string } = {},
) {
  const customerId = record?.customerId ?? login()?.customer?.id ?? '';
  return saveVehicle(vehicleBody(form, entry, { customerId, imageUrl }), record?.id);
}

/** Those among the customer's vehicles that have the entry's plate. */
export const withPlate = (vehicles: CustomerVehicle[], form: VehicleForm, entry: VehicleEntry) =>
  vehicles.filter(
    ({ plateNumber = '' }) => barePlate(plateNumber) === barePlate(plateOf(form, entry)),
  );
