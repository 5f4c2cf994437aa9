/*
 * Drives the real wizard screens against a simulated service that can lose, delay, refuse or hold
 * back answers. Most tests start from `openAtCustomer`, set up faults, press buttons as a retailer
 * would, and then compare the requests sent with the route or message shown. Faults must be in
 * place before the press that triggers the request.
 */
import { type RegisterTyres, type RegistrationDraft } from '@/contract/registration';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  advanceTime,
  answering,
  chooseToday,
  enter,
  field,
  goBack,
  openScreen,
  press,
  refusing,
  shows,
  tickAll,
  topRoute,
  unreachable,
} from '@/testing';

import { blankTyre, emptyWheels, withWheel } from '../tyres/wheels';
import { noPurchase, purchaseWith } from './retailerRecords';

// Guards against duplicate registrations, and against registering for the wrong customer.

const next = () => press('Continue');
const plate = 'Vehicle Plate Number';
const wizards = {
  AU: { route: 'AuRegistrationTyre', plateNumber: 'ABC12D', serialNumber: '1000000001' },
  JP: { route: 'JPRegistrationTyre', plateNumber: '品川300あ1234', serialNumber: '' },
} as const;

/** Opens the wizard at its last step, for a vehicle on file. */
async function openAtCustomer(market: keyof typeof wizards) {
  // Stored records let the wizard pass its first three steps without typing. The settings ask for
  // one tyre and no photos, so the single wheel at position 1 is enough.
  const { route, plateNumber, serialNumber } = wizards[market];
  const data = {
    ...blankTyre,
    serialNumber,
    pattern: 'TOURO GT',
    section: 205,
    aspect: 55,
    rim: 16,
  };
  const tyreData = withWheel(emptyWheels(), '1', { hasRegis: true, data });
  const app = await openScreen(route, {
    as: 'retailer',
    language: 'en',
    settings: {
      registration_validation: {
        tyre_min: 1,
        purchase_proof_required: false,
        check_mileage_photo: false,
        postal_code_required: false,
      },
    },
    stored: {
      registerStepOne: { plateNumber, hasData: true, categoryId: 1, brandId: 10, modelId: 101 },
      tyresDatasInLocalStore: { km: '500', photo: '', localFile: '', tyreData },
      registerStepThree: purchaseWith(noPurchase, { purchaseDate: new Date().toISOString() }),
    },
  });
  // Three presses pass the vehicle, tyres and purchase steps, in the order of `stepNames`, and end
  // on the customer step.
  for (let step = 0; step < 3; step++) await next();
  tickAll();
  // AU needs an SMS code before Continue succeeds. The simulated service keeps it by phone number,
  // so it is looked up with the number that the form shows.
  if (market === 'AU') {
    await press('Send');
    enter(t('verification_code_tip'), app.lastCode(field('Mobile').props.value));
  }
  // `registrations` is a function, so each call counts the requests sent up to that moment.
  return { ...app, registrations: () => app.sent<RegisterTyres>('register/tyre') };
}

// A lost reply means the service has registered the tyres, so one request must do and the id must
// be obtained without that reply. A lost request registered nothing, so the retailer tries again:
// two requests are sent, but only the second arrives.
test.each(['reply', 'request'] as const)(
  'a lost %s results in exactly one registration, with its plans',
  async (lose) => {
    const { fail, registrations } = await openAtCustomer('AU');
    await fail({ path: 'register/tyre', lose });
    await next();
    if (lose === 'request') {
      expect(shows(label('noAnswerTryAgain'))).toBe(true);
      await press('OK');
      await next();
    }
    expect(registrations()).toHaveLength(lose === 'reply' ? 1 : 2);
    expect(topRoute()).toMatchObject({
      name: 'RegisterSuccess',
      params: { registrationId: expect.any(Number) },
    });
  },
);

test('an earlier registration of the same tyre and vehicle isn’t mistaken for this one', async () => {
  const { fail, registrations } = await openAtCustomer('AU');
  // This tyre has the serial number being registered, so a match on the serial number alone would
  // wrongly end in success.
  const tyre = { id: 5, productId: wizards.AU.serialNumber, customerTyreRegistrationId: 4 };
  fail(answering('registration/vehicles', { result: [{ id: 3 }], totalAmount: 1 }));
  fail(answering('registration/items', { result: [tyre] }));
  // The faults apply in turn: the first attempt gets no answer and the second is refused with
  // 5010. The refusal has to reach the retailer.
  fail(unreachable('register/tyre', 1));
  fail(refusing('register/tyre', 5010, 'Registered already.'));
  await next();
  await press('OK');
  await next();
  expect([shows('Registered already.'), registrations().length]).toEqual([true, 2]);
});

// With the list refused, the app can't tell whether the first attempt arrived, so Continue alone
// sends nothing more. The lost reply did leave a registration behind, so sending again is
// rejected, and the message has to point to the earlier attempt while the wizard stays open.
test('if the list can’t be loaded, the retailer decides whether to resend; a rejection is shown', async () => {
  const { fail, registrations } = await openAtCustomer('AU');
  fail(refusing('registration/vehicles', 404));
  fail({ path: 'register/tyre', lose: 'reply' });
  await next();
  await press('OK');
  await next();
  expect(registrations()).toHaveLength(1);
  await press('Send again');
  expect(shows(/already.*earlier attempt/s)).toBe(true);
  expect(topRoute()?.name).toBe(wizards.AU.route);
});

