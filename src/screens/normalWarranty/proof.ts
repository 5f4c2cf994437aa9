import { entryErrors, mileageWithin, submitErrors } from '@/components/evidence/checks';
import {
  type Evidence,
  type EvidenceForm,
  type Known,
  photosOf,
} from '@/components/evidence/evidence';
import { must, type RuleResult } from '@/components/forms/rules';
import { type ProgramRule } from '@/contract/evidence';
import { t } from '@/i18n';

import { type CaseTyre } from './caseTyre';

export const evidenceForm: EvidenceForm = {
  depths: 3,
  depthHint: 'original',
  mileage: { fromZero: true },
  knowsRulesWithoutPhotos: true,
  marksComplete: true,
  storeKeepsPhotos: true,
};

/** The vehicle's mileage, or `unused` for a zero-mileage complaint. */
type Driven = Pick<Known, 'unused' | 'registeredMileage'>;

/**
 * A tyre with its evidence, and the rules and reference values to validate the evidence against.
 */
export interface Proof {
  tyre: CaseTyre;
  rules: readonly ProgramRule[];
  evidence: Evidence;
  known: Known;
}

/**
 * An unused tyre gets its original tread depth here. That depth is never stored, so it can't be
 * mistaken for a measurement if zero mileage is unticked later.
 */
export function proofOf(tyre: CaseTyre, driven: Driven): Proof {
  const known = { ...driven, originalDepth: tyre.facts.article.originalTreadDepth };
  const asNew = Array.from({ length: evidenceForm.depths }, () => String(known.originalDepth));
  const evidence = isAsNew(known) ? { ...tyre.evidence, depths: asNew } : tyre.evidence;
  return { tyre, rules: tyre.reason?.programRules ?? [], evidence, known };
}

export const isAsNew = ({ unused, originalDepth }: Known) => Boolean(unused && originalDepth);

export const picturesOf = ({ rules, evidence }: Proof) =>
  rules.flatMap((rule) => photosOf(evidence, rule));

/** The errors that block leaving a tyre's page, in order of priority. */
export const tyreErrors = (
  { tyre, rules, evidence, known }: Proof,
  limit?: number,
): RuleResult[] => [
  mileageWithin(evidence.mileage, limit),
  must('reason', tyre.reason, 'upload_images.remove_reason.placeholder'),
  ...submitErrors(rules, evidence, evidenceForm),
  // The tyre or the vehicle's mileage may have been corrected since these were entered.
  ...rules.flatMap((rule) => entryErrors({ rule, evidence, form: evidenceForm, known })),
];

/** Like `tyreErrors`, but for the overview: too few photos and missing depths come first. */
export function overviewErrors(proof: Proof, limit?: number): RuleResult[] {
  if (!proof.tyre.opened) return [{ message: t('upload_image_tip') }];
  const errors = tyreErrors(proof, limit);
  const first = [t('image_min_tip'), t('tread_depth.required_tip')].map((message) =>
    errors.find((error) => error && error.message === message),
  );
  return [...first, ...errors];
}
