import { flag, list, orElse } from '@/contract/read';
import { Manufacturer, VehicleCategory, VehicleOnFile } from '@/contract/vehicles';

import { anHour, get, inAccount, query, Refusal } from './define';

export const vehicleCategories = query(
  () => get(inAccount`vehicle/categories`, list(VehicleCategory)),
  { fresh: anHour, untilThere: true },
);

/** All makes of vehicles with their models. None is a failure: no market is without. */
export const manufacturers = query(
  async () => {
    const makes = await get(inAccount`vehicle/v2/cascade/list`, list(Manufacturer), { by: 'bare' });
    if (makes.length === 0) throw new Refusal('unreadable');
    return makes;
  },
  { fresh: anHour, untilThere: true },
);

/** The vehicle that the programme knows by this plate at present. */
export async function findVehicle(plateNumber: string): Promise<VehicleOnFile | undefined> {
  const address = inAccount`retailer/car/details?plateNumber=${plateNumber}`;
  const [current] = await get(address, list(VehicleOnFile));
  return current;
}

/**
 * TW: whether new tyres can be registered for a vehicle whose old ones may still be under warranty.
 * Without an answer they can; the service has the last word when they are sent. An answer holds for
 * as long as the step that asked is open.
 */
export const mayAddTyres = query(
  (plateNumber: string) =>
    get(
      inAccount`retailer/tw/register/validate/tyre?plateNumber=${plateNumber}`,
      orElse(flag, false),
    ).catch(() => true),
  { fresh: Infinity, remembered: 'never' },
);
