import { caseToValidate, tyresToValidate } from '@/api/validation';
import { CaseStatus } from '@/contract/cases';
import { cannotTell, type LookUp, lookUpNewEntry } from '@/flow/lookUp';

import { type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/** Whether a case of this status has been validated. Other statuses don't tell. */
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

/** Finds the case once it is validated, unless it was validated already before the send. */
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
