import {
  DotProduct,
  type NewWarrantyCase,
  NormalWarrantyCase,
  type NormalWarrantyFilter,
  NormalWarrantyRow,
  PlateOnFile,
  RemovalReason,
} from '@/contract/normalWarranty';
import {
  anything,
  flag,
  type Id,
  list,
  nonEmpty,
  nullable,
  number,
  paged,
  record,
} from '@/contract/read';
import { TyrePattern } from '@/contract/registration';
import { accountId, storeId, userId } from '@/services/session';

import {
  action,
  aMinute,
  get,
  ifRefused,
  inAccount,
  inStoreAccount,
  pagedQuery,
  post,
  query,
  RequestError,
  search,
} from './define';
import { readSettings } from './settings';
import { hasRoomForVehicle } from './vehicles';

/** The service chooses the page size. The first page is requested without `page`. */
export const warrantyCases = pagedQuery(
  ({ page }, zeroMiles: boolean, status: number, key: string) =>
    post(
      inAccount`retailer/nw/case/list?` + search({ page: page || undefined, zeroMiles }),
      {
        operatorId: userId(),
        retailerId: storeId(),
        status,
        key: key || undefined,
      } satisfies NormalWarrantyFilter,
      paged(NormalWarrantyRow),
      { successField: 'code' },
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const warrantyCase = query(
  (caseId: Id) =>
    get(inAccount`retailer/nw/case/detail?caseId=${caseId}`, NormalWarrantyCase, {
      successField: 'code',
    }),
  { shows: ['cases'], gcTime: 0 },
);

// Filing a case

/** An empty list is an error, because no case can be filed without a reason. */
export const removalReasons = query(
  () => get(inStoreAccount`program/rule/query?type=NormalWarranty`, nonEmpty(list(RemovalReason))),
  { retryUntilLoaded: true },
);

export const warrantyPatterns = query(
  () => get(inStoreAccount`product/nw/patterns`, list(TyrePattern)),
  { retryUntilLoaded: true },
);

export const warrantySizes = query(() => readSettings('section_aspect_rim', inStoreAccount), {
  retryUntilLoaded: true,
});

/** Returns a plate's vehicle, owner and registered tyres, or null if the plate isn't on file. */
export const findPlate = (plateNumber: string): Promise<PlateOnFile | null> =>
  get(inAccount`customer/vehicle/query?plateNumber=${plateNumber}`, nullable(PlateOnFile)).catch(
    ifRefused(null),
  );

export const searchDot = (dot: string): Promise<DotProduct | null> =>
  post(inAccount`product/search`, { accountId: accountId(), dot }, nullable(DotProduct), {
    successField: 'success',
  }).catch(ifRefused(null));

// Three yes/no checks. Each throws if the response is neither.

/** Retailers and their employees can't be the customer of a case. */
export const mayBeCustomer = (phone: string) =>
  post(inAccount`retailer/nw/validate/customer/phone`, { phone }, flag).catch(falseIfRejected);

export const hasRoomFor = (phone: string, plateNumber: string) =>
  hasRoomForVehicle(phone, plateNumber).catch(falseIfRejected);

export const isValidDot = async (dot: string) =>
  (await get(inAccount`retailer/nw/validate/dot?dot=${dot}`, record({ status: number }))).status ===
  0;

function falseIfRejected(error: unknown): false {
  if (error instanceof RequestError && error.isBusinessError && error.data === false) return false;
  throw error;
}

/** The timeout is long because a late response still counts. */
export const fileWarrantyCase = action(
  (body: NewWarrantyCase) =>
    post(inAccount`retailer/nw/validate/case`, body, anything, {
      successField: 'code',
      timeoutMs: 5 * aMinute,
    }),
  { changes: ['cases'] },
);
