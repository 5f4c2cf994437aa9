/*
 * Runs the profile tab and the screens it opens against a test backend whose records the tests can
 * read and change. Each test opens the tab for a market and role through one helper, then drives
 * it by accessible labels and checks the buttons, the top route, the requests sent or the seeded
 * user. Faults given at opening act from the first request, while those added with fail act on
 * later ones. Tests with fake timers switch them on before the tab opens, so that the screen is
 * already running on the fake clock.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { readToken } from '@/platform/tokenStore';
import { type Market } from '@/services/markets';
import { login, storedLogin } from '@/services/session';
import { anHour } from '@/services/timeout';
import {
  actAndSettle,
  answering,
  goBack,
  leaveAppFor,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  type Start,
  topRoute,
  unreachable,
} from '@/testing';

import { seededUser } from '../../../../backend/shared/people';
import { type Person } from '../../../../backend/shared/users';

const noMall = { loyalty_setting: { points_mall: false } };

/**
 * Spreads start last, so a test can override the English default, as the New Year test does with
 * zh-Hant.
 */
const openTab = (start: Start) =>
  openScreen('ConsumerMyProfile', { language: 'en', also: ['MyProfile'], ...start });

/**
 * Collects the labels in render order, so comparing the result with toEqual checks order and
 * completeness as well as presence. A button without a label would appear as the string
 * 'undefined' and fail the comparison.
 */
const buttons = () =>
  screen.getAllByRole('button').map(({ props }) => String(props.accessibilityLabel));

/**
 * These fragments are joined in the order in which the rows appear on screen. Moving a row in the
 * interface means changing the fragment or the place where it is spread.
 */
const own = ['Change the picture', 'Edit'];
const store = [...own, 'My QR Code, 100100'];
const ways = ['About Marvek Rallo', 'Feedback'];
const last = ['Settings', 'Log Out'];
/**
 * The TW retailer gets a different set of buttons, without the Edit and Log Out rows. The balance
 * is matched by its start only, since more text follows the number in the label.
 */
const points = [
  'Settings',
  expect.stringMatching(/^My Balance, 12480 /),
  'Exclusive Benefits, More',
  'Account Activity',
  'Address Management',
];

// Each row gives the market, the role, extra start options and the full list of expected buttons.
// The two AU retailer rows expect the same list, so a loyalty setting that can't be fetched must
// give the same buttons as one with the points mall switched off.
test.each<[Market, Person, Start, string[]]>([
  [
    'AU',
    'customer',
    { build: { showCoupon: false }, settings: { service_card: { enabled: false } } },
    [...own, 'Vehicle', ...ways, ...last],
  ],
  [
    'KR',
    'customer',
    { settings: { service_card: { enabled: true } } },
    [...own, 'Coupon', 'Vehicle', 'Service Card', ...ways, 'Customer Centre', ...last],
  ],
  ['KR', 'employee', {}, [...store, ...ways, 'Ask us on KakaoTalk', ...last]],
  ['AU', 'retailer', { settings: noMall }, [...store, ...ways, ...last]],
  ['AU', 'retailer', { faults: [unreachable('loyalty_setting')] }, [...store, ...ways, ...last]],
  ['TW', 'retailer', {}, [...points, 'Feedback', expect.stringMatching(/warranty/i)]],
])('%s: the tab shows the right buttons to a %s with %j', async (market, as, start, expected) => {
  await openTab({ market, as, ...start });
  expect(buttons()).toEqual(expected);
});

test('the gear icon on the points screen opens the profile, without repeating its rows', async () => {
  await openTab({ market: 'TW', as: 'retailer' });
  await press('Settings');
  expect(buttons()).toEqual(['Back', ...store, 'About Marvek Rallo', ...last]);
});

test('the points screen that was left open on New Year’s Eve shows the new year and its tyres', async () => {
  // Months count from zero, so this is 31 December 2026 at 18:00 local time. Fifteen hours in the
  // background lead to 09:00 on 1 January 2027, which is enough to change the year in the heading.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 18) });
  const { sent } = await openTab({ market: 'TW', as: 'retailer', language: 'zh-Hant' });
  expect(shows(/^2026 /)).toBe(true);
  await leaveAppFor(15 * anHour);
  expect(shows(/^2027 /)).toBe(true);
  // One request comes from opening the tab and the second from returning to it. A single request
  // would mean that the new year is shown above the old year's figures.
  expect(sent('point/user/info')).toHaveLength(2);
});

test("an employee can show the store's QR code while the service is unreachable", async () => {
  // With the profile request failing, the name, retailer id and store name checked below must come
  // from somewhere other than that response.
  await openTab({ as: 'employee', faults: [unreachable('profile')] });
  expect(shows('Liam Foster')).toBe(true);
  await press(/^My QR Code/);
  expect(topRoute()?.params).toMatchObject({
    userInfo: { retailerId: '100100', storeName: 'Kingston Tyre & Auto' },
  });
});

test('after a day in the background, the edit form opens with the latest profile', async () => {
  jest.useFakeTimers();
  const { programme } = await openTab({ as: 'customer' });
  // Edits the backend's record after the tab has loaded, so the new name can reach the form only
  // through another fetch.
  seededUser(programme, 'customer').customer!.name = 'Olivia Clarke';
  await leaveAppFor(24 * anHour);
  await press('Edit');
  expect(topRoute()?.params).toMatchObject({ userInfo: { name: 'Olivia Clarke' } });
});

