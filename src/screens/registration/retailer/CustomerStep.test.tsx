/*
 * Tests the step in which a retailer enters a customer's details and consents, mounted alone in a
 * small page instead of the wizard. `open` fills the shared `records` and renders the page for a
 * market; the tests then type and tick, and check the record, the requests or the parties that
 * `partiesOf` makes of the record. Replies can be held back with `hold` and let go later, which is
 * how the tests cover input that changes while a request is under way. `onDone` stands for moving
 * on to the next step.
 */
import { fireEvent } from '@testing-library/react-native';

import { createRecords, useRecord } from '@/flow/records';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/marketTable';
import {
  advanceTime,
  enter,
  field,
  openComponent,
  press,
  screen,
  settle,
  shows,
  tickAll,
} from '@/testing';

import { fullPhone } from '../../../../backend/vehicles/data';
import { CustomerStep } from './CustomerStep';
import { retailerWizards } from './markets';
import { type CustomerRecord, noCustomer } from './retailerRecords';
import { partiesOf } from './submit';
import { useCustomerCode } from './useCustomerCode';

const start = (customer: CustomerRecord) => createRecords({ empty: { customer } });
/**
 * Replaced by `open`. `Page` and `record` read the variable when they run, so both follow the
 * newest records.
 */
let records = start(noCustomer);
const record = () => records.read('customer');
const onDone = jest.fn();

function Page({ market }: { market: Market }) {
  const { customer: step, customerStepTitle } = retailerWizards[market];
  const [{ phone }] = useRecord(records, 'customer');
  const sms = useCustomerCode(step, phone);
  return (
    <CustomerStep
      {...{ market, step, records, sms, onDone }}
      settings={{ postal_code_required: market === 'TH' }}
      frame={{ steps: [customerStepTitle], current: 0, onBack: () => undefined }}
      plateNumber="NEW1"
    />
  );
}

/**
 * The mock and the records outlive a test, so both are reset here. `stored` is the customer that
 * the step finds on opening.
 */
function open(market: Market, stored = noCustomer) {
  records = start(stored);
  records.open();
  onDone.mockClear();
  return openComponent(<Page market={market} />, {
    market,
    as: 'retailer',
    language: 'en',
  });
}

const tick = (name: RegExp) => press(name, 'checkbox');

const codeField = 'Please enter verification code';

test('the wizard continues only with the SMS code that the customer received', async () => {
  const { lastCode, hold } = await open('AU');
  enter('Name', 'Kim');
  enter('Mobile', '400 000 008');
  await press('Send');
  expect(shows('Please check the agreement !')).toBe(true);
  await tick(/Privacy Policy/);
  await press('Send');
  expect(shows(/^Send\(\d+s\)$/)).toBe(true);

  await tick(/electronic communication/);
  enter(codeField, '0');
  await press('Continue');
  expect(shows('Invalid verification code')).toBe(true);
  expect(onDone).not.toHaveBeenCalled();

  // The code is right, but the number changes while it is being checked, so the reply must not let
  // the wizard continue. With the first number back, the same code is accepted without being typed
  // again.
  enter(codeField, lastCode('400000008'));
  const release = hold('check/code');
  await press('Continue');
  enter('Mobile', '400000007');
  await release();
  expect(onDone).not.toHaveBeenCalled();

  enter('Mobile', '400000008');
  await press('Continue');
  expect(onDone).toHaveBeenCalled();
  expect(record()).toMatchObject({ phone: '400000008', checkStatus: true });
});

test('KR: the marketing consent is recommended but optional', async () => {
  const { sent } = await open('KR', { ...noCustomer, name: 'Kim', phone: '01000000008' });
  const [terms, privacy, marketing] = screen.getAllByRole('checkbox');
  fireEvent.press(terms);
  fireEvent.press(privacy);
  await press('Send');
  // Leaving the prompt this way ticks the marketing box and sends nothing. The test then unticks
  // it and goes on without it.
  await press('Go Back');
  expect(marketing).toBeChecked();
  expect(sent('sms/send')).toEqual([]);

  fireEvent.press(marketing);
  await press('Send');
  // The page has a Continue button of its own, so the last one is the prompt's.
  fireEvent.press(screen.getAllByRole('button', { name: 'Continue' }).at(-1)!);
  await settle();
  expect(sent('sms/send')).toHaveLength(1);
  expect(record().consents).toEqual(['communication', 'terms']);
});

const ana = {
  name: 'Ana',
  phone: '800000003',
  postalCode: '10100',
  city: 'Town',
  address: 'Main Road 1',
  consents: ['terms' as const],
  hasData: true,
  customerId: 1,
  customerVehiclesId: 2,
  email: 'ana@example.org',
};

// The second column is the number on file, the third the same number in another form: 400000003
// and 0400 000 003 differ by a leading zero and spaces.
test.each([
  ['AU', '400000003', '0400 000 003'],
  ['JP', '09000000003', '9000000003'],
  ['TH', '800000003', '0800000003'],
] as const)(
  '%s: another number than the owner’s is another customer, and the owner returns with their own',
  async (market, phone, samePhone) => {
    await open(market, { ...ana, phone });
    const sent = () => partiesOf(record());
    const isOpen = () => field('Name').props.editable;
    const owner = { ...sent(), phone: expect.stringContaining('00000003') };
    expect(isOpen()).toBe(false);

    // One digit fewer already makes another number, so the owner's ids and details go at once.
    enter('Mobile', phone.slice(0, -1));
    const nobody = {
      ...{ customerId: null, customerVehicleId: null, email: null },
      ...{ customerName: '', postalCode: '', city: '', address: '' },
    };
    expect(sent()).toMatchObject(nobody);
    expect(screen.getAllByRole('checkbox', { checked: false })).toHaveLength(2);
    enter('Name', 'Kim');

    enter('Mobile', samePhone);
    expect([sent(), isOpen()]).toEqual([owner, false]);
    // The first 3 is the last digit, so 400000003 becomes 400000008. The name Kim, typed before
    // the owner's number came back, reappears with this other number.
    enter('Mobile', phone.replace('3', '8'));
    expect(sent()).toMatchObject({ ...nobody, customerName: 'Kim' });
    expect(isOpen()).toBe(true);
  },
);

