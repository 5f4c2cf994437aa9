/*
 * Runs the home screen against a test service and checks where its tiles lead, when its data is
 * refreshed and what can hold a user back. Most tests open it with `openHome`; those that must
 * change the service's records or the session first call `startService` and then `openScreen`. The
 * service's `programme` holds live records, so a test can change them behind the app's back, and
 * `sent` returns the requests made so far. Queries such as `getByRole` throw if nothing matches,
 * so they serve as checks even without `expect`.
 */
import { t } from '@/i18n';
import { type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { type RouteName } from '@/services/routes';
import { login, setLogin } from '@/services/session';
import { getStoreData } from '@/services/storage';
import { aMinute } from '@/services/timeout';
import {
  actAndSettle,
  answering,
  enter,
  goBack,
  leaveAppFor,
  openScreen,
  type Person,
  press,
  screen,
  shows,
  type Start,
  startService,
  topRoute,
  unreachable,
} from '@/testing';

import { registrations } from '../../../backend/registration/registrations';
import { seededUser } from '../../../backend/shared/people';

/**
 * IN has a home route of its own. `start` is spread last, so a test can still override the
 * language.
 */
const openHome = (as: Person, { market = 'AU', ...start }: Start = {}) =>
  openScreen(market === 'IN' ? 'INAccount' : 'Account', {
    as,
    market,
    language: 'en',
    ...start,
  });

const page = () => topRoute()?.name;

/**
 * Leaves the home screen and comes back without unmounting it, which is what triggers a refresh on
 * return.
 */
async function visitAgain() {
  await actAndSettle(() => goTo('MyEmployee'));
  await goBack();
}

/**
 * The two list tiles are matched by their beginning, because a count may follow the name, as in
 * "My Registrations, 5".
 */
const [register, fileCase, myRegistrations, myCases, plt, truck] = [
  'Register a Tyre',
  'File a Case',
  /^My Registrations/,
  /^My Cases/,
  'Register a PLT Tyre',
  'Register a Truck Tyre',
];

test.each<[Market, Person, string | RegExp, RouteName]>([
  ['AU', 'retailer', register, 'AuRegistrationTyre'],
  ['KR', 'employee', register, 'KRRegistrationTyre'],
  ['AU', 'customer', register, 'AUConsumerRegisterTyres'],
  ['KR', 'retailer', fileCase, 'KRMyRegistartions'],
  ['AU', 'customer', fileCase, 'AUConsumerMyRegistartions'],
  ['AU', 'retailer', myCases, 'AUMyCasesRetailer'],
  ['TW', 'retailer', myCases, 'NWRetailerCaseList'],
  ['MY', 'employee', myCases, 'NWRetailerCaseList'],
  ['KR', 'customer', myCases, 'ConsumerMyCases'],
  ['IN', 'retailer', plt, 'INRegisterPLT'],
  ['IN', 'employee', truck, 'INRegisterTT'],
  ['IN', 'customer', plt, 'INConsumerRegisterPLT'],
  ['IN', 'customer', truck, 'INConsumerRegisterTT'],
  ['IN', 'customer', myRegistrations, 'INConsumerMyRegistartions'],
  ['IN', 'customer', myCases, 'INConsumerMyCases'],
  ['IN', 'retailer', myCases, 'INMyCasesRetailer'],
])('%s %s: "%s" leads to %s', async (market, who, name, route) => {
  await openHome(who, { market });
  await press(name);
  expect(page()).toBe(route);
});

test.each<Market>(['AU', 'JP'])(
  '%s: an employee sees the store’s counts, refreshed on each return',
  async (market) => {
    const { programme } = await openHome('employee', { market });
    const all = registrations(programme);
    // The employee works for retailer 21, so the expected count covers the whole store.
    const own = all.filter(({ retailerId }) => retailerId === 21);
    screen.getByRole('button', { name: `My Registrations, ${own.length}` });
    // Simulates a registration from another device, which doesn't invalidate this app's cache.
    all.push({ ...own[0], id: 1, tyres: [] });
    await visitAgain();
    screen.getByRole('button', { name: `My Registrations, ${own.length + 1}` });
  },
);

test('the home refreshes after five minutes in the background, unless another page is in front', async () => {
  jest.useFakeTimers();
  const { sent } = await openHome('retailer');
  const refreshes = () => sent('registration/count').length;
  // Four minutes are too short, so the count request made on opening remains the only one. Five
  // minutes add a second, and with the registration page in front there is no third.
  await leaveAppFor(4 * aMinute);
  expect(refreshes()).toBe(1);
  await leaveAppFor(5 * aMinute);
  expect(refreshes()).toBe(2);
  await press(register);
  await leaveAppFor(5 * aMinute);
  expect(refreshes()).toBe(2);
});

test('a customer sees no counts', async () => {
  await openHome('customer');
  // A string has to match the whole name, so this fails as soon as a count is appended.
  screen.getByRole('button', { name: 'My Registrations' });
});

test('the next user sees none of the previous user’s cached data', async () => {
  const service = await openHome('retailer');
  const counted = () => screen.queryByRole('button', { name: /^My Registrations, \d/ }) !== null;
  expect(counted()).toBe(true);
  await screen.unmountAsync();

  await service.signIn('reader');
  // From here on the requests fail, so a count on the screen could only come from the previous
  // user's cache.
  service.fail(unreachable());
  await openScreen('Account', { service });
  screen.getByRole('button', { name: myRegistrations });
  expect(counted()).toBe(false);
});

const strikes = (strike: number) =>
  answering('strike/config', { active: true, strike, maxStrike: 3 });

// With one strike of three, the message is only a warning and closing it leads on. With three of
// three, closing it leaves the user where they were.
test.each([
  ['a warned retailer reads the warning first', 1, 'AuRegistrationTyre'],
  ['a blocked retailer stays on the home screen', 3, 'Account'],
])('%s', async (_, strike, end) => {
  await openHome('retailer', { faults: [strikes(strike)] });
  await press(register);
  expect(page()).toBe('Account');
  await press(t('common.ok'));
  expect(page()).toBe(end);
});

test.each<[Market, string[]]>([
  ['AU', [register]],
  ['IN', [plt, truck]],
])(
  '%s: employees of a store that has left the programme can’t register tyres',
  async (market, tiles) => {
    const service = await startService({ market, as: 'employee', language: 'en' });
    // Changed before the screen opens, so that the app already loads the store as one that has
    // left. The record belongs to the retailer, although an employee is signed in.
    seededUser(service.programme, 'retailer').retailer!.participateStatus = 1;
    await openScreen(market === 'IN' ? 'INAccount' : 'Account', { service });
    for (const name of tiles) expect(screen.getByRole('button', { name })).toBeDisabled();
    // The list stays reachable; only the registration tiles are disabled.
    await press(myRegistrations);
    expect(page()).toBe(`${market}MyRegistartions`);
  },
);

// In the last row the settings can't be loaded, which must not suppress the upgrade pop-up.
test.each<[string, Start, boolean]>([
  ['allowed', {}, true],
  ['not allowed', { settings: { app_setting: { version_update_popup: false } } }, false],
  ['allowed by default', { faults: [unreachable('app_setting')] }, true],
])(
  'with the upgrade pop-up %s, rewards appear only when it is not open',
  async (_, { settings, faults = [] }, shown) => {
    const latest = { version: '9.1', downloadUrl: '{}', releaseNotes: '["Faster"]' };
    await openHome('winner', {
      settings,
      faults: [...faults, answering('version/latest', latest)],
    });
    expect(shows('Upgrade to version 9.1')).toBe(shown);
    // The gift waits while the pop-up is open. Closing the pop-up has to bring it up without
    // another visit.
    expect(shows('Welcome gift')).toBe(!shown);
    if (shown) await press('Close');
    expect(shows('Welcome gift')).toBe(true);
  },
);

test('the points mall setting is fetched again once it is stale', async () => {
  jest.useFakeTimers();
  const { sent } = await openHome('retailer', {
    settings: { loyalty_setting: { refresh_interval: 5 } },
  });
  await visitAgain();
  expect(sent('loyalty_setting')).toHaveLength(1);
  // Moves the clock by exactly the interval of 5 minutes. The visit before this came earlier than
  // that and reused the fetched setting, hence one request there and two after it.
  jest.setSystemTime(Date.now() + 300_000);
  await visitAgain();
  expect(sent('loyalty_setting')).toHaveLength(2);
});

// The first object is expected for the registration tile and the second for the filing tile. They
// differ in `relatedType`, so one shared expectation wouldn't do.
test.each<[Person, object, object]>([
  ['customer', { customerId: 41 }, { customerId: 41, relatedType: '' }],
  ['employee', { relatedId: 31, relatedType: '' }, { relatedId: 31, relatedType: 'SUBACCOUNT' }],
])('the button presses of a %s are recorded', async (who, registering, listing) => {
  const { sent } = await openHome(who);
  await press(register);
  await goBack();
  await press(fileCase);
  // Other records may be sent as well, and in any order.
  expect(sent('activity/record').map(({ body }) => body)).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ ...registering, detail: 'click register a tyre button' }),
      expect.objectContaining({ ...listing, detail: 'click file a case button' }),
    ]),
  );
});

