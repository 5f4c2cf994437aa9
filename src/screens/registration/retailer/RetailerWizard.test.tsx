/*
 * Runs the retailer wizard against the test service, from stored records or a draft to the
 * registration that the service keeps. Most tests start with `openAtPurchase`, go on with
 * `passPurchase` and end with `register`, which have to run in this order because each leaves the
 * wizard on the page the next one needs. The service's faults, settings and clock are varied to
 * cover late settings, drafts and rejections.
 */
import { type RegistrationDraft } from '@/contract/registration';
import { retailerRegistration } from '@/flow/onDevice';
import { t } from '@/i18n';
import { type Market, markets } from '@/services/marketTable';
import { hidePrompt } from '@/services/prompt';
import { anHour } from '@/services/timeout';
import {
  actAndSettle,
  advanceTime,
  answering,
  chooseToday,
  dayName,
  enter,
  leaveAppFor,
  openScreen,
  phones,
  press,
  refusing,
  screen,
  type Service,
  shows,
  type Start,
  tickAll,
  topRoute,
  unreachable,
} from '@/testing';

import { drafts } from '../../../../backend/registration/drafts';
import { registrations } from '../../../../backend/registration/registrations';
import { emptyWheels, withWheel } from '../tyres/wheels';
import { retailerWizards } from './markets';
import { fullRecords } from './testRecords';

const routes = {
  AU: 'AuRegistrationTyre',
  IN: 'INRegisterPLT',
  MY: 'MyRegistrationTyre',
  JP: 'JPRegistrationTyre',
  TW: 'TWRegistrationTyre',
  KR: 'KRRegistrationTyre',
  TH: 'THRegistrationTyre',
} as const;

/**
 * Two entries stand for a plate that is written in two fields, one entry for a plate in a single
 * field.
 */
const plates: Record<Market, string[]> = {
  AU: ['NEW123'],
  IN: ['GJ01ZZ0001'],
  MY: ['NEW1234'],
  JP: ['大阪500え1111'],
  TW: ['NEW', '1111'],
  KR: ['55마5555'],
  TH: ['ฉช', '5555'],
};

/**
 * Fills the first two wheels, starting from empty ones. Their serial numbers come out as
 * 1000000001 and 1000000002, which the first test expects back from the service.
 */
const tyreData = (['1', '2'] as const).reduce((wheels, place) => {
  const size = { pattern: 'TOURO GT', section: '205', aspect: '55', rim: '16' };
  const data = {
    ...wheels[place].data,
    ...size,
    serialNumber: `100000000${place}`,
    internalProductId: 7001,
  };
  return withWheel(wheels, place, { hasRegis: true, data });
}, emptyWheels());

const next = () => press(t('register_tyre.continue'));
const purchaseDate = () => new RegExp(t('register_tyre.step_four.purchase_date'));
/**
 * Swaps the last two characters of the market's sample number for 77. The stored customer and the
 * request for the SMS code both have to use this number.
 */
const newPhone = (market: Market) => phones[market].customer.replace(/..$/, '77');

/** Opens the wizard at the purchase step, with vehicle, tyres and customer already filled in. */
async function openAtPurchase(market: Market, start: Start = {}) {
  // A plate in one field ends up in `plateHead` here, with `plateEnd` undefined; `plateNumber` is
  // right in both cases.
  const [plateHead, plateEnd] = plates[market];
  const plate = { plateHead, plateEnd, plateNumber: plates[market].join('') };
  const { keys } = retailerRegistration;
  const app = await openScreen(routes[market], {
    market,
    as: 'retailer',
    language: 'en',
    stored: {
      [keys.vehicle]: { ...fullRecords.vehicle, ...plate },
      [keys[retailerWizards[market].tyresRecord]]: { ...fullRecords.tyres, tyreData },
      [keys.customer]: {
        name: 'Kim',
        phone: newPhone(market),
        postalCode: market === 'IN' ? '110001' : '10110',
        city: 'Town',
        address: 'Main Road 1',
      },
    },
    ...start,
  });
  // One Continue for the vehicle step and one for the tyres, both of which pass with the stored
  // records.
  await next();
  await next();
  return app;
}

/**
 * Ends on the customer step. India is the one market here for which an invoice number is typed in.
 */
