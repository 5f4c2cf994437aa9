/*
 * Checks which message a form reports first for given fields and values. Each table row passes
 * through `formErrors`, which gives one result per rendered field, and then through `firstError`,
 * which picks from those results.
 */
import { type FormConfig, type FormField, type FormValue } from '@/contract/forms';

import { formErrors } from './formRules';
import { firstError } from './rules';

const required = { required: true, message: 'fill in' };
const digits = { rule: '^[0-9]+$', message: 'digits only' };
/**
 * Builds an input field with the key `a`, which the values below refer to. `more` is spread last,
 * so even `{ key: undefined }` replaces the default.
 */
const field = (validations: FormField['validations'], more?: Partial<FormField>): FormField => ({
  component: 'input',
  key: 'a',
  validations,
  ...more,
});

describe('the first error of a form', () => {
  // Each row holds the test's name, the fields, the values by key and the expected message, where
  // undefined means that the form passes.
  const cases: [string, FormField[], Record<string, FormValue>, string | undefined][] = [
    ['no rules', [field(undefined)], {}, undefined],
    ['a required answer is missing', [field([required, digits])], {}, 'fill in'],
    ['a cleared choice is missing too', [field([required])], { a: null }, 'fill in'],
    ['rules are checked in order', [field([required, digits])], { a: 'x1' }, 'digits only'],
    ['a number is matched as a string', [field([digits])], { a: 42 }, undefined],
    ['an untouched optional field passes', [field([digits])], {}, undefined],
    [
      'an emptied optional field must still match its pattern',
      [field([digits])],
      { a: '' },
      'digits only',
    ],
    [
      'a rule without anchors matches anywhere',
      [field([{ ...digits, rule: '[0-9]' }])],
      { a: 'x1' },
      undefined,
    ],
    [
      'an invalid regular expression passes',
      [field([{ ...digits, rule: '([' }])],
      { a: 'x' },
      undefined,
    ],
    [
      'the first of two errors is returned',
      [field([digits]), field([required], { key: 'b' })],
      { a: 'x' },
      'digits only',
    ],
    ['a field without a key is ignored', [field([required], { key: undefined })], {}, undefined],
    [
      'a radio field without pictures is ignored',
      [field([required], { component: 'radio', options: [{ value: 1, label: 'One' }] })],
      {},
      undefined,
    ],
  ];

  it.each(cases)('%s', (_, fields, values, error) =>
    expect(firstError(formErrors({ fields }, values))?.message).toBe(error),
  );

  // The config is parsed from JSON because the type checker would reject the component `map` in a
  // literal. Its required rule has no value to satisfy it, so the test would get "fill in" if the
  // field were validated.
  it('ignores an unknown field type', () => {
    const config: FormConfig = JSON.parse(
      '{"fields":[{"component":"map","key":"a","validations":[{"required":true,"message":"fill in"}]}]}',
    );
    expect(firstError(formErrors(config, {}))).toBeUndefined();
  });
});
