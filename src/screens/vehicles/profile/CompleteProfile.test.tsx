/*
 * Drives the complete-profile screen of each market through its visible fields and checks the
 * requests that reach the test service, the messages shown and the page that ends up open. A test
 * calls `open` to start the service, sign in and show the screen, then `fill` to type and `submit`
 * to press the button. Faults are given to `open`, while `hold` and `fail` must be called before
 * the request they affect is sent. The tables cover single submits per market; the later groups
 * cover repeated presses, slow or lost replies, customers already on file and forms built from a
 * setting.
 */
import { type ProfileFormItem } from '@/contract/settings';
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/markets';
import { hidePrompt, promptIsShown } from '@/services/prompt';
import { setLogin, storedLogin } from '@/services/session';
import {
  actAndSettle,
  answering,
  enter,
  field,
  leave,
  openPages,
  openScreen,
  phones,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  type Start,
  startService,
  unreachable,
} from '@/testing';

import { choose, fillVehicle, leavePlate, type TypedVehicle } from '../testForms';

/** Opens the screen as a customer who has just signed in for the first time. */
async function open(market: Market, start?: Start) {
  // `start` is spread last, so a test can add faults, settings or a signed-in customer and can
  // also override the defaults.
  const service = await startService({ market, language: 'en', ...start });
  // Replaces the last three digits of the market's customer number with 777, so the sign-in
  // doesn't use the number of the customer that `as: 'customer'` stands for.
  const phone = `${phones[market].customer.slice(0, -3)}777`;
  // The login must be stored before the screen opens, because the form reads its initial values
  // from it once, on the first render.
  if (!start?.as) setLogin((await service.client.signIn('consumer', phone)).data);
  return openScreen(`${market}CompleteInfo`, { service, below: ['Splash'] });
}

interface Typed extends TypedVehicle {
  name?: string;
  email?: string;
  postalCode?: string;
  gender?: string;
  birthYear?: string;
  birthDay?: string;
  period?: string;
  invitation?: string;
}

/**
 * Absent and empty values are skipped, so a later call changes just the fields it names. It can't
 * clear a field; a test that needs this calls `enter` with an empty text itself.
 */
async function fill({ name, email, postalCode, gender, birthYear, birthDay, ...rest }: Typed) {
  if (name) enter('Name', name);
  if (email) enter('Email', email);
  if (postalCode) enter('Postal Code', postalCode);
  if (gender) await choose('Gender', gender);
  if (birthYear) await choose('Birth Year', birthYear);
  // The date field is a picker: the first press opens it, the second picks a day by its label. It
  // opens at January 1990, which is why the test's day lies in that month.
  if (birthDay) {
    await press(t('complete_your_info.field.birthday'), 'combobox');
    await press(birthDay);
  }
  if (rest.period) await choose(t('common.name.piiValidPeriod'), rest.period);
  if (rest.invitation) enter(t('invitation.inviteCode.code'), rest.invitation);
  await fillVehicle(rest);
}

/**
 * The button's title depends on the market's form, so either title matches. The anchors keep
 * longer labels that contain one of them from matching.
 */
const button = () => new RegExp(`^(Submit|${t('common.complete_profile_btn')})$`);
const submit = () => press(button());
/**
 * True only if 'Navigation' is the sole open page. With 'Splash' still below it, the joined text
 * would contain both names.
 */
const atHome = () => openPages()?.join() === 'Navigation';
/**
 * Several elements can carry the same label, so one invalid element is enough. The query throws if
 * there is none with that label.
 */
const marked = (name: string) =>
  screen.getAllByLabelText(name).some(({ props }) => props['aria-invalid']);

const ann = { name: ' Ann ', email: 'ann@example.com ' };
const car = { make: 'Brisko', model: 'City' };
const thai = { ...ann, gender: 'หญิง', birthDay: '2 Jan 1990', postalCode: '10160' };
const thisYear = String(new Date().getFullYear());

