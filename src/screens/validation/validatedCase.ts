import { caseToValidate, tyresToValidate } from '@/api/validation';
import { CaseStatus } from '@/contract/cases';
import { cannotTell, type LookUp, lookUpNewEntry } from '@/flow/lookUp';

import { type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/** Whether a case with this status has been validated. Unknown for statuses not listed. */
const isValidated: Partial<Record<number, boolean>> = {
  [CaseStatus.PENDING_TO_SUBMIT]: false,
  [CaseStatus.EXPIRED]: false,
  [CaseStatus.WITHDRAWN]: false,
  [CaseStatus.DELETED]: false,
  [CaseStatus.IN_PROGRESS]: true,
  [CaseStatus.PAID]: true,
  [CaseStatus.COMPLETED]: true,
  [CaseStatus.PENDING_APPROVAL]: true,
  [CaseStatus.APPROVED]: true,
  [CaseStatus.APPROVAL_REJECTED]: true,
};

/** A `useSubmitOnce` look-up that finds the case if it became validated after the submit. */
export function validatedCase(
  market: ValidationMarket,
  records: ValidationRecords,
): LookUp<unknown> {
  const caseNumber = records.read('caseNumber');
  const wasWaiting = records.read('tyres')[0].status === CaseStatus.PENDING_TO_SUBMIT;
  async function ifValidated() {
    const load = market.allTyres ? tyresToValidate : caseToValidate;
    const [{ status = CaseStatus.UNKNOWN }] = await load(caseNumber);
    if (isValidated[status] === undefined) throw cannotTell();
    return isValidated[status] ? [caseNumber] : [];
  }
  return lookUpNewEntry(ifValidated, String, wasWaiting ? [] : undefined);
}
