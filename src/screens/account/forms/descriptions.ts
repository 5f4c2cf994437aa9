/*
 * Describes the person forms as data: which fields appear, which rules run before a code is sent
 * and before saving, and how the SMS step behaves. The profile forms spread `own` and shared field
 * constants and override single properties, while the forms for linking and for employees take
 * their fields from `newcomer`, which has other labels. The order within a rule list matters,
 * because the first rule that fails supplies the message.
 */
import { type ImageSourcePropType } from 'react-native';

import { isOwnMobile } from '@/api/account';
import { images } from '@/components/images';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { type SmsFlow } from '@/components/smsCode/useSmsCode';
import { type TextKey } from '@/i18n';
import { type Market, market } from '@/services/markets';

import { type RuleName } from './rules';

export interface Field {
  /** The kind of field. The SMS code panel is added after `phone` automatically. */
  is:
    | 'name'
    | 'storeName'
    | 'phone'
    | 'email'
    | 'address'
    | 'postalCode'
    | 'postalCodeAndCity'
    | 'gender'
    | 'birthYear'
    | 'period';
  label: TextKey;
  placeholder?: TextKey;
  /**
   * The rules don't read this flag. A field is enforced only through the rule names in
   * `beforeCode` and `beforeSave`, so a change here usually needs a change there too.
   */
  required?: boolean;
  icon?: ImageSourcePropType;
}

/** Configures a `PersonForm`: its texts, fields and validation rules. */
export interface Description {
  title: TextKey;
  /**
   * Shown in this order. `PersonForm` uses `is` as the React key, so a kind may occur only once in
   * a form.
   */
  fields: Field[];
  /** Rules checked before sending an SMS code and before saving. The first error is shown. */
  beforeCode: RuleName[];
  /**
   * Must contain `code` or `contactsAndCode`. Without either, a new number would pass validation
   * with an empty SMS code.
   */
  beforeSave: RuleName[];
  sms: SmsFlow;
  button: TextKey;
  background?: ImageSourcePropType;
}

const name: Field = {
  is: 'name',
  label: 'change_your_info.name',
  placeholder: 'change_your_info.name_placeholder',
  required: true,
};
/**
 * Optional by default, as in the link form; `retailerForm` spreads it and adds `required`.
 */
const storeName: Field = {
  is: 'storeName',
  label: 'common.name.displayName',
  placeholder: 'common.placeholder.displayName',
};
const phone: Field = { is: 'phone', label: 'change_your_info.mobile', required: true };
const email: Field = {
  is: 'email',
  label: 'change_your_info.email',
  placeholder: 'change_your_info.email_placeholder',
};

// Forms for the user's own profile

const own = {
  title: 'change_your_info.title',
  beforeCode: ['phone', 'phoneFormat'],
  sms: { labels: sendLabels.validation, countsFrom: 'reply' },
  button: 'change_your_info.done',
} satisfies Partial<Description>;

/** The profile form of retailers and employees. */
export const retailerForm: Description = {
  ...own,
  fields: [name, { ...storeName, required: true }, phone, email],
  beforeSave: ['name', 'storeName', 'phone', 'phoneFormat', 'newEmailFormat', 'code'],
  background: images.imageBg,
};

/**
 * Inserts the extra rules before `code`, so a missing SMS code is reported last. For IN the list
 * becomes name, phone, phoneFormat, newEmailFormat, postalCodeFormat, code. Without arguments the
 * result is the plain form with name, phone and email.
 */
const customer = (fields: Field[] = [], rules: RuleName[] = []): Description => ({
  ...own,
  fields: [name, phone, email, ...fields],
  beforeSave: ['name', 'phone', 'phoneFormat', 'newEmailFormat', ...rules, 'code'],
});

/**
 * The `Record` type makes the compiler demand a form for each market. `TW` doesn't go through
 * `customer`, as its field order, icons and checks differ: `email` and `emailFormat` reject an
 * empty address there, whereas `newEmailFormat` accepts an empty one as long as none was saved.
 */
