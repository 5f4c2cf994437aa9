import { filled, must, type Rules } from '@/components/forms/rules';
import { type Id } from '@/contract/read';
import { digits, isEmail, isMobile, isPostalCode } from '@/services/formats';
import { type Market } from '@/services/markets';

/** What the forms about a person ask; each asks some of it. */
export interface Entries {
  name?: string;
  storeName?: string;
  phone?: string;
  email?: string;
  postalCode?: string;
  city?: string;
  address?: string;
  gender?: number | string;
  birthYear?: number | string;
  expirationType?: Id;
}

/** A form as its rules see it. */
export interface Form extends Entries {
  /** The SMS code. */
  code: string;
  /** What the service has of the person. Nothing that stands there is found fault with. */
  onFile: { linkedPhone?: string; email?: string };
  market?: Market;
  showsStoreName?: boolean;
  /** KR: false only when the service has said that there are no retention periods. */
  hasPeriods?: boolean;
}

/** Any number but the one on file needs its code. The same can be written with a 0 in front. */
export const hasNewPhone = ({ phone = '', onFile: { linkedPhone } }: Form) =>
  !linkedPhone || significant(phone) !== significant(linkedPhone);

const significant = (phone: string) => digits(phone).replace(/^0+/, '');

const maxStoreNameLength = 35;

export const rules = {
  name: ({ name }) => filled('name', name, 'common.placeholder.name'),
  storeName: ({ showsStoreName, storeName = '' }) =>
    showsStoreName &&
    must(
      'storeName',
      storeName.trim().length <= maxStoreNameLength,
      'common.tips.invalid_display_name_tip',
    ),
  phone: ({ phone }) => filled('phone', phone, 'phone_input_tip'),
  phoneFormat: (form) =>
    hasNewPhone(form) &&
    must('phone', isMobile(form.phone ?? '', form.market), 'number_format_tip'),
  code: (form) => hasNewPhone(form) && filled('code', form.code, 'verification_code_tip'),
  email: ({ email }) => filled('email', email, 'common.placeholder.email'),
  emailFormat: ({ email = '' }) =>
    must('email', !email.trim() || isEmail(email.trim()), 'email_format'),
  newEmailFormat: ({ email = '', onFile }) =>
    email !== onFile.email && must('email', !email.trim() || isEmail(email.trim()), 'email_format'),
  postalCode: ({ postalCode }) => filled('postalCode', postalCode, 'common.placeholder.postalCode'),
  postalCodeFormat: ({ postalCode, market }) =>
    must(
      'postalCode',
      !postalCode || isPostalCode(postalCode, market),
      'common.placeholder.postalCode',
    ),
  gender: ({ gender }) =>
    must('gender', [1, 2].includes(Number(gender)), 'common.placeholder.gender'),
  birthYear: ({ birthYear }) => filled('birthYear', birthYear, 'common.placeholder.birth_year'),
  period: ({ hasPeriods, expirationType }) =>
    hasPeriods && filled('expirationType', expirationType !== undefined),

  // These say the same of whatever is missing.
  nameAndPhone: ({ name, phone }) => [filled('name', name), filled('phone', phone)],
  someEmail: ({ email }) => filled('email', email),
  contactsAndCode: ({ email, phone, code }) => [
    filled('email', email),
    filled('phone', phone),
    filled('code', code),
  ],
} satisfies Rules<string, Form>;

export type RuleName = keyof typeof rules;
