/*
 * Decides whether the tyres step as a whole is complete: the number of tyres, their sizes, the
 * mileage and its photo. What is required depends on the market's step and on the settings
 * together, and small predicates combine the two so that each question is answered in one place.
 * `tyresErrors` puts the results into one list, where a rule that doesn't apply leaves a falsy
 * entry.
 */
import { filled, must, type RuleResult } from '@/components/forms/rules';
import { positions } from '@/components/tyres/wheels';
import { t } from '@/i18n';
import { type Translate } from '@/i18n/useTexts';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type TyresStep, type WheelMap } from './types';
import { acceptedPositions } from './wheels';

/**
 * `required` ignores the setting, `bySetting` follows `check_mileage`, and `none` is never needed.
 */
export const mileageNeeded = ({ mileage }: TyresStep, settings: RegistrationSettings): boolean =>
  mileage === 'required' || (mileage === 'bySetting' && Boolean(settings.check_mileage));

export const mileagePhotoNeeded = (step: TyresStep, settings: RegistrationSettings): boolean =>
  Boolean(step.mileagePhoto && settings.check_mileage_photo);

/** The error for more tyres than allowed. */
export const atMost = (max: number, t: Translate): string =>
  `${t('consumer_register_tyre.add_up')} ${max} ${t('consumer_register_tyre.tyre_info')}`;

type Limits = Pick<RegistrationSettings, 'tyre_min' | 'tyre_max'>;

/**
 * Both limits are inclusive: with a minimum of 2 and a maximum of 4, one tyre gives the first
 * message, five would give the second, and 2 to 4 give undefined.
 */
const countError = (wheels: WheelMap, { tyre_min, tyre_max }: Limits) => {
  const min = tyre_min ?? 0;
  // `??` keeps a maximum of 0 as a real limit; only a missing one means unlimited.
  const max = tyre_max ?? Infinity;
  // Unfinished and deleted tyres don't count towards either limit.
  const count = acceptedPositions(wheels).length;
  if (count < min)
    return `${t('consumer_register_tyre.add_least')} ${min} ${t('consumer_register_tyre.tyre_info')}`;
  return count > max ? atMost(max, t) : undefined;
};

/** Whether the number of accepted tyres is within the limits. */
export const countAllowed = (wheels: WheelMap, limits: Limits): boolean =>
  !countError(wheels, limits);

/** A required mileage must be a whole number greater than 0. */
export const mileageFits = (step: TyresStep, settings: RegistrationSettings, text: string) =>
  !mileageNeeded(step, settings) || step.anyMileage || /^[1-9]\d*$/.test(text.trim());

/**
 * Whether all four sizes are equal or form two pairs. Empty positions count as one size, so two
 * equal tyres and two empty positions are two pairs.
 */
function sizesMatch(wheels: WheelMap): boolean {
  const counts = new Map<string, number>();
  for (const position of positions) {
    const { hasRegis, data } = wheels[position];
    // Joining the parts into text makes the number 205 and the string "205" the same size. A tyre
    // that isn't accepted counts as empty, whatever it holds.
    const size = hasRegis ? `${data.section} ${data.aspect} ${data.rim}` : '';
    counts.set(size, (counts.get(size) ?? 0) + 1);
  }
  // Four equal tyres, or four empty positions, leave one entry. Two and two give "2,2". Three
  // equal tyres and an empty position give "3,1" or "1,3" and fail.
  return counts.size === 1 || [...counts.values()].join() === '2,2';
}

interface EnteredTyres {
  tyres: WheelMap;
  mileage?: string;
  mileagePhoto?: string;
}

/** The validation errors of the tyres step, in order of priority. */
export function tyresErrors(
  step: TyresStep,
  settings: RegistrationSettings,
  { tyres, mileage = '', mileagePhoto }: EnteredTyres,
): RuleResult[] {
  const count = countError(tyres, settings);
  // Used twice below. Where the mileage is `required`, a missing photo comes before the mileage's
  // format and has the step's own text; otherwise it comes after the mileage checks.
  const photoNeeded = mileagePhotoNeeded(step, settings);
  // Undefined and 0 both end up as no limit in the comparison below. With 5000, a mileage of 5000
  // passes and 5001 fails; text that isn't a number never exceeds the limit.
  const limit = step.mileageLimited ? settings.mileage_limit : undefined;
  const needed = mileageNeeded(step, settings);
  return [
    count !== undefined && { message: count },
    needed && filled('mileage', mileage, step.mileageMissing),
    step.mileage === 'required' &&
      photoNeeded &&
      filled('mileagePhoto', mileagePhoto, step.mileageMissing),
    must(
      'mileage',
      mileageFits(step, settings, mileage),
      'register_tyre.step_three.mileage_input_tip',
    ),
    Number(mileage) > (limit || Infinity) && {
      field: 'mileage',
      message: `${t('register_tyre.step_three.mileage_max')}${limit}${t('register_tyre.step_three.km')}`,
    },
    photoNeeded && filled('mileagePhoto', mileagePhoto),
    step.sizesMatch &&
      settings.validate_tyre_size &&
      must(undefined, sizesMatch(tyres), 'my_registartions.validate_tyres_size'),
  ];
}
