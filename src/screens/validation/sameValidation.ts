import { caseDetails } from '@/api/cases';
import { caseToValidate, tyresToValidate } from '@/api/validation';
import { addressesOf } from '@/components/uploads';
import { CaseStatus } from '@/contract/cases';
import { cannotTell, type LookUp } from '@/flow/lookUp';

import { type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/**
 * Finds out whether a case was validated with exactly these photos, taken now or kept in a draft. A
 * colleague may have validated it with others.
 */
export function validatedCase(
  market: ValidationMarket,
  records: ValidationRecords,
): LookUp<unknown> {
  const caseNumber = records.read('caseNumber');
  const { photos } = records.read('evidence');
  const addresses = addressesOf(Object.values(photos).flatMap((taken = []) => taken));
  return {
    async find() {
      const load = market.allTyres ? tyresToValidate : caseToValidate;
      const [{ status }] = await load(caseNumber);
      if (status === CaseStatus.PENDING_TO_SUBMIT) return undefined;
      const { customerCaseEvidences } = await caseDetails(caseNumber).load();
      const stored = customerCaseEvidences.map(({ imageUrl }) => imageUrl);
      const hasAll = addresses.every((address) => stored.includes(address));
      if (addresses.length === 0 || !hasAll) throw cannotTell();
      return caseNumber;
    },
  };
}
