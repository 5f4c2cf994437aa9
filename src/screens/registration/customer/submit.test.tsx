/*
 * Runs the whole wizard against a simulated backend and checks what the app sends, what the
 * backend stores and what the user sees. `openWizard` opens one market and returns an `owner`,
 * which fills in steps, injects faults and exposes the recorded requests. The first test pins down
 * the request fields of each market; the others cover refusals, lost replies, customer details,
 * retailers, disabled registration and invitation codes.
 */
import { fireEvent } from '@testing-library/react-native';

import { t, type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';
import { getStoreData } from '@/services/storage';
import {
  answering,
  enter,
  press,
  pressTwice,
  refusing,
  screen,
  settle,
  shows,
  topRoute,
} from '@/testing';

import { registrations } from '../../../../backend/registration/registrations';
import { confirm, next, openWizard, plates, showsText } from './testOwner';

/**
 * Field names are compared as complete lists, so adding a request field fails the test until it is
 * listed here or in the market's row.
 */
const everywhere =
  'accountId appVersion comments customerId customerName customerVehicleId deviceDetail email operatorId operatorType os osVersion phone plateNumber proofOfPurchase purchaseDate registrationItems retailerId retailerName';
const vehicle = 'categoryId categroyText manufacturerId manufacturerText modelId modelText';
/**
 * Spellings such as `wheelPostion` and `initalMileage` are the keys that are sent, so they have to
 * match exactly.
 */
const ofAnyTyre =
  'wheelPostion productAspect productRim productPattern productSection serialNumberImage articleCode dotWeek origin plantCode';
const serial = 'productId productDot internalProductId';
/**
 * Without the trim, an empty last list would leave a trailing space, and the split would add an
 * empty name.
 */
const names = (...lists: string[]) => lists.join(' ').trim().split(' ').sort();

// prettier-ignore
test.each<[Market, string, string, string, string]>([
  ['AU', 'register', `${vehicle} mileage mileageImage`, `${serial} initalMileage`, 'ConsumerRegisterSuccess'],
  ['IN', 'register', `${vehicle} mileage mileageImage invoiceNumber`, `${serial} initalMileage`, 'ConsumerRegisterSuccess'],
  ['JP', 'jp/register', vehicle, '', 'ConsumerRegisterSuccess'],
  ['KR', 'kr/register', `${vehicle} mileage mileageImage inviteCode`, `${serial} initalMileage mileageImage`, 'KRConsumerRegisterSuccess'],
  ['MY', 'register', 'mileage inviteCode', `${serial} initalMileage`, 'ConsumerRegisterSuccess'],
  ['TH', 'register', `${vehicle} mileage mileageImage inviteCode invoiceNumber plateHead plateEnd`, `${serial} initalMileage`, 'ConsumerRegisterSuccess'],
  ['TW', 'tw/register', `${vehicle} inviteCode`, serial, 'TWConsumerRegisterSuccess'],
])('%s sends the expected fields to customer/%s/tyre, once', async (market, endpoint, own, ofTyre, success) => {
  const owner = await openWizard(market);
  await owner.enterAll();
  await pressTwice('Confirm');

  // Confirm was pressed twice, so a single request proves that the second press sent nothing.
  expect(owner.registrations()).toHaveLength(1);
  const [{ path, body }] = owner.registrations();
  // `/customer/` directly before the endpoint keeps a plain `register` row from matching
  // `customer/kr/register/tyre`.
  expect(path).toMatch(new RegExp(`/customer/${endpoint}/tyre$`));
  expect(Object.keys(body).sort()).toEqual(names(everywhere, own));
  expect(Object.keys(body.registrationItems[1]).sort()).toEqual(names(ofAnyTyre, ofTyre));
  expect(body).toMatchObject({ operatorType: 'CUSTOMER', customerVehicleId: 801, retailerId: 503 });
  // KR sets `plainName` and so sends the retailer's full `name`; the other markets send the result
  // of `shownName`, which lacks this ending.
  expect(body.retailerName.endsWith('Co., Ltd.')).toBe(market === 'KR');

  const [saved] = registrations(owner.programme);
  expect(saved.vehicle).toMatchObject({ plateNumber: plates[market], modelName: 'A1' });
  expect(saved.tyres.map(({ productPattern }) => productPattern)).toEqual(['TOURO GT', 'TOURO GT']);
  expect(topRoute()).toMatchObject({ name: success, params: { registrationId: saved.id } });
  expect(await getStoreData('customerRegisterStepOne')).toBeNull();
  // IN is the one market whose wizard sets `joinsCampaigns`.
  expect(owner.sent('campaign/participate').length > 0).toBe(market === 'IN');
});

// An undefined text means that the market has none for that code, so the service's words must
// appear. Code 5025 shows both cases: JP includes `lateDate`, TH doesn't.
test.each<[Market, [number, TextKey | undefined][]]>([
  [
    'JP',
    [
      [5025, 'my_registartions.unavailable_purchase_date'],
      [40000, undefined],
    ],
  ],
  [
    'KR',
    [
      [5100, 'register_tyre.submit_tip.mileage_photo'],
      [310001, undefined],
    ],
  ],
  [
    'MY',
    [
      [310001, 'invitation.verification.error.title'],
      [12007, 'customer_brand_model_required_tip'],
    ],
  ],
  [
    'TH',
    [
      [5025, undefined],
      [300004, 'invitation.verification.reminder.beInvitedError'],
    ],
  ],
])(
  '%s shows its own messages for known error codes, and keeps the entries for a retry',
  async (market, errorTexts) => {
    const owner = await openWizard(market);
    await owner.enterAll();
    for (const [code, textKey] of errorTexts) {
      // Each refusal has to be used up by one confirm, or the confirm after the loop couldn't
      // succeed.
      owner.fail(refusing('register/tyre', code, 'The service’s words.', 1));
      await confirm();
      expect(shows(textKey ? t(textKey) : 'The service’s words.')).toBe(true);
      // Of the codes tried here, only MY's 310001 has a title of its own.
      expect(showsText('invitation.verification.error.title')).toBe(
        market === 'MY' && code === 310001,
      );
    }
    // Nothing was entered again since the refusals, so success here proves that the entries were
    // kept.
    await confirm();
    expect(topRoute()?.name).toMatch(/Success$/);
  },
);

test.each(['TH', 'KR', 'MY'] as const)(
  '%s: a registration whose response was lost is found, not sent again',
  async (market) => {
    const owner = await openWizard(market);
    await owner.enterAll();
    // The backend stores the registration but the app gets no reply. One recorded request and the
    // stored id in the route show that the app found the registration.
    owner.fail({ path: 'register/tyre', lose: 'reply' });
    await confirm();
    expect(owner.registrations()).toHaveLength(1);
    expect(topRoute()?.params).toEqual({ registrationId: registrations(owner.programme)[0].id });
  },
);

const atSignIn = { name: 'Nurul Aisyah', phone: '120000003' };
const now = { id: 41, name: 'Nurul Lim', phone: '120000009' };

// The last two rows fall back to the sign-in values: once because the profile request is refused,
// once because the reply holds only an id. An incomplete reply must not erase the name or number.
test.each([
  ['as they are now', answering('customer/41/info', now), now],
  ['as they were', refusing('customer/41/info'), atSignIn],
  ['as they were', answering('customer/41/info', { id: 41 }), atSignIn],
])('the customer’s name and number are sent %s', async (_, profile, { name, phone }) => {
  const owner = await openWizard('MY', { faults: [profile] });
  await owner.enterAll();
  await confirm();
  expect(owner.registrations()[0].body).toMatchObject({ customerName: name, phone });
});

test('after an unknown dealer code, the previous retailer stays selected and is sent', async () => {
  const owner = await openWizard('JP');
  await owner.enterTyres();
  await next();
  await owner.enterPurchase();
  await next();
  // No retailer is selected yet, so `registrationOf` returns its first error and nothing is sent.
  await confirm();
  expect(showsText('consumer_register_tyre.select_retailer_tip')).toBe(true);

  // The first code selects retailer 501. The unknown 999 must leave that selection alone.
  await owner.scanRetailer('200001');
  await owner.scanRetailer('999');
  // Going back and returning checks that the selection outlasts a change of step.
  await press('Back');
  await next();
  await confirm();
  expect(owner.registrations().map(({ body }) => body.retailerId)).toEqual([501]);
});

test('IN: while registration is disabled, Confirm shows a notice and a draft can still be saved', async () => {
  // The wizard for IN sets `mayBeDisabled`, so the notice is tested there.
  const owner = await openWizard('IN', { faults: [answering('registration-disable', true)] });
  await owner.enterTyres();
  await next();
  await owner.enterPurchase();
  await next();
  await confirm();
  expect(showsText('homeindex.registration.operation.tip')).toBe(true);
  await press('Save as draft');
  expect(await owner.savedDrafts()).toHaveLength(1);
  expect(owner.registrations()).toEqual([]);
});

// Each row leaves the step while the code has just been typed, so none can count on an earlier
// blur having handled it.
test.each([
  ['continues', next],
  ['goes back', () => press('Back')],
  ['saves a draft', () => press('Save as draft')],
])(
  'an invitation code typed last is normalised and checked once when the user %s',
  async (_, leaveStep) => {
    const owner = await openWizard('MY', { as: 'fleetCustomer' });
    await owner.chooseVehicle(/2001$/);
    enter('Mileage', '500');
    await owner.addTyre(1);
    await next();
    await owner.enterPurchase();
    // Lower case and a trailing space are deliberate: 'friend88 ' must be sent and saved as
    // 'FRIEND88'.
    enter(t('invitation.inviteCode.code'), 'friend88 ');
    await leaveStep();
    // On a phone the blur event fires later, and only if the field is still mounted.
    const field = screen.queryByDisplayValue('FRIEND88', { includeHiddenElements: true });
    // If the field is gone there is no blur to fire. A draft is saved instead, which gives the
    // last check something to inspect.
    if (field) fireEvent(field, 'blur');
    else await press('Save as draft');
    await settle();
    // Comparing the whole list also fails on a second check, for example one triggered by the late
    // blur.
    expect(owner.sent('invite/validate').map(({ body }) => body.inviteCode)).toEqual(['FRIEND88']);
    expect(JSON.stringify(owner.drafts())).toContain('FRIEND88');
  },
);

test('MY: the service accepts an invitation code for two tyres, but not for one', async () => {
  const owner = await openWizard('MY', { as: 'fleetCustomer' });
  await owner.chooseVehicle(/2001$/);
  enter('Mileage', '500');
  // A single tyre makes the backend refuse the code on the first confirm.
  await owner.addTyre(1);
  await next();
  await owner.enterPurchase();
  enter(t('invitation.inviteCode.code'), 'FRIEND88');
  await next();
  await owner.scanRetailer();
  await confirm();
  expect(showsText('invitation.verification.error.notQualifiedError')).toBe(true);

  // Two steps back lead from the retailer through the purchase to the tyres.
  await press('Back');
  await press('Back');
  await owner.addTyre(2);
  await next();
  await next();
  await confirm();
  // The code wasn't typed again, so it must have survived the refusal and the way back.
  expect(registrations(owner.programme)[0].inviteCode).toBe('FRIEND88');
});
