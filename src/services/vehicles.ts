import {
  type Manufacturer,
  type VehicleCategory,
  type VehicleOnFile,
} from '@/contract/registration';

import { get, getList, path } from './requests';
import { accountId } from './session';

export const getVehicleCategories = () =>
  get<VehicleCategory[] | null>(path`account/${accountId()}/vehicle/categories`);

/** All makes of vehicles with their models. Rejects when there are none: no market is without. */
export async function getManufacturers(): Promise<Manufacturer[]> {
  const list = await getList<Manufacturer>(path`account/${accountId()}/vehicle/v2/cascade/list`);
  if (list.length === 0) throw new Error('no manufacturers');
  return list;
}

/** The vehicles that the programme knows by this plate, the current one first. */
export const findVehicle = (plateNumber: string) =>
  get<VehicleOnFile[] | null>(
    path`account/${accountId()}/retailer/car/details?plateNumber=${plateNumber}`,
  );
