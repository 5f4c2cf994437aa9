/*
 * Opens the registration list as different markets and roles, presses through it as a user would,
 * and checks the requests sent, the storage, the texts shown and the route reached. `openScreen`
 * sets up each case with a role, stored values and service settings or faults, and returns helpers
 * for inspecting, holding or failing requests. The plates and tyre ids in the expectations come
 * from the test data behind those requests.
 */
import { hidePrompt } from '@/services/prompt';
import { type RouteName } from '@/services/routes';
import { getStoreData } from '@/services/storage';
import { aMinute } from '@/services/timeout';
import {
  actAndSettle,
  answering,
  enter,
  goBack,
  leaveAppFor,
  openScreen,
  press,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

const language = 'en';
/**
 * The filter as it lies in storage. Its keys also serve as the list of storage keys to read back,
 * which works without a status too, since the key is present even when its value is undefined.
 */
const stored = (plate: string, status?: number) => ({
  myRegistartionsSearchVal: plate,
  myRegistartionsStatus: status,
});
/**
 * Uses `queryAll`, which gives an empty list when there is no button, so absence can be checked
 * without an error.
 */
const fileButtons = () => screen.queryAllByRole('button', { name: 'File a Case' });

/**
 * The title of the screen is the drop-down itself, hence the combobox role for 'My Registrations'.
 */
async function chooseStatus(name: string) {
  await press('My Registrations', 'combobox');
  await press(name, 'radio');
}

test('search and status filter the rows and tyres, and are kept after going back', async () => {
  const { sent } = await openScreen('AUMyRegistartions', { as: 'employee', language });
  // A filter also applies text that wasn't searched yet.
  enter('Vehicle Plate', 'ra 1002');
  await chooseStatus('Active');
  await press('RA1002');
  // Two requests are expected: the unfiltered one on opening, then a single one that carries both
  // the text and the status. A separate request for the text would fail this check.
  expect(sent('registration/vehicles').map(({ body }) => body)).toEqual([
    { retailerId: 21, plateNumber: '', status: null },
    { retailerId: 21, plateNumber: 'ra 1002', status: 1 },
  ]);
  expect(sent('registration/items')[0].body).toEqual({
    retailerId: 21,
    customerVehicleId: 201002,
    status: 1,
  });
  // In this market a tyre's card, and with it the button, appears after its wheel is ticked in the
  // diagram.
  expect(fileButtons()).toEqual([]);
  await press('Front Left', 'checkbox');
  await press('File a Case');
  expect(topRoute()?.name).toBe('ConfirmYourInfo');
  // Storage holds the id of the chosen option, here 2, while the requests above carried that
  // option's `sent` value, 1.
  expect(await Promise.all(Object.keys(stored('')).map(getStoreData))).toEqual(['ra 1002', 2]);

  // Coming back from another screen loads the list again with the same filter, and the row that
  // was open is collapsed.
  await goBack();
  expect(sent('registration/vehicles')).toHaveLength(3);
  expect(sent('registration/vehicles')[2].body).toEqual(sent('registration/vehicles')[1].body);
  screen.getByRole('button', { name: 'RA1002', expanded: false });
});

// The left-over programme must be gone after the hand-over, or it would be read together with the
// newly chosen tyre.
test('starting a filing clears the data of the previous one', async () => {
  const left = { selectProgramId: 3, selectProgramType: '60D' };
  await openScreen('JPMyRegistartions', {
    as: 'retailer',
    language,
    stored: { ...stored('1001'), ...left },
  });
  await press(/1001$/);
  await press('Rear Right', 'checkbox');
  await press('File a Case');
  expect(await Promise.all(Object.keys(left).map(getStoreData))).toEqual([null, null]);
  expect(await getStoreData('detailsInfo')).toMatchObject({ id: 1001004 });
  expect(await getStoreData('rowInfo')).toMatchObject({ plateNumber: '品川500ら1001' });
});

test('a vehicle never shows another vehicle’s tyres after a late response or an error', async () => {
  const { hold, fail } = await openScreen('MYConsumerMyRegistartions', {
    as: 'customer',
    language,
  });
  // The first vehicle's response is held back while the second vehicle is opened and refused.
  // Releasing it afterwards makes it arrive late, when it must neither show its tyres nor replace
  // the error.
  const release = hold('registration/items');
  await press('RAL1001');
  fail(refusing('registration/items', 1, 'Not now.', 1));
  await press('RAL1002');
  await release();
  expect([shows(/^6001001/), shows('Not now.')]).toEqual([false, true]);
  // The retry must load the second vehicle's tyres, not those of the first.
  await press('Try again');
  expect([shows(/^6001001/), shows('6001002001')]).toEqual([false, true]);
});

// Each row gives the route, the role, the texts a card must show and those it must not. The absent
// texts check the market's rules: KR, for instance, puts the DOT behind the serial number and so
// leaves out the week, 1524.
test.each<[RouteName, 'retailer' | 'customer', string[], (string | RegExp)[]]>([
  [
    'MYMyRegistartions',
    'retailer',
    ['6001001001', 'MV1T2055 1524', 'TOURO GT 205/55R16'],
    [/Front/],
  ],
  [
    'INMyRegistartions',
    'retailer',
    ['MV1T2055 1524 Front Left', 'INV-1001 TOURO GT 205/55R16'],
    ['6001001002'],
  ],
  [
    'KRMyRegistartions',
    'retailer',
    ['6001001001 / MV1T2055', 'Mileage at Registration 12000 km'],
    [/1524/],
  ],
  ['JPMyRegistartions', 'retailer', ['延長保証'], []],
  ['JPConsumerMyRegistartions', 'customer', ['パンク補償'], ['延長保証']],
  ['TWMyRegistartions', 'retailer', ['6001001001'], [/MV1T2055/]],
])('%s: a card shows the market’s tyre details', async (route, as, lines, absent) => {
  await openScreen(route, { as, language, stored: stored('1001') });
  await press(/1001$/);
  // These two markets hide the cards until a wheel is ticked.
  if (/^(IN|JP)/.test(route)) await press('Front Left', 'checkbox');
  // Filtering down to the offending lines makes a failure name them, instead of reporting just
  // true or false.
  expect(lines.filter((line) => !shows(line))).toEqual([]);
  expect(absent.filter((line) => shows(line))).toEqual([]);
  expect(shows(/Valid until: 20\d\d\/\d\d\/\d\d/)).toBe(true);
});

test('a retailer who has left the programme sees disabled buttons, but can open drafts', async () => {
  await openScreen('MYMyRegistartions', { as: 'leftRetailer', language });
  await press('RAL3001');
  // The count comes first, since the loop below would also pass with no buttons at all.
  expect(fileButtons()).toHaveLength(4);
  fileButtons().forEach((button) => expect(button).toBeDisabled());
  await press('Saved Registrations');
  expect(topRoute()?.name).toBe('MyRegistrationsDraft');
});

// The icon's accessible name is the title of its dialog, so the buttons are found by the review
// status. No language is passed here, and the texts are expected in Chinese.
test('TW: pressing a review icon explains the review status', async () => {
  await openScreen('TWConsumerMyRegistartions', { as: 'customer', stored: stored('1007') });
  await press('RAL1007');
  expect(screen.getAllByRole('button', { name: '人工審核' })).toHaveLength(2);
  await press('審核未通過');
  expect(shows(/未通過審核/)).toBe(true);
  await press('關閉');
  expect(shows(/未通過審核/)).toBe(false);
});

test('TH: ticked tyres are passed on in ticking order, if their number is within the limits', async () => {
  const { sent } = await openScreen('THMyRegistartions', {
    as: 'retailer',
    language,
    stored: stored('', 1),
    settings: { case_filed: { allow_file_multiple_cases: { enabled: true, min: 2, max: 3 } } },
  });
  // A checkbox's label starts with the product id, so `tick(3)` presses the one beginning with
  // 6001001003.
  const tick = (tyre: number) => press(new RegExp(`^600100100${tyre}`), 'checkbox');
  await press('รล1001');
  expect(sent('multiselect/items')[0].body).toEqual({
    retailerId: 21,
    registrationId: 101001,
    status: 1,
  });
  // One tick is below the minimum of 2. Ticking 1, 2 and 4 as well makes 3, 1, 2, 4, which is
  // above the maximum of 3. Unticking 2 leaves 3, 1, 4, and the ids are passed on in that order
  // rather than in list order.
  await tick(3);
  await press('File a Case');
  expect(shows(/minimum: 2/)).toBe(true);
  await actAndSettle(hidePrompt);
  for (const tyre of [1, 2, 4]) await tick(tyre);
  await press('File Cases');
  expect(shows(/maximum: 3/)).toBe(true);
  await actAndSettle(hidePrompt);
  await tick(2);
  await press('File Cases');
  expect(topRoute()).toMatchObject({
    name: 'RetailerBatchFileCase',
    params: { registrationItemIds: [1001003, 1001001, 1001004] },
  });
});

test('after a call, the tyres are loaded again and stay ticked, even if that fails', async () => {
  jest.useFakeTimers();
  const { fail, sent } = await openScreen('THMyRegistartions', { as: 'retailer', language });
  await press('รล1001');
  await press(/^6001001001/, 'checkbox');
  // Makes the next load of the tyres fail, which is the one triggered by returning to the app.
  fail(unreachable('items', 1));
  await leaveAppFor(5 * aMinute);
  // The second request proves that the reload was tried, so the tick below has outlived a real
  // failure.
  expect(sent('multiselect/items')).toHaveLength(2);
  expect(screen.getByRole('checkbox', { name: /^6001001001/ })).toBeChecked();
});

// The two faults end differently. An answer without settings keeps the user on the list with two
// tyres ticked, while a rejected request lets both through to the filing page.
test.each([
  ['has no settings', answering('case_filed', { settings: null }), 'THConsumerMyRegistartions'],
  ['rejects the request', refusing('case_filed'), 'ConsumerBatchFileCase'],
])('TH: the limits for filing two tyres when the service %s', async (_, fault, page) => {
  await openScreen('THConsumerMyRegistartions', { as: 'customer', language, faults: [fault] });
  await press('รล1001');
  for (const tyre of [/^6001001001/, /^6001001002/]) await press(tyre, 'checkbox');
  // Matches both 'File a Case' and 'File Cases', as the title depends on the limit and the number
  // ticked.
  await press(/^File/);
  expect(topRoute()?.name).toBe(page);
});
