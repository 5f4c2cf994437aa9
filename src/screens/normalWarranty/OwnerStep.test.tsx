/*
 * Runs the wizard through its first step and checks what the screen shows, which requests were
 * sent and which step is open. Steps count from 0: the owner form is 0 and the tyre list is 1. The
 * tests steer the plate look-up by replacing, failing or holding its response, because much of the
 * form's behaviour depends on when that response arrives. The last test goes back and forth
 * between steps to check which tyres survive.
 */
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { answering, phones, press, refusing, shows, type Start, unreachable } from '@/testing';

import {
  atTyre,
  back,
  canChoose,
  choose,
  enterPlate,
  enterTyre,
  type Entries,
  fill,
  isEditable,
  next,
  openWizard,
  passOwner,
  step,
  tap,
  tickZeroMileage,
  valueOf,
} from './testSteps';

/**
 * Rows of the table spread this valid owner and override what they want to be wrong.
 */
const good = { name: 'Lin', phone: '912345678' };
const error = 'common.error_messages.default';
/**
 * Makes requests to the path fail with status 500 and an empty body.
 */
const broken = (path: string): Start => ({ faults: [refusing(path, 500, '')] });

// The columns are the name, plate, entries, expected message and an optional start. Some rows have
// more than one mistake, such as a wrong number together with the e-mail address "x", and the
// listed message must still appear.
test.each<[string, string, Entries, TextKey, Start?]>([
  ['no name (checked first)', 'A-', { name: ' ' }, 'common.placeholder.name'],
  ['no number', 'A-', { name: 'Lin' }, 'common.placeholder.phone'],
  ['a wrong number', 'A-', { ...good, phone: '12', email: 'x' }, 'number_format_tip'],
  ['a wrong e-mail address', 'A-', { ...good, email: 'lin@' }, 'email_format'],
  [
    'an employee’s number',
    'A-',
    { ...good, phone: phones.TW.employee },
    'register_tyre.step_two.account_exist_as_retailer_tip',
  ],
  ['a short plate head', 'A-1111', { ...good, mileage: '0' }, 'plate_number_tip'],
  [
    'a mileage of 0',
    'NEW-1111',
    { ...good, mileage: '0' },
    'register_tyre.step_three.mileage_input_tip',
  ],
  [
    'one vehicle too many',
    'NEW-1111',
    { ...good, phone: '900000009' },
    'register_tyre.step_two.vehicle_limitation',
  ],
  ['a failed phone number check', 'NEW-1111', good, error, broken('customer/phone')],
  ['a failed vehicle limit check', 'NEW-1111', good, error, broken('limitation')],
  [
    'a check that returns null',
    'NEW-1111',
    good,
    error,
    { faults: [answering('limitation', null)] },
  ],
])('%s keeps the step open', async (...[, plate, entries, message, start]) => {
  // Rows without a `start` spread undefined, which adds nothing.
  await openWizard({ market: 'TW', ...start });
  await passOwner(plate, entries);
  expect([shows(t(message)), step()]).toEqual([true, 0]);
});

test('fields filled in by a plate look-up are locked, and show what was typed when the plate changes', async () => {
  // The e-mail address on file is empty, so the typed one stays visible and editable, while name,
  // phone and address are locked.
  const customer = { name: 'Chen', phone: '900000077', email: '', gender: 2, address: 'Taipei' };
  const onFile = { vehicle: { manufacturerId: 10, manufacturerName: 'Aldera' }, customer };
  const { sent } = await openWizard({
    market: 'TW',
    faults: [answering('vehicle/query', onFile, 1)],
  });
  fill({ name: 'Lin', email: 'own@example.com', mileage: '500' });
  await enterPlate('ab-12');
  // The plate is sent in upper case and without its hyphen.
  expect(sent('vehicle/query').map(({ query }) => query)).toEqual([{ plateNumber: 'AB12' }]);
  const facts = ['name', 'phone', 'address', 'email', 'mileage'] as const;
  expect(facts.map(valueOf)).toEqual(['Chen', '900000077', 'Taipei', 'own@example.com', '500']);
  expect(facts.map(isEditable)).toEqual([false, true, false, true, true]);

  // The make is only on file at this point, so choosing a model has to store the make with it.
  // That is why Serra still shows after the plate has changed.
  await choose('common.name.vehicleInfo.vehicleModel', 'Serra');
  const pickers = [
    'gender',
    'vehicleInfo.vehicleManufacturer',
    'vehicleInfo.vehicleModel',
  ] as const;
  expect(pickers.map((name) => canChoose(t(`common.name.${name}`)))).toEqual([false, false, true]);

  // The typed name returns from behind the one on file. Phone and address were never typed, so
  // they become empty.
  await enterPlate('AB-13');
  expect(facts.map(valueOf)).toEqual(['Lin', '', '', 'own@example.com', '500']);
  expect([facts.every(isEditable), shows('女士'), shows('Serra')]).toEqual([true, false, true]);
});