test('the retailer is warned that changes made after a lost response weren’t saved', async () => {
  const { fail, registrations } = await openAtCustomer('AU');
  // The list is empty at first, so the registration isn't found straight away and the retailer has
  // time to go back and edit.
  fail(answering('registration/vehicles', { result: [], totalAmount: 0 }, 2));
  fail({ path: 'register/tyre', lose: 'reply' });
  await next();
  await press('OK');
  // Going back twice leads from the customer step to the tyres step. Mileage changes from 500 to
  // 600 there, and three presses return to the end and submit. The one request sent still has 500,
  // hence the warning before the success page.
  await goBack();
  await goBack();
  enter(/Mileage/i, '600');
  await next();
  await next();
  await next();
  expect(shows(label('changesNotSent'))).toBe(true);
  await press('OK');
  expect([topRoute()?.name, registrations().length]).toEqual(['RegisterSuccess', 1]);
});

// Unlike the AU case, where the serial number helps to recognise the registration, nothing is
// resent or assumed here: the count stays at 1 until Send again is pressed.
test('tyres without a serial number are resent only after the retailer confirms', async () => {
  const { fail, registrations } = await openAtCustomer('JP');
  await fail({ path: 'register/tyre', lose: 'reply' });
  await next();
  await press('OK');
  await next();
  expect(registrations()).toHaveLength(1);
  await press('Send again');
  expect(topRoute()?.name).toBe('RegisterSuccess');
});

test.each([
  ['lost', { lose: 'reply' }],
  ['late', { delay: 40_000 }],
] as const)('a draft whose response is %s is found and not duplicated', async (_, fault) => {
  const { fail, sent } = await openAtCustomer('JP');
  jest.useFakeTimers();
  fail({ path: 'save/draft', ...fault });
  await press('Save as draft');
  // The app gives up after 30 seconds. A reply delayed by 40 seconds is therefore late, and the 10
  // seconds advanced below bring the clock to the moment it arrives.
  await advanceTime(30_000);
  expect(shows(label('noAnswerTryAgain'))).toBe(true);
  await press('OK');
  await goBack();
  await press('Save as draft');
  await advanceTime(10_000);
  // The first save has no id because the draft is new. The second must carry the id of the draft
  // found on the service, so that it updates that one.
  const ids = sent<RegistrationDraft>('save/draft').map(({ body }) => body.id);
  expect(ids).toEqual([undefined, expect.any(Number)]);
});

// Neither the save nor the list gets through, so a second draft might be a duplicate. The second
// press only asks, and the count rises from 1 to 2 on Send again.
test('if the draft list fails to load, a draft is saved again only after the retailer confirms', async () => {
  const { fail, sent } = await openAtCustomer('JP');
  fail(unreachable('save/draft', 1));
  fail(refusing('registration/drafts', 500));
  await press('Save as draft');
  await press('OK');
  await press('Save as draft');
  expect(sent('save/draft')).toHaveLength(1);
  await press('Send again');
  expect(sent('save/draft')).toHaveLength(2);
});

test('a used car is registered for its new owner, not for the one on file', async () => {
  const { registrations } = await openAtCustomer('JP');
  const reopen = async () => {
    await goBack();
    await next();
  };
  // Reopening the step shows the owner on file, whose name is locked.
  await reopen();
  expect(field(/Name/).props.editable).toBe(false);
  // Another number makes `withPhone` start from `noCustomer` and set the owner aside in `other`.
  // The name becomes editable, and the owner's ids, email and address stay out of the request.
  // Reopening again checks that the stored record keeps this, and the consents are ticked anew
  // because they belong to the customer.
  enter('Mobile', '9000000077');
  enter(/Name/, 'Ken');
  await reopen();
  tickAll();
  await next();
  expect(topRoute()?.name).toBe('RegisterSuccess');
  expect(registrations()[0].body).toMatchObject({
    customerName: 'Ken',
    phone: '9000000077',
    customerId: null,
    customerVehicleId: null,
    email: null,
    address: '',
  });
});

test('the SMS code is cleared when the customer changes', async () => {
  await openAtCustomer('AU');
  // Three steps back lead to the vehicle step, where another plate brings another customer. A code
  // sent to the former customer's phone proves nothing about the new one.
  for (let step = 0; step < 3; step++) await goBack();
  enter(plate, 'BKT45R');
  await next();
  await next();
  await chooseToday(/Date of Purchase/);
  await next();
  expect(field(t('verification_code_tip'))).toHaveDisplayValue('');
  expect(shows('Send')).toBe(true);
});

// The plans request is answered with `true` instead of a list of plans, which the page must show
// as waiting for manual review.
test('TW: tyres that are awaiting review aren’t shown as having failed it', async () => {
  await openScreen('TWRegisterSuccess', {
    as: 'retailer',
    params: { registrationId: 1 },
    faults: [answering('tw/warrantly/plans', true)],
  });
  expect(shows(/等待人工審核/)).toBe(true);
  expect(shows(/未通過/)).toBe(false);
});

test('TW: whether a vehicle may get tyres is checked each time the step opens', async () => {
  const { sent, hold } = await openScreen('TWRegistrationTyre', {
    as: 'retailer',
    language: 'en',
    stored: {
      registerStepOne: {
        plateNumber: 'ABC1234',
        plateHead: 'ABC',
        plateEnd: '1234',
        categoryId: 1,
        brandId: 10,
        modelId: 101,
      },
    },
  });
  await next();
  await goBack();
  // The hold is set after the first check has been answered, so only the second one waits. Until
  // it is released, manual input shows the loading text and no Done button, which proves that the
  // first answer isn't reused.
  const release = hold('register/validate/tyre');
  await next();
  expect(sent('register/validate/tyre')).toHaveLength(2);
  await press('Manually Input');
  expect([shows(t('loading')), shows('Done')]).toEqual([true, false]);
  await release();
  expect([shows(t('loading')), shows('Done')]).toEqual([false, true]);
});
