import { type ProgramRule } from '@/contract/evidence';
import { t } from '@/i18n';

import { must, type RuleResult } from '../forms/rules';
import {
  depthsOf,
  type Evidence,
  type EvidenceForm,
  greatestDepth,
  type Known,
  photosOf,
  ruleInputs,
} from './evidence';

/** A rule and the evidence to check against it. */
export interface Gathered {
  rule: ProgramRule;
  evidence: Evidence;
  form: EvidenceForm;
  known?: Known;
}

/** Validates the typed depths and mileage when the user presses "Done". */
export const entryErrors = (gathered: Gathered): RuleResult[] => [
  // A single depth is required even if the rule isn't mandatory.
  gathered.form.depths === 1 && depthsGiven(gathered),
  depthsNotAboveNew(gathered),
  depthsNotWornOut(gathered),
  mileageNotBack(gathered),
  mileageNotTooFar(gathered),
];

/** Checks what a mandatory rule still lacks. Runs on "Done", after the typed values are saved. */
export function ruleErrors(gathered: Gathered): RuleResult[] {
  if (!gathered.rule.mandatory) return [];
  const least = gathered.form.doneCountsAsSending ? leastToSend : minCount;
  return [
    enoughPhotos(gathered, Math.max(1, least(gathered.rule))),
    depthsGiven(gathered),
    mileageGiven(gathered),
  ];
}

/** Returns the errors that block submitting the evidence, highest priority first. */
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

/** Checks the mileage against an optional limit, ignoring decimals. */
export const mileageWithin = (mileage = '', limit = Infinity, field?: string): RuleResult =>
  parseInt(mileage, 10) > limit && {
    field,
    message: `${t('register_tyre.step_three.mileage_max')}${limit}${t('register_tyre.step_three.km')}`,
  };

/** Whether a rule's row gets the highlighted edge. */
export function isHighlighted(gathered: Gathered): boolean {
  const { rule, form } = gathered;
  if (!ruleInputs(rule, form).photos) return hasDepths(gathered) && hasMileage(gathered);
  if (!form.marksComplete) return count(gathered) > 0;
  return count(gathered) >= Math.max(1, rule.minCount) && hasDepths(gathered);
}

/** Whether a rule's row gets a tick, because submitting would find nothing missing. */
export const isDone = (gathered: Gathered): boolean =>
  isHighlighted(gathered) &&
  hasDepths(gathered) &&
  hasMileage(gathered) &&
  (!gathered.rule.mandatory || hasPhotos(gathered, leastToSend(gathered.rule)));

// Photos. Pending uploads count too, because submitting waits for them.

const count = ({ evidence, rule }: Gathered) => photosOf(evidence, rule).length;

const minCount = (rule: ProgramRule) => rule.minCount;

const leastToSend = (rule: ProgramRule) => (rule.minCount < rule.limitCount ? rule.minCount : 0);

const hasPhotos = (gathered: Gathered, least: number) =>
  !ruleInputs(gathered.rule, gathered.form).photos || count(gathered) >= least;

const enoughPhotos = (gathered: Gathered, least: number): RuleResult =>
  must(undefined, hasPhotos(gathered, least), 'image_min_tip');

const photographed = (gathered: Gathered): RuleResult =>
  gathered.rule.mandatory && must(undefined, hasPhotos(gathered, 1), 'upload_image_tip');

// Depths and mileage.

const hasDepths = ({ rule, evidence, form }: Gathered) =>
  !ruleInputs(rule, form).depths || depthsOf(evidence, form).every(Boolean);

const hasMileage = ({ rule, evidence, form }: Gathered) =>
  !ruleInputs(rule, form).mileage || Boolean(evidence.mileage);

const depthsGiven = (gathered: Gathered) =>
  must('depths', hasDepths(gathered), 'tread_depth.required_tip');

const mileageGiven = (gathered: Gathered) =>
  must('ruleMileage', hasMileage(gathered), 'validate.mileage_input_tip');

/** Requires depths and mileage only if the rule has photos, or takes none and is mandatory. */
function entriesGiven(gathered: Gathered): RuleResult[] {
  const { rule, form } = gathered;
  const counts = ruleInputs(rule, form).photos ? count(gathered) > 0 : rule.mandatory;
  return counts ? [depthsGiven(gathered), mileageGiven(gathered)] : [];
}

/** Returns the depths as numbers, or an empty array until all are entered. */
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

/** The kilometres driven since the registration, rounded to one decimal. */
export const drivenSince = (registered: number, mileage: string) =>
  Math.round((Number(mileage) - registered) * 10) / 10;

/** Returns 0 if the current or the registered mileage is unknown. */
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