test('a customer who may not register tyres sees a message', async () => {
  await openHome('customer', { faults: [answering('tyre-registration-disable', true)] });
  await press(register);
  expect(shows(t('homeindex.registration.operation.tip'))).toBe(true);
  expect(page()).toBe('Account');
});

test('a customer without a phone links one, and registers with it', async () => {
  const stored = { customerRegisterStepOne: { plateNumber: 'OLD' } };
  const service = await startService({ as: 'customer', stored });
  const user = seededUser(service.programme, 'customer');
  delete user.customer!.phone;
  // The app gets a copy of the changed user, so that a later change to the service's record can't
  // show up in the session by itself. The token of the current login is kept.
  setLogin({ ...structuredClone(user), token: login()!.token });
  await openScreen('Account', { service });
  await press(register);
  expect(page()).toBe('Account');

  const phone = '411222444';
  // The stray spaces here and in the email must be gone from the saved profile, which is compared
  // further down.
  enter(/^Name/, ' Mia Clarke ');
  enter(/^Email/, 'mia@example.com ');
  enter(/^Mobile/, phone);
  await press(t('confirm'));
  // Confirming without a code must show the message instead of sending the form.
  expect(shows(t('required_items_tip'))).toBe(true);
  await press('Send');
  enter(t('verification_code_tip'), service.lastCode(phone));
  // The service saves the profile but its reply is lost, so the app has to find out for itself
  // that the update worked.
  service.fail({ path: 'update/profile', lose: 'reply' });
  await press(t('confirm'));

  expect(shows(t('link_mobile.title'))).toBe(false);
  expect(user.customer).toMatchObject({ name: 'Mia Clarke', email: 'mia@example.com', phone });
  // The phone has to reach both the running session and the stored account; otherwise the user
  // would be asked again, now or after a restart.
  expect(login()?.customer?.phone).toBe(phone);
  expect(await getStoreData('accountInfo')).toMatchObject({ customer: { phone } });
  await press(register);
  expect(page()).toBe('AUConsumerRegisterTyres');
  // The stored draft with the plate `OLD` must not reappear in the new registration.
  expect(await getStoreData('customerRegisterStepOne')).toBeNull();
});