async function passPurchase(market: Market) {
  await chooseToday(purchaseDate());
  await press(/Take a photo/);
  if (market === 'IN') enter(/^Invoice Number/, 'INV-1');
  await next();
}

/**
 * The boxes are ticked first because a market can require consents before it sends a code. Japan
 * is registered without a code.
 */
async function register({ programme: { market }, lastCode }: Service) {
  tickAll();
  if (market !== 'JP') {
    await press(/^Send|OTP/);
    enter(t('verification_code_tip'), lastCode(newPhone(market)));
  }
  await next();
}

test.each(markets)('%s: the service accepts the wizard’s request', async (market) => {
  const app = await openAtPurchase(market);
  await passPurchase(market);
  await register(app);
  const [newest] = registrations(app.programme);
  expect(newest.tyres.map(({ productId }) => productId)).toEqual(['1000000001', '1000000002']);
  expect(topRoute()).toMatchObject({
    name: expect.stringMatching(/RegisterSuccess$/),
    params: { registrationId: newest.id },
  });
  // The same customer may be entered more than once, so the ids are reduced to distinct ones.
  // Outside India the list has to be empty.
  const entered = app.sent('campaign/participate').map(({ body }) => body.participatorId);
  expect([...new Set(entered)]).toEqual(market === 'IN' ? [newest.customer.id] : []);
});

test.each([true, false])(
  'the settings decide whether the proof of purchase is required: %s',
  async (required) => {
    await openAtPurchase('AU', {
      settings: { registration_validation: { purchase_proof_required: required } },
    });
    // The date is chosen but no photo is taken, so the proof is all that can hold the step back.
    // If it is required, the message appears and the page stays.
    await chooseToday(purchaseDate());
    await next();
    expect(shows(t('required_items_tip'))).toBe(required);
    expect(shows(purchaseDate())).toBe(required);
  },
);

test('settings that failed to load are refetched at the next step and after a delay', async () => {
  jest.useFakeTimers();
  const faults = [refusing('registration_validation', 500)];
  const first = await openAtPurchase('IN', { faults });
  // The service recovers before the purchase step is left, so the customer step already knows that
  // it has to ask for the postal code.
  first.recover();
  await passPurchase('IN');
  expect(shows(/^Postal Code/)).toBe(true);

  // This time the service recovers when the customer step is already open without the field, which
  // then has to appear after the delay of five seconds.
  const second = await openAtPurchase('IN', { faults });
  await passPurchase('IN');
  expect(shows(/^Postal Code/)).toBe(false);
  second.recover();
  await advanceTime(5000);
  await advanceTime(1);
  expect(shows(/^Postal Code/)).toBe(true);
});

// The customer step clears an address that it doesn't ask for, but not while the settings are
// still to be refetched. This guards that exception.
test('a draft’s address is sent even if the settings don’t say whether to ask for one', async () => {
  const faults = [refusing('registration_validation', 500)];
  const app = await openAtPurchase('IN', { faults });
  await passPurchase('IN');
  await register(app);
  expect(app.sent('register/tyre')[0].body.address).toBe('Main Road 1');
});

// Done must not let a tyre through while the settings are unknown: the error is shown and the form
// stays open. After the recovery the same serial number is judged, and refused.
test('Done refetches missing settings, and doesn’t accept the tyre without a response', async () => {
  const { recover } = await openAtPurchase('AU', {
    faults: [unreachable('registration_validation')],
  });
  await press('Back');
  await press(/^Front Right/);
  enter('Serial Number', '4000000001');
  await press('Done');
  expect([shows(t('timeout')), shows('Done')]).toEqual([true, true]);
  await actAndSettle(hidePrompt);

  recover();
  await press('Done');
  expect(shows(t('common.error_messages.5013'))).toBe(true);
});