// Each row gives a market, what is typed and the message that must appear. Some rows break two
// rules to pin down which one is reported: for AU, 'ann' as the email wins over '1' as the postal
// code, and for IN the plate 'AB-1' wins over that same postal code.
test.each<[Market, Typed, TextKey | RegExp]>([
  ['AU', { name: '  ', email: 'ann' }, 'required_items_tip'],
  ['AU', { ...ann, email: 'ann', postalCode: '1' }, 'email_format'],
  ['AU', { ...ann, postalCode: '260' }, /^Enter 4-digit postal code$/],
  ['IN', ann, 'required_items_tip'],
  ['IN', { ...ann, plate: ['AB-1'], postalCode: '1' }, 'plate_number_tip'],
  ['JP', { name: 'Ann' }, 'common.placeholder.email'],
  ['JP', ann, 'required_items_tip'],
  ['KR', { ...ann, plate: ['12A3456'] }, 'plate_number_tip'],
  ['KR', { ...ann, ...car }, 'required_items_tip'],
  ['MY', { ...ann, plate: ['new1'], make: 'Brisko' }, 'select_vehicle_model_tip'],
  ['TW', { name: 'Ann', gender: '女士' }, 'common.placeholder.birth_year'],
  ['TH', { ...thai, postalCode: '1016' }, /^Enter 5-digit postal code$/],
  ['TH', thai, 'license_plate_number_tip'],
  ['TH', { ...thai, plate: ['กข'] }, 'plate_number_tip'],
  ['TH', { ...thai, plate: ['ฉช', '1'], category: 'รถตู้' }, 'select_vehicle_brand_tip'],
])('%s doesn’t submit %j', async (market, typed, text) => {
  const { sent } = await open(market);
  await fill(typed);
  await submit();
  // A string is a text key and is translated. A regular expression is matched as it is, which
  // suits messages with a number filled in, such as the 4 or 5 digits of a postal code.
  expect(shows(typeof text === 'string' ? t(text) : text)).toBe(true);
  expect(sent('complete/profile')).toEqual([]);
});

// Each row gives the typed values, the profile facts expected besides name and email, and the
// vehicle expected, or null if none may be sent. The values are typed in an untidy form on
// purpose: 'dl 1a' must arrive as 'DL1A', full-width '３３０' as '330', and 'friend88 ' as
// 'FRIEND88'.
test.each<[Market, Typed, object, object | null]>([
  ['AU', ann, {}, null],
  [
    'IN',
    { ...ann, postalCode: '110001', plate: ['dl 1a'], category: 'Van' },
    { postalCode: '110001', city: 'New Delhi' },
    { plateNumber: 'DL1A', categoryId: 3, manufacturerId: null },
  ],
  [
    'JP',
    { ...ann, plate: ['品川３３０あ１２３４'], ...car },
    {},
    { plateNumber: '品川330あ1234', categoryId: 1, categoryName: '乗用車', modelName: 'City' },
  ],
  [
    'KR',
    { ...ann, plate: ['55마5555'], ...car, period: '3년', invitation: 'friend88 ' },
    { expirationType: '03', inviteCode: 'FRIEND88' },
    { plateNumber: '55마5555', categoryId: 1, categoryName: '승용차' },
  ],
  ['MY', { ...ann, make: 'Brisko' }, { inviteCode: '' }, null],
  [
    'TW',
    { ...ann, gender: '女士', birthYear: thisYear, postalCode: '11' },
    { gender: 2, birthYear: Number(thisYear), postalCode: '11', inviteCode: '' },
    null,
  ],
  [
    'TH',
    { ...thai, plate: ['ฉช', '55'], category: 'รถตู้', ...car },
    { gender: 2, birthDay: '1990-01-02', postalCode: '10160', inviteCode: '' },
    { plateNumber: 'ฉช55', plateHead: 'ฉช', plateEnd: '55', categoryName: 'รถตู้' },
  ],
])('%s completes the profile with %j', async (market, typed, profile, vehicle) => {
  const { sent } = await open(market);
  await fill(typed);
  // The Korean form has a notice, so its first valid press shows that and sends nothing. The
  // presses below are then the ones that submit.
  if (market === 'KR') {
    await submit();
    expect([shows(t('complete_profile_tip')), sent('complete/profile')]).toEqual([true, []]);
  }
  // Two presses in a row must still produce a single profile request and at most one vehicle, as
  // the comparisons below require.
  await pressTwice(button());
  // Drops the fields about the device and the access keys, so that the rest can be compared
  // exactly and an unexpected profile fact fails the test.
  const profiles = sent('complete/profile').map(
    ({ body: { accessId, accessKey, os, osVersion, appVersion, deviceDetail, ...facts } }) => facts,
  );
  expect(profiles).toEqual([{ name: 'Ann', email: 'ann@example.com', ...profile }]);
  // The lengths of the arrays must agree, so a null vehicle proves that no request was made.
  // Within a body, extra properties are allowed.
  expect(sent('add/vehicle')).toMatchObject(
    vehicle ? [{ body: { imageUrl: 'string', ...vehicle } }] : [],
  );
  expect((await storedLogin())?.customer?.isCompleteProfile).toBe(true);
  expect(atHome()).toBe(true);
});

