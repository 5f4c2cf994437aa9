/*
 * Takes forms from thoroughly wrong input to valid input and checks that their errors appear one
 * at a time, in the intended order. A table row names a description, its changes to `allWrong` and
 * a list of steps; a step pairs the message expected now with the input that clears it. A second
 * table checks the opposite case, where saved values pass although the same values would be
 * rejected if newly typed.
 */
import { firstError, runRules } from '@/components/forms/rules';
import { t, type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

import {
  customerForms,
  type Description,
  employeeForm,
  linkForm,
  retailerForm,
} from './descriptions';
import { type Form, rules } from './rules';

/**
 * Differs from the phone and email in `allWrong`, so the rules that skip unchanged values do run.
 */
const onFile = { linkedPhone: '400000003', email: 'old@example.com' };

/**
 * Covers `beforeSave` only, not the rules that run before a code is sent. The result is undefined
 * once no rule fails.
 */
const error = ({ beforeSave }: Description, form: Form) =>
  firstError(runRules(rules, beforeSave, form))?.message;

/** The expected error message, and the input that fixes the error. */
type Step = [TextKey, Partial<Form>];

const name: Step = ['common.placeholder.name', { name: 'Kim' }];
/**
 * 37 characters, but valid: the rule trims first and then allows 35. The 36 letters in `allWrong`
 * are one too many.
 */
const storeName: Step = [
  'common.tips.invalid_display_name_tip',
  { storeName: ` ${'x'.repeat(35)} ` },
];
/**
 * A single digit satisfies `phone` but not `phoneFormat`, so the next step can expect the format
 * message.
 */
const somePhone: Step = ['phone_input_tip', { phone: '1' }];
const phone = (number: string): Step => ['number_format_tip', { phone: number }];
const email: Step = ['email_format', { email: 'kim@example.com' }];
const code: Step = ['verification_code_tip', { code: '1234' }];
const required = (entries: Partial<Form>): Step => ['required_items_tip', entries];
const nameAndPhone = [required({ name: 'Kim' }), required({ phone: '1' })];

/**
 * Gender, birth year and retention period are left out, which their rules treat as missing.
 */
const allWrong: Form = {
  name: ' ',
  storeName: 'x'.repeat(36),
  phone: '',
  email: 'kim@',
  postalCode: '12345',
  code: '',
  onFile,
  showsStoreName: true,
  hasPeriods: true,
};

// The start values set up special cases. A blank store name fails only because one was saved
// before. In JP, the added leading 0 makes the number a new one, so a code is demanded. In TW,
// gender '3' fails because just 1 and 2 are accepted.
test.each<[string, Market, Description, Partial<Form>, Step[]]>([
  [
    'a retailer',
    'AU',
    retailerForm,
    { storeName: ' ', onFile: { ...onFile, storeName: 'Old' } },
    [
      name,
      ['common.placeholder.displayName', { storeName: 'x'.repeat(36) }],
      storeName,
      somePhone,
      phone('411222333'),
      email,
      code,
    ],
  ],
  [
    'an employee',
    'AU',
    retailerForm,
    { showsStoreName: false },
    [name, somePhone, phone('411222333'), email, code],
  ],
  [
    'a customer',
    'AU',
    customerForms.AU,
    {},
    [name, somePhone, phone('411222333'), ['email_format', { email: '' }], email, code],
  ],
  [
    'a number that gained a leading 0',
    'JP',
    customerForms.JP,
    { name: 'Kim', phone: '09000000003', email: '', onFile: { linkedPhone: '9000000003' } },
    [code],
  ],
  [
    'a customer',
    'IN',
    customerForms.IN,
    {},
    [
      name,
      somePhone,
      phone('9111222333'),
      email,
      ['common.placeholder.postalCode', { postalCode: '' }],
      code,
    ],
  ],
  [
    'a customer',
    'KR',
    customerForms.KR,
    {},
    [name, somePhone, phone('01011222333'), email, required({ expirationType: 3 }), code],
  ],
  [
    'a customer',
    'TW',
    customerForms.TW,
    { gender: '3', postalCode: '', email: '' },
    [
      somePhone,
      phone('911222333'),
      name,
      ['common.placeholder.gender', { gender: '2' }],
      ['common.placeholder.birth_year', { birthYear: 1990 }],
      ['common.placeholder.postalCode', { postalCode: '1' }],
      ['common.placeholder.email', { email: 'kim@' }],
      email,
      code,
    ],
  ],
  [
    'a number to link',
    'AU',
    linkForm('retailer'),
    { email: '', onFile: {} },
    [
      name,
      storeName,
      required({ email: 'kim@' }),
      required({ phone: '1' }),
      required({ code: '1234' }),
      phone('411222333'),
      email,
    ],
  ],
  [
    'a new employee',
    'AU',
    employeeForm('add', 'AU'),
    { onFile: {} },
    [...nameAndPhone, ['email_format', { email: '' }], phone('411222333'), code],
  ],
  [
    'a new employee',
    'KR',
    employeeForm('add', 'KR'),
    { email: '', onFile: {} },
    [...nameAndPhone, required({ email: 'kim@' }), email, phone('01011222333'), code],
  ],
  [
    'a changed employee',
    'AU',
    employeeForm('edit', 'AU'),
    {},
    [...nameAndPhone, code, phone('411222333'), email],
  ],
])('the form of %s in %s reports its errors in order', (_, market, description, start, steps) => {
  // `onFile` is replaced as a whole, so a row with an empty one has no saved phone, and any number
  // counts as new.
  let form = { ...allWrong, market, ...start };
  for (const [text, entries] of steps) {
    expect(error(description, form)).toBe(t(text));
    // Fixes add up, so a later step relies on the earlier ones. If the rules were reordered, the
    // message of some step would no longer match.
    form = { ...form, ...entries };
  }
  // Shows that the list of steps is complete: no further error may be hiding behind the last fix.
  expect(error(description, form)).toBeUndefined();
});

test.each<[string, Market, Partial<Form>]>([
  ['a malformed phone number', 'AU', { phone: '12', onFile: { linkedPhone: '12' } }],
  ['a malformed email address', 'AU', { email: 'odd', onFile: { ...onFile, email: 'odd' } }],
  [
    'no retention period, if the service offers none',
    'KR',
    { hasPeriods: false, postalCode: '04524' },
  ],
])('saved values pass validation: %s', (_, market, entries) => {
  const { email, linkedPhone } = onFile;
  // The code is empty, so a row passes only while `phone` equals the saved number. That equality
  // also skips the format check, which is why '12' gets through.
  const form = { name: 'Kim', phone: linkedPhone, email, code: '', onFile, market, ...entries };
  expect(error(customerForms[market], form)).toBeUndefined();
});
