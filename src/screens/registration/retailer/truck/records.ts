import { type TruckTyreItem } from '@/contract/registration';

import { createRecords } from '../../records';
import { type TruckTyres } from '../../truck/truckTyres';
import { type CustomerRecord, type PurchaseRecord } from '../records';

interface TruckRecords {
  customer: CustomerRecord;
  tyres: TruckTyres;
  /** The tyres as the registration sends them; written when all of them have been found. */
  items: TruckTyreItem[];
  purchase: PurchaseRecord;
}

/** Two of the keys hold something else in the wizard of passenger tyres. */
export const truckRecords = () =>
  createRecords<TruckRecords>({
    customer: 'registerCustomerInfo',
    tyres: 'registerStepThree',
    items: 'tyresData',
    purchase: 'registerStepFour',
  });