test('KR: the notice stays readable when the invitation code turns out to be wrong', async () => {
  const { hold } = await open('KR');
  // Held back so that the verdict on the code arrives while the notice is already on screen.
  const release = hold('invite/validate');
  await fill({ ...ann, plate: ['55마5555'], ...car, period: '3년', invitation: 'WRONG' });
  await submit();
  await release();
  expect(shows(t('complete_profile_tip'))).toBe(true);
  // Once the notice is closed, the message about the code must still turn up; it may not be lost
  // behind the notice.
  await actAndSettle(hidePrompt);
  expect(shows(t('invitation.verification.reminder.defalut'))).toBe(true);
});

test("MY: a wrong invitation code is reported once, though the field's own check reports it too", async () => {
  jest.useFakeTimers();
  const { hold } = await open('MY');
  const release = hold('invite/validate');
  await fill({ ...ann, invitation: 'WRONG' });
  await submit();
  await release();
  expect(shows(t('invitation.verification.reminder.defalut'))).toBe(true);
  await actAndSettle(hidePrompt);
  // After one prompt has been closed, a second report of the same code would show up here as
  // another prompt.
  expect(promptIsShown()).toBe(false);
});

test('a rejection without a message still says that it failed', async () => {
  await open('JP', { faults: [refusing('complete/profile', 1, '')] });
  await fill({ ...ann, plate: ['品川330あ1234'], ...car });
  await submit();
  expect([shows(label('failed')), atHome()]).toEqual([true, false]);
});

test('a success response without the customer record completes the profile and stores that', async () => {
  await open('MY', { faults: [answering('complete/profile', null)] });
  await fill(ann);
  await submit();
  expect(atHome()).toBe(true);
  // The reply held no customer, so the stored name can only come from what was typed, trimmed from
  // ' Ann ' to 'Ann'.
  expect((await storedLogin())?.customer).toMatchObject({ name: 'Ann', isCompleteProfile: true });
});

describe('a second press', () => {
  const invited = { ...ann, plate: ['NEW1'], ...car, invitation: 'FRIEND88' };
  const codes = (requests: { body: Record<string, unknown> }[]) =>
    requests.map(({ body }) => body.inviteCode);

  // The vehicle is refused twice. The first press sends the profile with 'FRIEND88', the second
  // sends no profile because nothing in it changed, and the third sends it again for the new name,
  // now with an empty code.
  test('sends the profile again only when it has changed, and without the accepted code', async () => {
    const { sent } = await open('MY', { faults: [refusing('add/vehicle', 12007, 'No.', 2)] });
    await fill(invited);
    await submit();
    expect(marked('Model')).toBe(true);
    await submit();
    await fill({ name: 'Anne' });
    await submit();
    expect(codes(sent('complete/profile'))).toEqual(['FRIEND88', '']);
    expect(atHome()).toBe(true);
  });

  // Here the service handles a request but its reply never arrives. The first press loses the
  // reply for the profile, the second the one for the vehicle, and the third finds the vehicle
  // already there and updates it.
  test('succeeds after both responses were lost, and adds only one vehicle', async () => {
    const faults = ['complete/profile', 'add/vehicle'].map((path) => ({
      path,
      lose: 'reply' as const,
    }));
    const { sent } = await open('MY', { faults });
    await fill(invited);
    await submit();
    await submit();
    // The repeated profile is turned down because its code was already used up by the first press.
    // The message says so and lets the customer continue. The `s` flag lets the pattern span a
    // line break.
    expect(shows(/maximum number of invitations.*earlier attempt/s)).toBe(true);
    await press(t('continue'));
    expect([shows(t('timeout')), atHome()]).toEqual([true, false]);
    await submit();
    expect([sent('add/vehicle').length, sent('update/vehicle').length]).toEqual([1, 1]);
    expect(atHome()).toBe(true);
  });

  test('succeeds after a rejected invitation code is cleared', async () => {
    await open('MY');
    await fill({ ...ann, invitation: 'CROWD88' });
    await submit();
    expect(shows(t('invitation.verification.reminder.exceededLimitError'))).toBe(true);
    // Calls `enter` directly, because `fill` ignores an empty invitation code.
    enter(t('invitation.inviteCode.code'), '');
    await submit();
    expect(atHome()).toBe(true);
  });

  // The category is checked after the profile has been sent, so the first press completes the
  // profile and stops at the vehicle. The second press must not repeat the profile.
  test('AU: sends only the vehicle once its missing category is chosen', async () => {
    const { sent } = await open('AU');
    await fill({ ...ann, plate: ['NEW1'], ...car });
    await submit();
    expect(shows(t('select_vehicle_category_tip'))).toBe(true);
    await fill({ category: 'Van' });
    await submit();
    expect(sent('complete/profile')).toHaveLength(1);
    // The make and model were chosen before the category. After 'Van' is chosen they are gone, so
    // both ids are sent as null.
    expect(sent('add/vehicle')[0].body).toMatchObject({ manufacturerId: null, modelId: null });
  });
});

