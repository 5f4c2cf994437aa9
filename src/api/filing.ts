import {
  CaseType,
  type FileCaseRequest,
  type FileCasesRequest,
  FiledCase,
  PlateRow,
  RegisteredTyre,
} from '@/contract/filing';
import {
  either,
  type Id,
  json,
  list,
  nonEmpty,
  nullable,
  paged,
  record,
  transform,
  wholeList,
} from '@/contract/read';
import { settingReaders } from '@/contract/settings';
import { type Market } from '@/services/markets';
import { listOwner, ownAccountId } from '@/services/session';

import { action, aMinute, anHour, get, inAccount, pagedQuery, path, post, query } from './define';

/** For each kind of list: the paths of its rows and of a row's tyres, and the row id's name. */
const lists = {
  vehicles: {
    rows: 'customer/tyre/registration/vehicles',
    tyres: 'customer/tyre/registration/items',
    rowId: 'customerVehicleId',
  },
  krVehicles: {
    rows: 'customer/kr/tyre/registration/vehicles',
    tyres: 'customer/kr/tyre/registration/items',
    rowId: 'customerVehicleId',
  },
  registrations: {
    rows: 'customer/tyre/registrations',
    tyres: 'customer/tyre/registration/multiselect/items',
    rowId: 'registrationId',
  },
};

export type ListKind = keyof typeof lists;

const ownKinds: Partial<Record<Market, ListKind>> = { KR: 'krVehicles', TH: 'registrations' };

/** Each market uses one kind of list, for both retailers and owners. */
export const listKindOf = (market: Market): ListKind => ownKinds[market] ?? 'vehicles';

/** A `RegistrationItemStatus`, or null for all. */
type Status = number | null;

/** The rows of the registration list: an owner's own, or those of a retailer's store. */
export const plateRows = pagedQuery(
  ({ page, size }, kind: ListKind, plateNumber: string, status: Status) =>
    post(
      inAccount`` + lists[kind].rows + path`?page=${page}&size=${size}&sort=asc`,
      { ...listOwner(), plateNumber, status },
      paged(PlateRow),
      { successField: 'code' },
    ),
  { shows: ['registrations'], idOf: (row) => row.id },
);

const tyreList = transform(paged(RegisteredTyre), ({ result }) => result);

/** The tyres of a row. Not cached, so they are fetched each time the row is expanded. */
export const tyresOfRow = query(
  (kind: ListKind, rowId: Id, status: Status) =>
    post(
      inAccount`` + lists[kind].tyres,
      { ...listOwner(), [lists[kind].rowId]: rowId, status },
      tyreList,
      { successField: 'code' },
    ),
  { gcTime: 0 },
);

export const tyresByIds = query(
  (registrationItemIds: Id[]) =>
    post(inAccount`` + lists.registrations.tyres, { registrationItemIds }, tyreList, {
      successField: 'code',
    }),
  { gcTime: 0 },
);

/** JP. Owners use the retailer endpoint too. */
export const tyresOfRegistration = query(
  (registrationId?: Id) =>
    get(
      inAccount`retailer/jp/registration/items?registrationId=${registrationId}`,
      wholeList(RegisteredTyre),
      { successField: 'success' },
    ),
  { gcTime: 0 },
);

/** JP: the programmes under which cases are filed. */
export const caseTypesOf = query((registrationId?: Id) => {
  const address = path`account/${ownAccountId(1)}/program/jp/list?type=case_type&registrationId=${registrationId}`;
  return get(address, list(CaseType), { successField: 'code' });
});

const storedSettings = record({ settings: nullable(json(nullable(settingReaders.case_filed))) });

/** Unlike other settings, these may be absent. That means one case at a time, with any retailer. */
export const filingSettings = query(
  async () =>
    (await get(inAccount`setting/details?type=case_filed`, storedSettings)).settings ?? {},
  { staleTime: anHour, storageKey: () => 'settings:case_filed', retryUntilLoaded: true },
);

export interface FilingOrder {
  /** The path, relative to `account/{accountId}/`. */
  address: string;
  body: FileCaseRequest | FileCaseRequest[] | FileCasesRequest;
  successField?: 'success' | 'code';
}

const oneOrMore = either(
  transform(FiledCase, (filed) => [filed]),
  list(FiledCase),
);

/** Returns the new cases. The timeout is long because a late response still counts. */
export const fileCases = action(
  ({ address, body, successField }: FilingOrder) =>
    post(inAccount`` + address, body, nonEmpty(oneOrMore), {
      successField,
      timeoutMs: 3 * aMinute,
    }),
  { changes: ['cases', 'registrations'] },
);
