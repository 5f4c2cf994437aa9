import {
  DotProduct,
  type NewWarrantyCase,
  PlateOnFile,
  RemovalReason,
} from '@/contract/normalWarranty';
import { anything, flag, list, nullable, number, record } from '@/contract/read';
import { TyrePattern } from '@/contract/registration';
import { accountId } from '@/services/session';

import {
  action,
  aMinute,
  get,
  ifRefused,
  inAccount,
  inStoreAccount,
  post,
  query,
  Refusal,
} from './define';

/** None is a failure: no case can be filed without one. */
export const removalReasons = query(
  async () => {
    const address = inStoreAccount`program/rule/query?type=NormalWarranty`;
    const reasons = await get(address, list(RemovalReason));
    if (reasons.length === 0) throw new Refusal('unreadable');
    return reasons;
  },
  { untilThere: true },
);

export const warrantyPatterns = query(
  () => get(inStoreAccount`product/nw/patterns`, list(TyrePattern)),
  { untilThere: true },
);

/** The vehicle of a plate with its owner and its registered tyres; null when the plate isn't on file. */
export const findPlate = (plateNumber: string): Promise<PlateOnFile | null> =>
  get(inAccount`customer/vehicle/query?plateNumber=${plateNumber}`, nullable(PlateOnFile)).catch(
    ifRefused(null),
  );

export const searchDot = (dot: string): Promise<DotProduct | null> =>
  post(inAccount`product/search`, { accountId: accountId(), dot }, nullable(DotProduct), {
    by: 'success',
  }).catch(ifRefused(null));

// The three verdicts. A service that gives none has failed, and hasn't said no.

/** Retailers and their employees can't be the customer of a case. */
export const mayBeCustomer = (phone: string) =>
  post(inAccount`retailer/nw/validate/customer/phone`, { phone }, flag).catch(noInRefusal);

export const hasRoomFor = (phone: string, plateNumber: string) =>
  get(inAccount`customer/${phone}/limitation?plateNumber=${plateNumber}`, flag, {
    by: 'code',
  }).catch(noInRefusal);

export const isValidDot = async (dot: string) =>
  (await get(inAccount`retailer/nw/validate/dot?dot=${dot}`, record({ status: number }))).status ===
  0;

function noInRefusal(failure: unknown): false {
  if (failure instanceof Refusal && failure.isAnswer && failure.data === false) return false;
  throw failure;
}

/** The service gets time even when it is slow: nothing there tells a second case from the first. */
export const fileWarrantyCase = action(
  (body: NewWarrantyCase) =>
    post(inAccount`retailer/nw/validate/case`, body, anything, {
      by: 'code',
      patience: 5 * aMinute,
    }),
  { changes: ['cases'] },
);