test('AU: Submit waits for the city of the postal code', async () => {
  const { sent, hold } = await open('AU');
  const release = hold('city/mapping');
  await fill({ ...ann, postalCode: '2604' });
  await submit();
  // The press is already waiting at this point. Only when the look-up answers may the profile go
  // out, with the city it found.
  await release();
  expect(sent('complete/profile')[0].body).toMatchObject({ city: 'Canberra' });
});

describe('the look-up of a plate', () => {
  test('fills in the pickers; they are cleared only when another plate is not found', async () => {
    const { fail } = await open('MY');
    await leavePlate('wxy1234');
    expect(shows('Aldera')).toBe(true);
    await fill(car);
    // Leaves the plate unchanged, so the make chosen by hand must survive instead of being
    // replaced by 'Aldera' again.
    await leavePlate();
    fail(unreachable('car/details', 1));
    // This look-up fails to reach the service, which says nothing about the plate, so the pickers
    // keep their values. Leaving the field again repeats the look-up; the plate is then known not
    // to be found, and the pickers are cleared.
    await leavePlate('NEW1');
    expect(shows('Brisko')).toBe(true);
    await leavePlate();
    expect(shows('Brisko')).toBe(false);
  });

  // Two late answers are tested at once. The one for 'WXY1234' would fill in 'Aldera', though the
  // plate has changed since; the one for 'NEW1' would clear 'Brisko', though it was chosen after
  // the look-up began.
  test('is ignored if the plate or the selection changed meanwhile', async () => {
    const { hold } = await open('MY');
    const release = hold('car/details');
    await leavePlate('WXY1234');
    await leavePlate('NEW1');
    await fill({ make: 'Brisko' });
    await release();
    expect([shows('Aldera'), shows('Brisko')]).toEqual([false, true]);
  });

  test('finishes before the form is submitted', async () => {
    const { hold, sent } = await open('MY');
    const release = hold('car/details');
    // On a phone, pressing the button doesn't blur the plate.
    await fill({ ...ann, plate: ['wxy1234'] });
    await submit();
    await release();
    expect(sent('add/vehicle')[0].body).toMatchObject({ manufacturerName: 'Aldera' });
  });

  test('stops the submit if it has replaced what was chosen', async () => {
    const { hold, sent } = await open('MY');
    await fill({ ...ann, ...car });
    // Set up after the make and model are chosen, so that the answer replaces them while the
    // submit is waiting.
    const release = hold('car/details');
    await leavePlate('WXY1234');
    await submit();
    await release();
    expect([shows('Aldera'), shows(label('detailsChanged'))]).toEqual([true, true]);
    expect(sent('complete/profile')).toEqual([]);
    // The customer has now seen the replaced details, so a second press accepts them.
    await submit();
    expect(atHome()).toBe(true);
  });
});

