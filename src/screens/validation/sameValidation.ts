import { caseDetails } from '@/api/cases';
import { caseToValidate, tyresToValidate, type Validation } from '@/api/validation';
import { CaseStatus } from '@/contract/cases';
import { cannotTell, type LookUp } from '@/flow/lookUp';

import { type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/**
 * `useSubmitOnce` options that check whether a case was validated although no response came. A
 * colleague may have validated it too, so it must have all photos that were sent.
 */
export function sameValidation(
  market: ValidationMarket,
  records: ValidationRecords,
  validation: Validation,
) {
  const caseNumber = records.read('caseNumber');
  const photos = validation.items.flat().map(({ imageUrl }) => imageUrl);
  const lookUp: LookUp<unknown> = {
    async find() {
      const load = market.allTyres ? tyresToValidate : caseToValidate;
      const [{ status }] = await load(caseNumber);
      if (status === CaseStatus.PENDING_TO_SUBMIT) return undefined;
      const { customerCaseEvidences } = await caseDetails(caseNumber).load();
      const stored = customerCaseEvidences.map(({ imageUrl }) => imageUrl);
      if (photos.length === 0 || !photos.every((photo) => stored.includes(photo)))
        throw cannotTell();
      return caseNumber;
    },
  };
  return {
    about: caseNumber,
    subject: { caseNumber, photos },
    onlyOnce: true,
    entries: validation,
    lookUp,
  };
}
