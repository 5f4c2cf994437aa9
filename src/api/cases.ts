import {
  CaseDetails,
  CaseOfTyre,
  CustomerCase,
  OwnerCaseDetails,
  type OwnerCaseFilter,
  ScannedCase,
  type StoreCaseFilter,
} from '@/contract/cases';
import { PlateRow } from '@/contract/filing';
import {
  NormalWarrantyCase,
  type NormalWarrantyFilter,
  NormalWarrantyRow,
} from '@/contract/normalWarranty';
import { type Id, list, page, type Reader } from '@/contract/read';
import { login, userId } from '@/services/session';

import { get, inAccount, pagedQuery, post, query, Refusal, search } from './define';

const byCode = { by: 'code' } as const;
const afresh = { shows: ['cases'], remembered: 'never' } as const;

/** An employee sees his retailer's cases. */
const storeId = () => login()?.retailer?.id;

export const storeCases = pagedQuery(
  ({ page: number, size }, status: number, plateNumber: string) =>
    post(
      inAccount`retailer/case/list?page=${number}&sort=asc&retailerId=${storeId()}&size=${size}&status=${status}&plateNumber=${plateNumber}`,
      undefined,
      page(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const jpStoreCases = pagedQuery(
  ({ page: number, size }, status: number, plateNumber: string) =>
    post(
      inAccount`retailer/jp/case/list?page=${number}&sort=asc&size=${size}`,
      { retailerId: storeId(), status, plateNumber, productType: 'PLT' } satisfies StoreCaseFilter,
      page(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

const detailsAt = (caseNumber: string) => inAccount`retailer/case/details?caseNumber=${caseNumber}`;
const jpDetailsAt = (caseNumber: string) =>
  inAccount`retailer/jp/case/details?caseNumber=${caseNumber}`;

/** Nothing for a number that no case has. */
export const findCase = (caseNumber: string) => firstAt(detailsAt(caseNumber));
export const jpFindCase = (caseNumber: string) => firstAt(jpDetailsAt(caseNumber));

const firstAt = async (address: string): Promise<ScannedCase | undefined> =>
  (await get(address, list(ScannedCase), byCode)).at(0);

export const caseDetails = query(
  async (caseNumber: string) => (await someAt(detailsAt(caseNumber), CaseDetails))[0],
  afresh,
);

/** JP: a case for all tyres of a registration, once for each of them. */
export const caseOfAllTyres = query(
  (caseNumber: string) => someAt(jpDetailsAt(caseNumber), CaseOfTyre),
  afresh,
);

async function someAt<T>(address: string, entry: Reader<T>): Promise<T[]> {
  const entries = await get(address, list(entry), byCode);
  if (entries.length === 0) throw new Refusal('unreadable');
  return entries;
}

/** MY, TW. The service chooses the size of a page, and the first one isn't named. */
export const warrantyCases = pagedQuery(
  ({ page: number }, zeroMiles: boolean, status: number, key: string) =>
    post(
      inAccount`retailer/nw/case/list?` + search({ page: number || undefined, zeroMiles }),
      {
        operatorId: userId(),
        retailerId: storeId(),
        status,
        key: key || undefined,
      } satisfies NormalWarrantyFilter,
      page(NormalWarrantyRow),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const warrantyCase = query(
  (caseId: Id) =>
    get(inAccount`retailer/nw/case/detail?caseId=${caseId}`, NormalWarrantyCase, byCode),
  afresh,
);

const ofOwner = (filter: OwnerCaseFilter) => ({ customerId: login()?.customer?.id, ...filter });

/** An owner's vehicles that have such cases. */
export const caseVehicles = pagedQuery(
  ({ page: number, size }, filter: OwnerCaseFilter) =>
    post(
      inAccount`customer/tyre/case/vehicles?page=${number}&size=${size}&sort=`,
      ofOwner(filter),
      page(PlateRow),
      { by: number === 0 ? 'success' : 'code' },
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const ownerCases = pagedQuery(
  ({ page: number, size }, filter: OwnerCaseFilter) =>
    post(
      inAccount`customer/tyre/cases?page=${number}&size=${size}&sort=`,
      ofOwner(filter),
      page(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const ownerCase = query(
  (caseId: Id) =>
    get(inAccount`customer/tyre/case/detail?caseId=${caseId}`, OwnerCaseDetails, { by: 'success' }),
  afresh,
);
