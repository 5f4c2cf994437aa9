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
import { type Id, list, nonEmpty, paged, type Reader } from '@/contract/read';
import { type Market } from '@/services/markets';
import { login, storeId } from '@/services/session';

import { get, inAccount, pagedQuery, post, query } from './define';

const byCode = { successField: 'code' } as const;
const uncached = { shows: ['cases'], gcTime: 0 } as const;

const storeCases = pagedQuery(
  ({ page, size }, status: number, plateNumber: string) =>
    post(
      inAccount`retailer/case/list?page=${page}&sort=asc&retailerId=${storeId()}&size=${size}&status=${status}&plateNumber=${plateNumber}`,
      undefined,
      paged(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

const jpStoreCases = pagedQuery(
  ({ page, size }, status: number, plateNumber: string) =>
    post(
      inAccount`retailer/jp/case/list?page=${page}&sort=asc&size=${size}`,
      { retailerId: storeId(), status, plateNumber, productType: 'PLT' } satisfies StoreCaseFilter,
      paged(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

/** The list of a store's cases, which has a request of its own in JP. */
export const storeCasesOf = (market: Market) => (market === 'JP' ? jpStoreCases : storeCases);

const detailsAt = (caseNumber: string) => inAccount`retailer/case/details?caseNumber=${caseNumber}`;
const jpDetailsAt = (caseNumber: string) =>
  inAccount`retailer/jp/case/details?caseNumber=${caseNumber}`;

/** Resolves to undefined if no case has this number. */
export const findCase = (caseNumber: string) => fetchFirst(detailsAt(caseNumber));
export const jpFindCase = (caseNumber: string) => fetchFirst(jpDetailsAt(caseNumber));

const fetchFirst = async (address: string): Promise<ScannedCase | undefined> =>
  (await get(address, list(ScannedCase), { ...byCode, reuseResponse: true })).at(0);

export const caseDetails = query(
  async (caseNumber: string) => (await fetchNonEmpty(detailsAt(caseNumber), CaseDetails))[0],
  uncached,
);

/** JP: a case for all tyres of a registration, as one entry per tyre. */
export const caseOfAllTyres = query(
  (caseNumber: string) => fetchNonEmpty(jpDetailsAt(caseNumber), CaseOfTyre),
  uncached,
);

const fetchNonEmpty = <T>(address: string, entry: Reader<T>) =>
  get(address, nonEmpty(list(entry)), byCode);

const ofOwner = (filter: OwnerCaseFilter) => ({ customerId: login()?.customer?.id, ...filter });

/** The owner's vehicles that have cases matching the filter. */
export const caseVehicles = pagedQuery(
  ({ page, size }, filter: OwnerCaseFilter) =>
    post(
      inAccount`customer/tyre/case/vehicles?page=${page}&size=${size}&sort=`,
      ofOwner(filter),
      paged(PlateRow),
      { successField: page === 0 ? 'success' : 'code' },
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const ownerCases = pagedQuery(
  ({ page, size }, filter: OwnerCaseFilter) =>
    post(
      inAccount`customer/tyre/cases?page=${page}&size=${size}&sort=`,
      ofOwner(filter),
      paged(CustomerCase),
      byCode,
    ),
  { shows: ['cases'], idOf: (row) => row.id },
);

export const ownerCase = query(
  (caseId: Id) =>
    get(inAccount`customer/tyre/case/detail?caseId=${caseId}`, OwnerCaseDetails, {
      successField: 'success',
    }),
  uncached,
);
