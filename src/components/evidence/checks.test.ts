/*
 * Tests the evidence checks with tables of cases: which error comes first on "Done" and on submit,
 * when a row counts as done, and what the worn rate comes to. The helpers build rules through
 * `ProgramRules` and evidence from short lists of photo counts and depths. Expected errors are
 * given as text keys and compared by their translation; a case without a key expects no error.
 */
import { type ProgramRule, ProgramRules } from '@/contract/evidence';
import { t, type TextKey } from '@/i18n';

import { firstError } from '../forms/rules';
import { entryErrors, isDone, ruleErrors, submitErrors } from './checks';
import { type Evidence, type EvidenceForm, type Known, wornRate } from './evidence';

const one: EvidenceForm = { depths: 1 };
/**
 * `knowsRulesWithoutPhotos` makes `notUploadImage` take effect: `figures` needs no photo with this
 * form, but does with `one`.
 */
const three: EvidenceForm = {
  depths: 3,
  mileage: { mostDriven: 30_000 },
  knowsRulesWithoutPhotos: true,
};

type RuleOptions = Partial<ProgramRule>;

/**
 * The default limit of 4 matters: a `minCount` of 4 isn't below it, so `leastToSend` returns 0.
 */
const rulesOf = (...options: RuleOptions[]) =>
  ProgramRules(
    options.map((rule, id) => ({ id, limitCount: 4, ...rule })),
    'strict',
  );

/** Builds evidence with `counts[0]` photos for the first rule, and so on. */
const gathered = (counts: number[], depths = '', mileage?: string): Evidence => ({
  photos: Object.fromEntries(counts.map((count, at) => [at + 1, Array(count).fill({ uri: 'x' })])),
  depths: depths.split(' '),
  mileage,
});

const mandatory = true;
const depth = { treadDepth: true };
const figures = { mandatory, notUploadImage: true, treadDepth: true, mileage: true };
/**
 * The original depth takes precedence over `maxDepth`, so 8.1 is already too deep. With 12000
 * registered and at most 30000 driven, 42000 is the highest mileage accepted.
 */
const known: Known = { originalDepth: 8, maxDepth: 12, minDepth: 1.6, registeredMileage: 12_000 };

// Incomplete depths such as "5 5" pass both depth limits, because the maximum of no numbers is
// -Infinity and the minimum Infinity; only the required check catches them. In the last case
// `doneCountsAsSending` lowers the least from 4 photos to 0, which `ruleErrors` raises to 1.
test.each<[EvidenceForm, RuleOptions, Evidence, TextKey?]>([
  // A single depth is always required and checked first. Three depths are checked last, and only
  // for mandatory rules.
  [one, depth, gathered([0]), 'tread_depth.required_tip'],
  [three, depth, gathered([0], '9 9'), undefined],
  [three, { ...depth, mandatory }, gathered([0], '5 5'), 'image_min_tip'],
  [three, { ...depth, mandatory }, gathered([1], '5 5'), 'tread_depth.required_tip'],
  [one, depth, gathered([0], '8.1'), 'tread_depth.max_tip'],
  [one, {}, gathered([0], '1.5'), 'tread_depth.min_tip'],
  [three, depth, gathered([0], '8 1.6 5'), undefined],
  [three, depth, gathered([0], '1 9 5'), 'tread_depth.max_tip'],
  [three, figures, gathered([0], '5 5 5'), 'validate.mileage_input_tip'],
  [three, figures, gathered([0], '5 5 5', '11999.9'), 'validate.mileage_min_tip'],
  [three, figures, gathered([0], '5 5 5', '42000'), undefined],
  [three, figures, gathered([0], '5 5 5', '42000.1'), 'validate.mileage_exceed_tip'],
  [one, figures, gathered([0], '5'), 'image_min_tip'],
  [one, { mandatory, minCount: 4 }, gathered([3]), 'image_min_tip'],
  [{ depths: 0, doneCountsAsSending: true }, { ...figures, minCount: 4 }, gathered([1]), undefined],
])('validates on "Done", case %#', (form, options, evidence, expected) => {
  const all = { rule: rulesOf(options)[0], evidence, form, known };
  const error = firstError([...entryErrors(all), ...ruleErrors(all)]);
  expect(error?.message).toBe(expected && t(expected));
});

// Too few photos come first, then missing entries, then mandatory rules without any photo. So the
// second rule's missing depth outranks the first rule's missing photo, unless `missingInTurn` has
// the rules checked one after the other.
test.each<[EvidenceForm, RuleOptions[], Evidence, TextKey?]>([
  [one, [], gathered([]), undefined],
  [one, [{ mandatory }, { mandatory, minCount: 2 }], gathered([0, 1]), 'image_min_tip'],
  [one, [{ mandatory, minCount: 4 }], gathered([1]), undefined],
  [one, [{ mandatory, minCount: 4 }], gathered([0]), 'upload_image_tip'],
  [one, [{ mandatory }, depth], gathered([0, 1]), 'tread_depth.required_tip'],
  [{ ...one, missingInTurn: true }, [{ mandatory }, depth], gathered([0, 1]), 'upload_image_tip'],
  [one, [{ mandatory }, depth], gathered([1, 0]), undefined],
  [three, [{ mileage: true }], gathered([1]), 'validate.mileage_input_tip'],
  [three, [figures], gathered([0], '5 5'), 'tread_depth.required_tip'],
  [three, [{ ...figures, minCount: 2 }], gathered([0], '5 5 5', '1'), undefined],
])('validates on submit, case %#', (form, options, evidence, expected) => {
  // Submitting gets no `known` values, so a mileage of "1" passes here although "Done" would
  // reject it.
  const error = firstError(submitErrors(rulesOf(...options), evidence, form));
  expect(error?.message).toBe(expected && t(expected));
});

// Without `marksComplete` one photo is enough for an optional rule, even with a `minCount` of 2.
// With it, `minCount` has to be reached as well.
test.each<[EvidenceForm, RuleOptions, Evidence, boolean]>([
  [three, { ...depth, minCount: 2 }, gathered([1], '5 5 5'), true],
  [three, depth, gathered([1], '5 5'), false],
  [one, { mandatory, minCount: 2 }, gathered([1]), false],
  [one, { mandatory, minCount: 4 }, gathered([1]), true],
  [{ ...three, marksComplete: true }, { minCount: 2 }, gathered([1]), false],
  [{ ...three, marksComplete: true }, depth, gathered([1], '5 5'), false],
  [three, figures, gathered([0], '5 5 5'), false],
  [three, { notUploadImage: true, mileage: true }, gathered([0], '', '15000'), true],
])('decides whether a row is done, case %#', (form, options, evidence, done) => {
  expect(isDone({ rule: rulesOf(options)[0], evidence, form })).toBe(done);
});

test.each<[string, number | undefined, number?]>([
  ['5.0 4.5 6', 8, 55],
  ['8.5 9 9', 8, -8],
  ['1.0 2 3', 8, 109],
  ['5  5', 8, undefined],
  ['1 1 1', 1.6, undefined],
  ['5 5 5', undefined, undefined],
])('depths "%s" with an original depth of %s mm are %s%% worn', (depths, original, rate) => {
  expect(wornRate(depths.split(' '), original)).toBe(rate);
});
