/*
 * Validates a profile form before it is sent. `profileErrors` goes through the form's rule names
 * in order, runs those found in `personRules` on the person's values and hands the rest to
 * `vehicleErrors`, so one list can mix both kinds. The results keep the order of the rules.
 */
import { filled, must, type RuleResult, type Rules } from '@/components/forms/rules';
import { type ProfileFacts } from '@/contract/vehicles';
import { t } from '@/i18n';
import { isEmail, isPostalCode, postalCodeHint } from '@/services/formats';
import { type Market } from '@/services/markets';

import { vehicleErrors, type VehicleState } from '../vehicleForm';
import { type ProfileForm, type ProfileRule } from './types';

interface RuleContext {
  market: Market;
  person: ProfileFacts;
  /** KR: false only if the service returned an empty list of retention periods. */
  periodsOffered: boolean;
}

/**
 * `missing` tells an empty postal code from a malformed one. The message is the market's hint in
 * both cases.
 */
const postalCodeError = ({ market, person }: RuleContext): RuleResult => ({
  field: 'postalCode',
  message: postalCodeHint(t, market),
  missing: !person.postalCode,
});

const postalCodeValid = (context: RuleContext) =>
  !isPostalCode(context.person.postalCode ?? '', context.market) && postalCodeError(context);

const personRules = {
  name: ({ person }) => filled('name', person.name, 'common.placeholder.name'),
  email: ({ person }) => filled('email', person.email, 'common.placeholder.email'),
  // An empty e-mail passes here, so that only `email` or `requiredEmail` reports it.
  emailValid: ({ person: { email } }) => must('email', !email || isEmail(email), 'email_format'),
  gender: ({ person: { gender } }) =>
    filled('gender', gender === 1 || gender === 2, 'common.placeholder.gender'),
  birthYear: ({ person }) => filled('birthYear', person.birthYear, 'common.placeholder.birth_year'),
  birthDay: ({ person }) =>
    filled('birthDay', person.birthDay, 'complete_your_info.placeholder.birthday'),
  postalCode: (context) => !context.person.postalCode && postalCodeError(context),
  postalCodeValid,
  postalCodeValidIfGiven: (context) =>
    Boolean(context.person.postalCode) && postalCodeValid(context),
  // These rules show the general "required items" message.
  requiredName: ({ person }) => filled('name', person.name),
  requiredEmail: ({ person }) => filled('email', person.email),
  requiredAddress: ({ person }) => filled('address', person.address),
  requiredPostalCodeOrCity: ({ person }) => filled('postalCode', person.postalCode || person.city),
  // Compares with undefined, so a period of 0 counts as chosen. The rule is skipped if there are
  // no periods to choose from.
  requiredPeriod: ({ person, periodsOffered }) =>
    periodsOffered && filled('expirationType', person.expirationType !== undefined),
} satisfies Rules<string, RuleContext>;

export type PersonRule = keyof typeof personRules;

/**
 * Narrows the type as well: a rule that isn't a key of `personRules` must be a `VehicleRule`.
 */
const isAboutPerson = (rule: ProfileRule): rule is PersonRule => rule in personRules;

/**
 * Vehicle rules are skipped without a vehicle section or its state. `lateRules` aren't run here,
 * but after the profile is saved.
 */
export const profileErrors = (
  form: ProfileForm,
  context: RuleContext,
  state?: VehicleState,
): RuleResult[] =>
  form.rules.flatMap((rule) =>
    isAboutPerson(rule)
      ? personRules[rule](context)
      : form.vehicle && state && vehicleErrors(form.vehicle, [rule], state),
  );
