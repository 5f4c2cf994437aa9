import { filled, must, type Rules } from '@/components/forms/rules';
import { type Id } from '@/contract/read';
import { digits, isEmail, isMobile, isPostalCode } from '@/services/formats';
import { type Market } from '@/services/markets';

/** The values of all forms about a person. Each form uses some of them. */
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

/** The input of the validation rules. */
export interface Form extends Entries {
  /** The SMS code. */
  code: string;
  /** The saved values, for the rules that only check changed ones. */
  onFile: { linkedPhone?: string; email?: string; storeName?: string };
  market?: Market;
  showsStoreName?: boolean;
  /** KR: false only if the service has returned an empty list of retention periods. */
  hasPeriods?: boolean;
}

/** Whether the number differs from the saved one, and so needs an SMS code. */
export const hasNewPhone = ({ phone = '', onFile: { linkedPhone } }: Form) =>
  !linkedPhone || digits(phone) !== digits(linkedPhone);

const maxStoreNameLength = 35;

export const rules = {
  name: ({ name }) => filled('name', name, 'common.placeholder.name'),
  storeName: ({ showsStoreName, storeName = '', onFile }) =>
    showsStoreName && [
      Boolean(onFile.storeName) && filled('storeName', storeName, 'common.placeholder.displayName'),
      must(
        'storeName',
        storeName.trim().length <= maxStoreNameLength,
        'common.tips.invalid_display_name_tip',
      ),
    ],
  phone: ({ phone }) => filled('phone', phone, 'phone_input_tip'),
  phoneFormat: (form) =>
    hasNewPhone(form) &&
    must('phone', isMobile(form.phone ?? '', form.market), 'number_format_tip'),
  code: (form) => hasNewPhone(form) && filled('code', form.code, 'verification_code_tip'),
  email: ({ email }) => filled('email', email, 'common.placeholder.email'),
  emailFormat: ({ email = '' }) =>
    must('email', !email.trim() || isEmail(email.trim()), 'email_format'),
  /** A saved address can be replaced but not removed. */
  newEmailFormat: ({ email = '', onFile }) =>
    email.trim() !== (onFile.email ?? '') && must('email', isEmail(email.trim()), 'email_format'),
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

  // These rules show the same generic message for any missing field.
  nameAndPhone: ({ name, phone }) => [filled('name', name), filled('phone', phone)],
  someEmail: ({ email }) => filled('email', email),
  contactsAndCode: ({ email, phone, code }) => [
    filled('email', email),
    filled('phone', phone),
    filled('code', code),
  ],
} satisfies Rules<string, Form>;

export type RuleName = keyof typeof rules;