test('the edit form opens only once the profile has been fetched', async () => {
  // The service answers with an empty object here, which is a reply without a usable profile
  // rather than a failed request. Edit must stay on the tab, and the name held in the login must
  // survive the empty answer.
  const { recover } = await openTab({ as: 'customer', faults: [answering('/info', {})] });
  await press('Edit');
  expect(topRoute()?.name).toBe('ConsumerMyProfile');
  expect(login()?.customer?.name).toBe('Olivia Bennett');
  // Lifts the fault, so the same press now gets a real profile and opens the form.
  recover();
  await press('Edit');
  expect(topRoute()).toMatchObject({
    name: 'AUConsumerChangeYourInfo',
    params: { userInfo: { name: 'Olivia Bennett' } },
  });
});

test('the edit form opens with the profile as it is by now, however old the page is', async () => {
  const { programme } = await openTab({ as: 'customer' });
  // No time passes and the app is not left, unlike in the test with a day in the background. The
  // press on Edit itself must therefore bring in the new name.
  Object.assign(seededUser(programme, 'customer').customer!, { name: 'Olivia Stone' });
  await press('Edit');
  expect(topRoute()?.params).toMatchObject({ userInfo: { name: 'Olivia Stone' } });
});

test('changes made elsewhere appear on return and are saved in the stored login', async () => {
  const { programme } = await openTab({ market: 'MY', as: 'customer' });
  await press('Settings');
  // The number is stored with its country code and without a plus sign: '6591234567' is expected
  // on screen as '+65 91234567', even though the market is MY.
  const changes = { name: 'Nurul Tan', email: 'tan@example.com', phone: '6591234567' };
  await actAndSettle(() => Object.assign(seededUser(programme, 'customer').customer!, changes));
  await goBack();
  expect(shows('+65 91234567')).toBe(true);
  // Reads the login back from storage, because a correct screen alone would not prove that the
  // changes survive a restart.
  expect((await storedLogin())?.customer).toMatchObject(changes);
});

test.each<Person>(['customer', 'retailer', 'employee'])(
  'changing the avatar of a %s leaves the other profile fields unchanged',
  async (as) => {
    const { programme, fail } = await openTab({ market: 'KR', as, settings: noMall });
    const user = seededUser(programme, as);
    // The first record present wins, with the sub-account ahead of the retailer and the customer.
    // The avatar is expected to change on that record.
    const record = user.retailerSubAccount ?? user.retailer ?? user.customer;
    // Object.assign changes the backend's record and returns that same object. The spread then
    // copies it, so before keeps the old values when the record changes later; without the copy
    // the comparisons would hold whatever happened.
    const before = { ...Object.assign(record!, { expirationType: '03' }) };

    // The first attempt is refused and must leave the record exactly as it was. The second attempt
    // gets through without the fault being lifted.
    fail(refusing('/update', 1, 'Not now.', 1));
    await press(label('changePicture'));
    expect(shows('Not now.')).toBe(true);
    expect(record).toEqual(before);

    await press(label('changePicture'));
    // The later avatar key replaces the one from before, so this field is expected to differ while
    // the others must match their old values.
    expect(record).toMatchObject({ ...before, avatar: expect.stringContaining('/files/') });
  },
);

describe('signing out', () => {
  // Data put on the device before the tab opens, giving sign-out a push token and a language to
  // clear.
  const stored = { expo_token: 'device', local_language: { id: 2, code: 'en' } };

  test('clears the user’s data on the device and ends the session at the service', async () => {
    const { sent, client } = await openTab({ market: 'JP', as: 'customer', stored });
    // Two presses must still lead to a single logout request, which is checked below.
    await pressTwice('Log Out');
    expect(openPages()).toEqual(['Splash']);
    // Checks the login in memory, the token store and AsyncStorage separately, since clearing one
    // does not clear the others.
    expect([login(), await readToken(), await AsyncStorage.getAllKeys()]).toEqual([
      undefined,
      null,
      [],
    ]);
    expect(sent('token/save').map(({ body }) => body.expoPushToken)).toEqual([null]);
    expect(sent('logout')).toHaveLength(1);
    expect(sent('account/1/')).toEqual([]);
    // Sends a request with the client from the old session. The 401 shows that the service has
    // ended the session, not merely that the app has forgotten it.
    expect(await client.get(client.own('language/list'))).toMatchObject({ status: 401 });
  });

  test('ends the session even if the response is lost', async () => {
    // Only the reply is lost, so the request itself still reaches the service. The app must sign
    // out locally without waiting for a confirmation.
    await openTab({ as: 'customer', stored, faults: [{ path: 'logout', lose: 'reply' }] });
    await press('Log Out');
    expect(openPages()).toEqual(['Splash']);
    expect(await storedLogin()).toBeUndefined();
  });

  test('shows an error and restores the push token if it fails', async () => {
    const { sent } = await openTab({ as: 'customer', stored, faults: [unreachable('logout')] });
    await press('Log Out');
    expect(shows(t('timeout'))).toBe(true);
    expect(await storedLogin()).toBeDefined();
    // The order matters: null withdraws the push token before the logout attempt, and 'device'
    // puts it back after the failure, so a user who remains signed in keeps the token registered.
    expect(sent('token/save').map(({ body }) => body.expoPushToken)).toEqual([null, 'device']);
  });
});