export const customerForms: Record<Market, Description> = {
  AU: customer(),
  MY: customer(),
  JP: customer(),
  TH: customer(),
  IN: customer(
    [
      { is: 'postalCodeAndCity', label: 'change_your_info.postalCode' },
      {
        is: 'address',
        label: 'change_your_info.address',
        placeholder: 'change_your_info.address_placeholder',
      },
    ],
    ['postalCodeFormat'],
  ),
  KR: customer([{ is: 'period', label: 'common.name.piiValidPeriod', required: true }], ['period']),
  TW: {
    ...own,
    fields: [
      { ...name, icon: images.profileIcon },
      { ...phone, icon: images.retailerPhoneIcon },
      { is: 'gender', label: 'common.name.gender', required: true, icon: images.genderIcon },
      {
        is: 'birthYear',
        label: 'common.name.birth_year',
        required: true,
        icon: images.birthYearIcon,
      },
      {
        is: 'postalCode',
        label: 'common.name.postalCode',
        required: true,
        icon: images.zipcodeIconHighlight,
      },
      {
        is: 'email',
        label: 'common.name.email',
        placeholder: 'common.placeholder.email',
        required: true,
        icon: images.emailIcon,
      },
    ],
    beforeSave: [
      'phone',
      'phoneFormat',
      'name',
      'gender',
      'birthYear',
      'postalCode',
      'email',
      'emailFormat',
      'code',
    ],
    background: images.imageBg,
  },
};

// Fields for a person who has no phone number in the service yet

const newcomer = {
  name: { ...name, label: 'register_tyre.step_two.name', placeholder: 'name_input_placeholder' },
  email: { ...email, label: 'email', placeholder: 'email_input_placeholder' },
  phone: { ...phone, label: 'register_tyre.step_two.mobile' },
} satisfies Record<string, Field>;

/** The form for linking a number. A retailer's must be unused, a customer's may already exist. */
export const linkForm = (who: 'retailer' | 'customer'): Description => ({
  title: 'link_mobile.title',
  fields: [newcomer.name, storeName, { ...newcomer.email, required: true }, newcomer.phone],
  beforeCode: ['phone', 'phoneFormat'],
  beforeSave: ['name', 'storeName', 'contactsAndCode', 'phoneFormat', 'emailFormat'],
  sms: {
    labels: sendLabels.usual,
    countsFrom: 'reply',
    ...(who === 'retailer' && {
      owner: 'nobody',
      isOwn: isOwnMobile,
      rejectedText: 'link_mobile.number_bound',
    }),
  },
  button: 'confirm',
  background: images.imageBg,
});

/**
 * Adding and editing share their fields but not their rule order. Where an email is needed, adding
 * checks nameAndPhone, someEmail, emailFormat, phoneFormat and code; editing checks nameAndPhone,
 * someEmail, code, phoneFormat and emailFormat. So a missing code is reported after the format
 * errors in one mode and before them in the other.
 */
export function employeeForm(mode: 'add' | 'edit', code?: Market): Description {
  const required = market(code).employeesNeedEmail;
  // Where the email is optional, an empty one passes, but a malformed one is still stopped by
  // `emailFormat`, which both modes include.
  const present: RuleName[] = required ? ['nameAndPhone', 'someEmail'] : ['nameAndPhone'];
  const beforeCode: RuleName[] = [...present, 'emailFormat', 'phoneFormat'];
  return {
    title: mode === 'add' ? 'create_sub_account.title' : 'create_sub_account.modify_title',
    fields: [newcomer.name, { ...newcomer.email, required }, newcomer.phone],
    beforeCode,
    beforeSave:
      mode === 'add' ? [...beforeCode, 'code'] : [...present, 'code', 'phoneFormat', 'emailFormat'],
    sms: { labels: { ...sendLabels.usual, first: 'sign_in.send' }, countsFrom: 'reply' },
    button: 'confirm',
    background: images.imageBg,
  };
}