describe('a customer whom a retailer has registered', () => {
  test('sees their details and first vehicle, which is updated instead of added', async () => {
    const { sent } = await open('JP', { as: 'customer' });
    expect(field('Vehicle Plate Number').props).toMatchObject({
      value: '品川300あ1234',
      editable: false,
    });
    expect(shows('Aldera')).toBe(true);
    await submit();
    expect([sent('update/vehicle/801').length, sent('add/vehicle').length]).toEqual([1, 0]);
  });

  // Without the list, the form doesn't know that the plate is already on file as vehicle 801. The
  // submit must still end in an update of that vehicle.
  test('can submit their own plate even if their vehicle list failed to load', async () => {
    const { sent } = await open('MY', {
      as: 'customer',
      faults: [refusing('/vehicles', 1, '', 1)],
    });
    await leavePlate('WXY1234');
    await submit();
    expect(sent('update/vehicle/801')).toHaveLength(1);
    expect(atHome()).toBe(true);
  });
});

test('KR: the period is optional if there are none to choose; a scanned code isn’t checked', async () => {
  const { sent, camera } = await open('KR', {
    settings: { user_setting: { expiration_type: [] } },
  });
  await fill({ ...ann, ...car });
  camera.willScan('FRIEND88');
  await press('Scan a code');
  // The first press shows the Korean notice and the second one submits. An empty list of periods
  // must stop neither.
  await submit();
  await submit();
  expect(sent('invite/validate')).toEqual([]);
  expect(sent('complete/profile')[0].body.inviteCode).toBe('FRIEND88');
  expect(atHome()).toBe(true);
});

test('KR: periods that have failed to load are still required', async () => {
  // A failed request leaves the list undefined, not empty, and only an empty list makes the period
  // optional.
  const { sent } = await open('KR', { faults: [refusing('user_setting', 500)] });
  await fill({ ...ann, ...car });
  await submit();
  // Pressed twice because the notice alone would hold back the first press even if the form were
  // valid.
  await submit();
  expect(sent('complete/profile')).toEqual([]);
});

// These forms use AU, whose fields come from the `complete_customer_info` setting. A refusal, a
// null, the text 'null' and an empty list all count as a failure to load.
describe('a form from the setting', () => {
  test.each([
    refusing('complete_customer_info', 1, 'Not now.', 1),
    ...[null, 'null', '[]'].map((settings) => answering('complete_customer_info', { settings }, 1)),
  ])('can be filled in but not submitted while the setting fails to load: %#', async (fault) => {
    await open('AU', { faults: [fault] });
    await fill({ ...ann, email: 'ann@' });
    await leave('Email');
    expect([shows(t('email_format')), shows('Submit')]).toEqual([true, false]);
    await press('Try again');
    // The name keeps even its spaces, which shows that the retry left the typed values alone when
    // the real form replaced the fallback.
    expect([field('Name').props.value, shows('Submit')]).toEqual([' Ann ', true]);
  });

  test('doesn’t require hidden fields, and skips the vehicle if the service rejects it', async () => {
    // Everything is mandatory by default here, so a field that isn't rendered would block the
    // submit if its rule were kept. 'shoeSize' has no matching field, and the category isn't
    // shown.
    const part = { name: '', mandatory: true };
    const setting: ProfileFormItem[] = [
      { ...part, type: 'input', i18n: 'shoeSize' },
      {
        ...part,
        type: 'vehicle',
        i18n: 'vehicle',
        items: [
          { ...part, type: 'input', i18n: 'vehiclePlateNumber' },
          { ...part, type: 'selectVehicle', i18n: 'vehicleCategory', show: false },
        ],
      },
    ];
    const settings = answering('complete_customer_info', { settings: JSON.stringify(setting) });
    await open('AU', { faults: [settings, refusing('add/vehicle')] });
    await fill({ plate: ['NEW1'] });
    await submit();
    expect(shows(label('addVehicleLater'))).toBe(true);
    // The profile is already complete, so confirming the prompt leaves the screen without a
    // vehicle.
    await press('OK');
    expect(atHome()).toBe(true);
  });
});