test('a used car’s new owner is entered by their number; the other one returns with theirs', async () => {
  await openWizard();
  const form = () => [valueOf('name'), isEditable('name')];
  await enterPlate('WXY1234');
  expect(form()).toEqual(['Nurul Aisyah', false]);
  // One digit less makes it a different number, so the name on file no longer applies.
  fill({ phone: phones.MY.customer.slice(0, -1) });
  expect(form()).toEqual(['', true]);
  // The leading 0 makes no difference: the number matches the owner again, whose name takes the
  // place of the typed "Lim".
  fill({ name: 'Lim', phone: `0${phones.MY.customer}` });
  expect(form()).toEqual(['Nurul Aisyah', false]);
  // The typed number belonged to the previous owner, so it doesn't hold back the owner of this
  // plate.
  await enterPlate('VBN4567');
  expect(form()).toEqual(['Lim Siew Ling', false]);

  // This number is not the owner's, so it and the typed name outlast the next plate change.
  fill({ phone: '123456789' });
  expect(form()).toEqual(['Lim', true]);
  await enterPlate('WXY1234');
  expect([valueOf('phone'), ...form()]).toEqual(['123456789', 'Lim', true]);
});

test('a plate is looked up once, and changing it removes its tyres', async () => {
  const { sent } = await openWizard();
  await passOwner('ral 1004');
  expect([shows('6001004004'), shows('6001004005')]).toEqual([true, false]);
  await back();
  // Written differently, but the same plate as "ral 1004", so no second request is sent.
  await passOwner('RAL1004');
  expect([sent('vehicle/query').length, shows('6001004001')]).toEqual([1, true]);
  await back();
  await passOwner('RAL2001');
  expect([shows('6002001002'), shows(/^6001004/)]).toEqual([true, false]);
});

test('a late response for a previous plate is ignored, and Continue waits for the current one', async () => {
  const { hold } = await openWizard();
  const releaseFirst = hold('plateNumber=RAL1001');
  await enterPlate('RAL1001');
  const releaseSecond = hold('plateNumber=VBN4567');
  await passOwner('VBN4567');
  // The first plate's response arrives while Continue waits for the second, so it must neither
  // fill in the name nor move the step.
  await releaseFirst();
  expect([valueOf('name'), step()]).toEqual(['', 0]);
  await releaseSecond();
  await press(label('close'));
  expect([step(), shows('VBN4567'), shows(/^6001001/)]).toEqual([1, true, false]);
});

test('a failed look-up clears nothing, and an owner found on Continue is shown before moving on', async () => {
  await openWizard({ faults: [unreachable('vehicle/query', 1)] });
  fill({ name: 'Lim' });
  await enterPlate('WXY1234');
  expect([shows(t('timeout')), valueOf('name')]).toEqual([true, 'Lim']);
  // Continue repeats the failed look-up. This time an owner arrives and replaces the typed "Lim",
  // so the step stays open once; the second press finds nothing changed and moves on.
  await tap('continue');
  expect([valueOf('phone'), step()]).toEqual([phones.MY.customer, 0]);
  expect(shows(label('detailsChanged'))).toBe(true);
  await tap('continue');
  expect(step()).toBe(1);
});

test('a zero-mileage complaint has no registered tyres and skips the owner checks', async () => {
  const { sent } = await openWizard();
  await passOwner('RAL1001');
  await atTyre(1, 'edit');
  await enterTyre({ serial: '9' });
  await back();
  await tickZeroMileage();
  expect(isEditable('plate')).toBe(false);
  await tap('continue');
  // The count is still 1 from the first pass, so no phone number check was sent for the complaint.
  expect([shows(/^6001001|RAL1001/), sent('customer/phone').length]).toEqual([false, 1]);
  await enterTyre({ serial: '1234' });
  await back();
  await tap('continue');
  expect(shows('1234')).toBe(true);

  await back();
  await tickZeroMileage();
  await tap('continue');
  // Typed tyres and the vehicle's four, as they were left: the retailer deletes what is too much.
  expect(['1234', '9', '6001001004'].map((serial) => shows(serial))).toEqual([true, true, true]);
  // One typed tyre and four registered ones make five, one more than the limit, so the list stays
  // open until one is removed.
  await next();
  expect([shows(/^Add up to 4 /), step()]).toEqual([true, 1]);
  await atTyre(1, 'remove');
  await next();
  expect(step()).toBe(2);

  // On a change of plate the typed tyre stays. The old vehicle's tyres go, including the one whose
  // serial number was edited to 9.
  await back();
  await back();
  await passOwner('RAL2001');
  expect([shows('1234'), shows('6002001002'), shows(/^(9|6001001...)$/)]).toEqual([
    true,
    true,
    false,
  ]);
});
