import { type ProgramRule } from '@/contract/evidence';
import { t } from '@/i18n';

import { must, type RuleResult } from '../forms/rules';
import {
  ruleInputs,
  depthsOf,
  type Evidence,
  type EvidenceForm,
  greatestDepth,
  type Known,
  photosOf,
} from './evidence';

/** One rule, and the evidence that is held against it. */
export interface Gathered {
  rule: ProgramRule;
  evidence: Evidence;
  form: EvidenceForm;
  known?: Known;
}

/** At "Done": what is wrong with the depths and the mileage as they are typed. */
export const entryErrors = (gathered: Gathered): RuleResult[] => [
  // A single depth is asked for at once, whether or not the rule is mandatory.
  gathered.form.depths === 1 && depthsGiven(gathered),
  depthsNotAboveNew(gathered),
  depthsNotWornOut(gathered),
  mileageNotBack(gathered),
  mileageNotTooFar(gathered),
];

/** At "Done", after the entries have been kept: what a mandatory rule still lacks. */
export function ruleErrors(gathered: Gathered): RuleResult[] {
  if (!gathered.rule.mandatory) return [];
  const least = gathered.form.doneCountsAsSending ? leastToSend : minCount;
  return [
    enoughPhotos(gathered, Math.max(1, least(gathered.rule))),
    depthsGiven(gathered),
    mileageGiven(gathered),
  ];
}

/** What keeps the evidence from being sent, in the order in which it is said. */
export function submitErrors(
  rules: readonly ProgramRule[],
  evidence: Evidence,
  form: EvidenceForm,
): RuleResult[] {
  const all = rules.map((rule): Gathered => ({ rule, evidence, form }));
  return [
    ...all.map((each) => each.rule.mandatory && enoughPhotos(each, leastToSend(each.rule))),
    ...all.flatMap((each) => [form.missingInTurn && photographed(each), ...entriesGiven(each)]),
    ...all.map(photographed),
  ];
}

/** Only the whole kilometres count. Without a limit, any mileage does. */
export const mileageWithin = (mileage = '', limit = Infinity, field?: string): RuleResult =>
  parseInt(mileage, 10) > limit && {
    field,
    message: `${t('register_tyre.step_three.mileage_max')}${limit}${t('register_tyre.step_three.km')}`,
  };

/** Whether a rule's row is marked as done. */
export function isDone(gathered: Gathered): boolean {
  const { rule, form } = gathered;
  if (!ruleInputs(rule, form).photos) return hasDepths(gathered) && hasMileage(gathered);
  if (!form.marksComplete) return count(gathered) > 0;
  return count(gathered) >= Math.max(1, rule.minCount) && hasDepths(gathered);
}

// Photos. One on its way counts: sending waits for it.

const count = ({ evidence, rule }: Gathered) => photosOf(evidence, rule).length;

const minCount = (rule: ProgramRule) => rule.minCount;

const leastToSend = (rule: ProgramRule) => (rule.minCount < rule.limitCount ? rule.minCount : 0);

const enoughPhotos = (gathered: Gathered, least: number): RuleResult =>
  ruleInputs(gathered.rule, gathered.form).photos &&
  must(undefined, count(gathered) >= least, 'image_min_tip');

const photographed = (gathered: Gathered): RuleResult =>
  gathered.rule.mandatory &&
  ruleInputs(gathered.rule, gathered.form).photos &&
  must(undefined, count(gathered) > 0, 'upload_image_tip');

// Depths and mileage.

const hasDepths = ({ rule, evidence, form }: Gathered) =>
  !ruleInputs(rule, form).depths || depthsOf(evidence, form).every(Boolean);

const hasMileage = ({ rule, evidence, form }: Gathered) =>
  !ruleInputs(rule, form).mileage || Boolean(evidence.mileage);

const depthsGiven = (gathered: Gathered) =>
  must('depths', hasDepths(gathered), 'tread_depth.required_tip');

const mileageGiven = (gathered: Gathered) =>
  must('ruleMileage', hasMileage(gathered), 'validate.mileage_input_tip');

/** They go with a rule's photos, so a rule that is left out needs none. */
function entriesGiven(gathered: Gathered): RuleResult[] {
  const { rule, form } = gathered;
  const counts = ruleInputs(rule, form).photos ? count(gathered) > 0 : rule.mandatory;
  return counts ? [depthsGiven(gathered), mileageGiven(gathered)] : [];
}

/** None until all are there. */
function measured({ evidence, form }: Gathered): number[] {
  const depths = depthsOf(evidence, form);
  return depths.every(Boolean) ? depths.map(Number) : [];
}

function depthsNotAboveNew(gathered: Gathered): RuleResult {
  const greatest = greatestDepth(gathered.known ?? {}) ?? Infinity;
  return must('depths', Math.max(...measured(gathered)) <= greatest, 'tread_depth.max_tip');
}

function depthsNotWornOut(gathered: Gathered): RuleResult {
  const least = gathered.known?.minDepth ?? 0;
  return must('depths', Math.min(...measured(gathered)) >= least, 'tread_depth.min_tip');
}

/** Kilometres to one decimal. */
export const drivenSince = (registered: number, mileage: string) =>
  Math.round((Number(mileage) - registered) * 10) / 10;

/** None where the mileage, or that at the registration, is unknown. */
const driven = ({ evidence: { mileage }, form, known }: Gathered) =>
  form.mileage && mileage && known?.registeredMileage
    ? drivenSince(known.registeredMileage, mileage)
    : 0;

const mileageNotBack = (gathered: Gathered) =>
  must('ruleMileage', driven(gathered) >= 0, 'validate.mileage_min_tip');

const mileageNotTooFar = (gathered: Gathered) =>
  must(
    'ruleMileage',
    driven(gathered) <= (gathered.form.mileage?.mostDriven ?? Infinity),
    'validate.mileage_exceed_tip',
  );
