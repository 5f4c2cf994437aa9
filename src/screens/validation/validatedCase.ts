import { caseDetails } from '@/api/cases';
import { caseToValidate, tyresToValidate } from '@/api/validation';
import { type Evidence } from '@/components/evidence/evidence';
import { addressesOf } from '@/components/uploads';
import { CaseStatus } from '@/contract/cases';
import { cannotTell, type LookUp } from '@/flow/lookUp';

import { type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/**
 * Finds out whether a case was validated with this evidence. A colleague may have validated it too.
 */
export function validatedCase(
  market: ValidationMarket,
  records: ValidationRecords,
): LookUp<unknown> {
  const caseNumber = records.read('caseNumber');
  const photos = newPhotos(records.read('evidence'));
  return {
    async find() {
      const load = market.allTyres ? tyresToValidate : caseToValidate;
      const [{ status }] = await load(caseNumber);
      if (status === CaseStatus.PENDING_TO_SUBMIT) return undefined;
      const { customerCaseEvidences } = await caseDetails(caseNumber).load();
      if (!customerCaseEvidences.some(({ imageUrl = '' }) => photos.includes(imageUrl))) {
        throw cannotTell();
      }
      return caseNumber;
    },
  };
}

/** The URLs of the photos taken on this visit. Nobody else's evidence can have them. */
export const newPhotos = ({ photos }: Evidence) =>
  addressesOf(Object.values(photos).flatMap((taken = []) => taken.filter(({ upload }) => upload)));
