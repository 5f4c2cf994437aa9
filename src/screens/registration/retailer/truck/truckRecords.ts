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
  /** The tyres as the registration sends them; written when all of them have been found. */
  items: TruckTyreItem[];
  purchase: PurchaseRecord;
}

export const truckRecords = () =>
  createRecords<TruckRecords>({
    empty: { customer: noCustomer, tyres: noTruckTyres, items: [], purchase: noPurchase },
    kept: retailerTruckRegistration,
  });
