/*
 * Creates the truck wizard's record store, with an empty value for each record and
 * `retailerTruckRegistration` as the setting for what the device keeps. Each call creates another
 * store, so a wizard has to hold on to the one it got.
 */
import { type TruckTyreItem } from '@/contract/registration';
import { retailerTruckRegistration } from '@/flow/onDevice';
import { createRecords } from '@/flow/records';

import { noTruckTyres, type TruckTyres } from '../../truck/truckTyres';
import {
  type CustomerRecord,
  noCustomer,
  noPurchase,
  type PurchaseRecord,
} from '../retailerRecords';

interface TruckRecords {
  customer: CustomerRecord;
  tyres: TruckTyres;
  /** The tyres in request format. Set once every serial number has been found. */
  items: TruckTyreItem[];
  purchase: PurchaseRecord;
}

export const truckRecords = () =>
  createRecords<TruckRecords>({
    empty: { customer: noCustomer, tyres: noTruckTyres, items: [], purchase: noPurchase },
    kept: retailerTruckRegistration,
  });