test.each(['AU', 'TH'] as const)(
  '%s: a draft with null in every field can be completed',
  async (market) => {
    // Keeps a record's field names and sets every value to null, to imitate a draft whose fields
    // are present but empty.
    const nulls = (record: object) =>
      Object.fromEntries(Object.keys(record).map((name) => [name, null]));
    const { vehicle, tyres, purchase, customer } = fullRecords;
    // Covers both depths: a wheel whose own fields are null and a wheel that is null itself.
    const wheels = { 1: { name: null, hasRegis: null, data: nulls(tyreData[1].data) }, 2: null };
    const tyreRegistrationDraftItems = [
      nulls(vehicle),
      { ...nulls(tyres), tyreData: wheels },
      nulls(purchase),
      { ...nulls(customer), locked: null, name: 'Kim' },
    ].map((record, index) => ({ step: index + 1, data: JSON.stringify(record) }));
    await openScreen(routes[market], {
      market,
      as: 'retailer',
      language: 'en',
      params: { draft: { id: 7, currentStep: 4 } },
      faults: [answering('draft/info', { tyreRegistrationDraftItems })],
    });
    // Goes from the last step back to the first. At each one Continue has to answer with a message
    // instead of crashing on a null, and Back has to work.
    for (let step = 4; step > 0; step -= 1) {
      await next();
      expect(shows(/Please|required/)).toBe(true);
      await actAndSettle(hidePrompt);
      if (step > 1) await press('Back');
    }
    expect(shows(/^Vehicle Plate Number/)).toBe(true);
  },
);

test('the vehicle step shows a network error and stays open', async () => {
  await openScreen(routes.AU, { as: 'retailer', faults: [unreachable('car/details')] });
  enter('Vehicle Plate Number', 'NEW123');
  await next();
  expect(shows(t('timeout'))).toBe(true);
});

test('the calendar offers the days of the purchase period only', async () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 20, 12) });
  await openAtPurchase('AU', {
    settings: { registration_validation: { purchase_valid_period: 7 } },
  });
  await press(purchaseDate(), 'combobox');
  // With today at 20 May and a period of 7 days, 13 May is the first day on offer. The 12th is too
  // early and the 21st lies in the future.
  const offered = [12, 13, 20, 21].filter((day) =>
    screen.queryByRole('button', { name: dayName(new Date(2026, 4, day)), disabled: false }),
  );
  expect(offered).toEqual([13, 20]);
});

test('a purchase step that was left open overnight offers the new day', async () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 18) });
  await openAtPurchase('AU');
  // From 18:00 on 31 December, 15 hours lead to 09:00 on 1 January, so the day, the month and the
  // year all change while the step is open.
  await leaveAppFor(15 * anHour);
  await chooseToday(purchaseDate());
  expect(shows('01/01/2027')).toBe(true);
});

test('a rejection opens the step where the error can be fixed', async () => {
  jest.useFakeTimers();
  const app = await openAtPurchase('TH', { faults: [refusing('register/tyre', 5014)] });
  await passPurchase('TH');
  await register(app);
  expect(shows(t('registration.error_messages.5014'))).toBe(true);
  // The step changes some time after the message has appeared. The query throws if the plate field
  // isn't there, so it needs no `expect`.
  await advanceTime(10_000);
  screen.getByDisplayValue(plates.TH[1]);
});

// Saving waits for the vehicle look-up, but no longer than five seconds. The first draft is
// therefore sent without an answer from the held request, and the second, saved after its release,
// has to contain the vehicle's make and the customer's vehicle id.
test('a draft that is saved from the plate field contains the vehicle, unless its look-up hangs', async () => {
  jest.useFakeTimers();
  const { sent, hold } = await openScreen(routes.KR, { as: 'retailer', language: 'en' });
  const release = hold('car/details');
  enter('Vehicle Plate Number', '12가3456');
  await press('Save as draft');
  expect(sent('save/draft')).toEqual([]);
  await advanceTime(5000);
  expect(sent('save/draft')).toHaveLength(1);
  await actAndSettle(hidePrompt);
  await release();
  await press('Save as draft');
  const { tyreRegistrationDraftItems: items } = sent<RegistrationDraft>('save/draft')[1].body;
  expect(items[0].data).toMatch(/"brandId":10/);
  expect(items[3].data).toMatch(/"customerVehiclesId":801/);
});

test('a registration has one draft however often it is saved, and none once it is sent', async () => {
  const app = await openAtPurchase('AU');
  // Counted after opening, so drafts that the service already has don't matter.
  const before = drafts(app.programme).size;
  const save = async () => {
    await press('Save as draft');
    await actAndSettle(hidePrompt);
    expect(drafts(app.programme).size).toBe(before + 1);
  };
  await save();
  await passPurchase('AU');
  await save();
  // A successful registration has to remove the draft, which brings the count back to where it
  // began.
  await register(app);
  expect(topRoute()?.name).toBe('RegisterSuccess');
  expect(drafts(app.programme).size).toBe(before);
});
