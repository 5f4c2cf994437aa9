import { customerVehicles, saveVehicle } from '@/api/vehicles';
import { type CustomerVehicle } from '@/contract/vehicles';
import { ask } from '@/services/queries';
import { asRefusal } from '@/services/refusal';
import { login } from '@/services/session';

import { plateOf, vehicleBody, type VehicleEntry, type VehicleForm } from './vehicleForm';

/**
 * Saves the vehicle of one page. An add that got no answer may have arrived: the next save looks for
 * it, and changes it instead of adding it again.
 */
export function vehicleSaver(imageUrl: string) {
  let mayBeThere = false;

  return {
    /** The record that an earlier save of this plate has left, if one has. */
    async savedBefore(form: VehicleForm, entry: VehicleEntry) {
      return mayBeThere ? withPlate(await ask(customerVehicles()), form, entry) : undefined;
    },

    /** Changes the record; without one it adds the vehicle. */
    async save(form: VehicleForm, entry: VehicleEntry, record?: CustomerVehicle) {
      const customerId = record?.customerId ?? login()?.customer?.id ?? '';
      try {
        await saveVehicle(vehicleBody(form, entry, { customerId, imageUrl }), record?.id);
      } catch (failure) {
        const { mayHaveArrived, isAnswer } = asRefusal(failure);
        if (!record && (mayHaveArrived || !isAnswer)) mayBeThere = true;
        throw failure;
      }
    },
  };
}

/** The one among the customer's vehicles that has the entry's plate. */
export const withPlate = (vehicles: CustomerVehicle[], form: VehicleForm, entry: VehicleEntry) =>
  vehicles.find(({ plateNumber = '' }) => bare(plateNumber) === bare(plateOf(form, entry)));

const bare = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();
