import { CaseType } from '@/contract/filing';
import {
  anything,
  type Id,
  id,
  list,
  nonEmpty,
  paged,
  type Reader,
  record,
  wholeList,
} from '@/contract/read';
import {
  CaseDraft,
  CaseDraftContent,
  type CaseDraftToSave,
  CaseToValidate,
  DotVerdict,
  type EvidenceItem,
  TyreToValidate,
} from '@/contract/validation';
import { storeId } from '@/services/session';

import { action, get, inAccount, inStoreAccount, pagedQuery, post, query, search } from './define';
import { currentSettings } from './settings';

export const validationSettings = () => currentSettings('case_validation', inStoreAccount);

export const caseToValidate = (caseNumber: string) =>
  fetchTyres(inStoreAccount`retailer/case/details?caseNumber=${caseNumber}`, CaseToValidate);

/** JP: a case for all tyres of a registration. */
export const tyresToValidate = (caseNumber: string) =>
  fetchTyres(inStoreAccount`retailer/jp/case/details?caseNumber=${caseNumber}`, TyreToValidate);

/** Fetches a case's tyres. An empty list is an error. */
const fetchTyres = <T>(address: string, entry: Reader<T>) =>
  get(address, nonEmpty(wholeList(entry)), { successField: 'code' });

/** All of the market's programmes, whether or not a case has them. */
export const caseTypes = query(() =>
  get(inStoreAccount`program/list?type=case_type`, list(CaseType), { successField: 'code' }),
);

/** Undefined fields aren't sent. */
type DotCheckParams = {
  internalProductId?: Id;
  dot: string;
  customerCaseId?: Id;
  /** Only sent with a correction: whether the user has used up the allowed corrections. */
  dotSkipMapping?: boolean;
};

export const checkDot = (params: DotCheckParams) =>
  get(inStoreAccount`retailer/validate/dot?` + search(params), DotVerdict, {
    successField: 'success',
  });

export const updateDot = action(
  (caseId: Id, { articleCode, dot }: Pick<DotVerdict, 'articleCode' | 'dot'>) =>
    post(
      inStoreAccount`retailer/update/dot?customerCaseId=${caseId}&articleCode=${articleCode}&dot=${dot}`,
      undefined,
      anything,
      { successField: 'success' },
    ),
  { changes: ['cases', 'registrations'] },
);

export interface Validation {
  /** Relative to `retailer/`. */
  path: 'validate/case' | 'kr/validate/case' | 'jp/validate/case';
  values: { goodWill?: boolean; mileage?: string };
  /** JP has a list for each tyre. */
  items: EvidenceItem[] | EvidenceItem[][];
}

export const validateCase = action(
  ({ path, values, items }: Validation) => {
    const address = [inAccount`retailer/` + path, search(values)].filter(Boolean).join('?');
    return post(address, items, anything, { successField: 'code' });
  },
  { changes: ['cases', 'registrations'] },
);

/** The store's drafts whose plate contains `plateNumber`. */
export const caseDrafts = pagedQuery(
  ({ page, size }, plateNumber: string) =>
    post(
      inAccount`retailer/case/draft/list?page=${page}&size=${size}&sort=`,
      { retailerId: storeId(), plateNumber },
      paged(CaseDraft),
      { successField: 'success' },
    ),
  { shows: ['caseDrafts'], idOf: (draft) => draft.id },
);

export const caseDraftContent = (draftId: Id) =>
  post(
    inStoreAccount`retailer/case/draft/detail?caseDraftId=${draftId}`,
    undefined,
    CaseDraftContent,
    { successField: 'success' },
  );

/** Returns the draft's id. */
export const saveCaseDraft = action(
  async (draft: CaseDraftToSave) =>
    (
      await post(inAccount`retailer/case/draft/save`, draft, record({ id }), {
        successField: 'success',
      })
    ).id,
  { changes: ['caseDrafts'] },
);

export const deleteCaseDraft = action(
  (draftId: Id) =>
    post(inAccount`retailer/case/draft/delete?caseDraftId=${draftId}`, undefined, anything, {
      successField: 'success',
    }),
  { changes: ['caseDrafts'] },
);
