import { filled, must, type RuleResult, type Rules } from '@/components/forms/rules';
import { type ProfileFacts } from '@/contract/vehicles';
import { t } from '@/i18n';
import { isEmail, isPostalCode, postalCodeHint } from '@/services/formats';
import { type Market } from '@/services/markets';

import { type HeldVehicle, vehicleErrors } from '../vehicleForm';
import { type ProfileForm, type ProfileRule } from './types';

interface Judged {
  market: Market;
  person: ProfileFacts;
  /** KR: false only when the service has said that there are no retention periods. */
  periodsOffered: boolean;
}

const postalCodeError = ({ market, person }: Judged): RuleResult => ({
  field: 'postalCode',
  message: postalCodeHint(t, market),
  missing: !person.postalCode,
});

const postalCodeValid = (judged: Judged) =>
  !isPostalCode(judged.person.postalCode ?? '', judged.market) && postalCodeError(judged);

const personRules = {
  name: ({ person }) => filled('name', person.name, 'common.placeholder.name'),
  email: ({ person }) => filled('email', person.email, 'common.placeholder.email'),
  emailValid: ({ person: { email } }) => must('email', !email || isEmail(email), 'email_format'),
  gender: ({ person: { gender } }) =>
    filled('gender', gender === 1 || gender === 2, 'common.placeholder.gender'),
  birthYear: ({ person }) => filled('birthYear', person.birthYear, 'common.placeholder.birth_year'),
  birthDay: ({ person }) =>
    filled('birthDay', person.birthDay, 'complete_your_info.placeholder.birthday'),
  postalCode: (judged) => !judged.person.postalCode && postalCodeError(judged),
  postalCodeValid,
  postalCodeValidIfGiven: (judged) => Boolean(judged.person.postalCode) && postalCodeValid(judged),
  // These only ask to complete the form.
  requiredName: ({ person }) => filled('name', person.name),
  requiredEmail: ({ person }) => filled('email', person.email),
  requiredAddress: ({ person }) => filled('address', person.address),
  requiredPostalCodeOrCity: ({ person }) => filled('postalCode', person.postalCode || person.city),
  requiredPeriod: ({ person, periodsOffered }) =>
    periodsOffered && filled('expirationType', person.expirationType !== undefined),
} satisfies Rules<string, Judged>;

export type PersonRule = keyof typeof personRules;

const isAboutPerson = (rule: ProfileRule): rule is PersonRule => rule in personRules;

export const profileErrors = (
  form: ProfileForm,
  judged: Judged,
  held?: HeldVehicle,
): RuleResult[] =>
  form.rules.flatMap((rule) =>
    isAboutPerson(rule)
      ? personRules[rule](judged)
      : form.vehicle && held && vehicleErrors(form.vehicle, [rule], held),
  );