test.each([
  ['JP', '9000000008', ''],
  ['TH', '800000008', ana.address],
] as const)(
  '%s: with an earlier version’s draft, an address is sent only if it is shown',
  async (market, phone, address) => {
    // The draft has an address and an email but no customer id. The email is dropped in both
    // markets.
    const saved = { ...ana, hasData: false, consents: undefined, customerId: null };
    const { lastCode } = await open(market, saved);
    enter('Name', 'Kim');
    enter('Mobile', phone);
    tickAll();
    if (market === 'TH') {
      await press(/^Send|OTP/);
      enter(codeField, lastCode(phone));
    }
    await press('Continue');
    expect(onDone).toHaveBeenCalled();
    const sent = { customerName: 'Kim', phone, customerId: null, email: null, address };
    expect(partiesOf(record())).toMatchObject(sent);
  },
);

test('a city that is found late isn’t given to another customer', async () => {
  const { hold } = await open('TH', ana);
  enter('Mobile', '800000008');
  const release = hold('city/mapping');
  enter('Postal Code', '10110');
  // The owner's number returns while the city for 10110 is still being looked up, so that city
  // belongs to a customer who is no longer shown.
  enter('Mobile', ana.phone);
  await release();
  expect(record().city).toBe(ana.city);
});

test('a customer at the vehicle limit can’t get another vehicle', async () => {
  const { sent } = await open('AU', { ...noCustomer, name: 'Kim', phone: fullPhone('AU') });
  screen.getAllByRole('checkbox').forEach((box) => fireEvent.press(box));
  // The code doesn't matter here: the limit stops the step before the code is checked.
  enter(codeField, '0');
  await press('Continue');
  expect(shows('The consumer vehicle quantity limit has been reached')).toBe(true);
  expect(sent('check/code')).toEqual([]);
  expect(onDone).not.toHaveBeenCalled();
});

test('a connection that hangs holds the page for half a minute', async () => {
  // Set before opening, so that timers started by the page are fake too and the 30 seconds pass at
  // once.
  jest.useFakeTimers();
  const { hold } = await open('AU', { ...noCustomer, name: 'Kim', phone: '400000008' });
  tickAll();
  enter(codeField, '0');
  const release = hold('limitation');
  await press('Continue');
  await advanceTime(30_000);
  expect(shows(t('timeout'))).toBe(true);
  await release();
  expect(onDone).not.toHaveBeenCalled();
});

test('a TH postal code has five digits and fills in the city', async () => {
  const { hold } = await open('TH', { ...noCustomer, name: 'Mali', phone: '800000008' });
  enter('Postal Code', '1011');
  enter('Address', 'Main Road 1');
  await press('Continue');
  expect(shows('Please complete the required items!')).toBe(true);
  // What follows the five digits is dropped, leaving 10110.
  enter('Postal Code', '10110.5');
  expect(record().postalCode).toBe('10110');
  // Typed while the city is being looked up: the late city must not bring back the older address.
  enter('Address', 'Main Road 2');
  await settle();
  expect(record()).toMatchObject({ city: expect.stringMatching(/./), address: 'Main Road 2' });
  enter('Postal Code', '10120');
  // A city typed during the lookup wins over the one found.
  enter('City', 'Own Town');
  await settle();
  expect(record().city).toBe('Own Town');

  // Another code's city isn't sent before it was seen.
  const release = hold('city/mapping');
  enter('Postal Code', '10110');
  await press('Continue');
  await release();
  expect(record().city).not.toBe('Own Town');
  expect(shows(label('detailsChanged'))).toBe(true);
});

test('a value on file passes in any format; a typed one is validated', async () => {
  // 101100 has six digits instead of five, but passes because it came with the customer's data.
  const onFile = { name: 'Mali', phone: '800000008', postalCode: '101100', hasData: true };
  const { lastCode } = await open('TH', { ...noCustomer, ...onFile, city: 'Town' });
  enter('Address', 'Main Road 1');
  screen.getAllByRole('checkbox').forEach((box) => fireEvent.press(box));
  await press(/^Send|OTP/);
  enter(codeField, lastCode(onFile.phone));
  await press('Continue');
  expect(onDone).toHaveBeenCalled();
  expect(record()).toMatchObject(onFile);

  onDone.mockClear();
  enter('Postal Code', '1011');
  await press('Continue');
  expect(onDone).not.toHaveBeenCalled();
  enter('Postal Code', '10110');
  await settle();
  // A typed value doesn't lock the field, even once it is valid.
  expect(screen.getByLabelText('Postal Code').props.editable).toBe(true);
});

test('a number on file in an unusual format is sent as it is', async () => {
  // One digit shorter than the other AU numbers here, yet sent unchanged.
  const onFile = { name: 'Ana', phone: '40000003', hasData: true };
  const { sent } = await open('AU', { ...noCustomer, ...onFile });
  await tick(/Privacy Policy/);
  await press('Send');
  expect(sent().at(-1)?.body.phone).toBe(onFile.phone);
});
