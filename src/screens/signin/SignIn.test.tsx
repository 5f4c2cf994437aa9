/*
 * Runs the sign-in screens against a test service and checks what a user sees, which requests go
 * out, what is stored and which route is on top. Apple sign-in, the push token and the tracking
 * prompt are mocked, as they depend on the device. Each test opens a screen first, which sets the
 * shared `service`, and the helpers for recorded requests read from it. Inputs and checkboxes are
 * addressed by position: input 0 is the phone number and input 1 the code or password.
 */
import { fireEvent } from '@testing-library/react-native';
import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { Platform } from 'react-native';

import { enrolWithPhone } from '@/api/signin';
import { runTopBackAction } from '@/components/backActions';
import { t } from '@/i18n';
import { appleSignInOffered, signInWithApple } from '@/platform/appleSignIn';
import { type Market } from '@/services/marketTable';
import { login } from '@/services/session';
import { getStoreData, storeData } from '@/services/storage';
import {
  actAndSettle,
  advanceTime,
  goBack,
  openScreen,
  phones,
  press,
  refusing,
  screen,
  type Service,
  topRoute,
} from '@/testing';

import { seededUser } from '../../../backend/shared/people';
import { bind, userOfIdentity } from '../../../backend/signin/identities';
import { type Role } from './roles';

// Both functions return undefined until a test or `beforeEach` gives them a result.
jest.mock('@/platform/appleSignIn', () => ({
  appleSignInOffered: jest.fn(),
  signInWithApple: jest.fn(),
}));
// The fixed token reappears in the test of the landing screens, which expects it in the request
// that saves the token.
jest.mock('@/platform/pushToken', () => ({ getPushToken: async () => 'push-token' }));
jest.mock('expo-tracking-transparency', () => ({ requestTrackingPermissionsAsync: jest.fn() }));

const apple = jest.mocked(signInWithApple);

/**
 * Replaced whenever a screen is opened, so `sent`, `paths` and `bodyOf` work only after that.
 */
let service: Service;

// Set again before each test, because the last test switches the offer off.
beforeEach(() => jest.mocked(appleSignInOffered).mockReturnValue(true));

async function open(market: Market, role: Role) {
  service = await openScreen(role === 'customer' ? 'ConsumerLogin' : 'RetailerLogin', { market });
}

/**
 * `place` counts the checkboxes in the order in which they are rendered. Pressing a box that is
 * already ticked would untick it.
 */
const tick = (place: number) =>
  actAndSettle(() => fireEvent.press(screen.getAllByRole('checkbox')[place]));
const type = (place: number, text: string) =>
  actAndSettle(() => fireEvent.changeText(screen.root.findAllByType('TextInput')[place], text));
/**
 * Leaves out the headers and other details, so that `toEqual` can compare complete lists of
 * requests.
 */
const sent = () => service.sent().map(({ path, body }) => ({ path, body }));
/**
 * Shortens 'account/credential/consumer/validate' to 'consumer/validate'. Other paths, such as
 * 'account/sms/send', stay whole.
 */
const paths = () => sent().map(({ path }) => path.replace('account/credential/', ''));
/**
 * Takes the first request that matches, and gives undefined if there is none.
 */
const bodyOf = (part: string) => service.sent(part)[0]?.body;

test.each([
  ['ios', 'customer', 1],
  ['ios', 'retailer', 1],
  ['android', 'customer', 0],
] as const)('on %s the sign-in of a %s shows %i tracking prompts', async (os, role, prompts) => {
  const system = jest.replaceProperty(Platform, 'OS', os);
  // Clears the calls counted in earlier rows, which would otherwise add to this row's number.
  const request = jest.mocked(requestTrackingPermissionsAsync).mockClear();
  request.mockRejectedValueOnce(new Error('A failure must not reach the screen.'));
  // Must come before the screen is opened, so that the delay before the prompt runs on the fake
  // clock. The prompt is expected within 500 ms but not at once.
  jest.useFakeTimers();
  await open('KR', role);
  expect(request).not.toHaveBeenCalled();
  await advanceTime(500);
  expect(request).toHaveBeenCalledTimes(prompts);
  system.restore();
});

// `toSend` lists the boxes needed before a code is requested, `toSignIn` those needed before
// signing in. `first` is the label of the send button, and `counting` is its label once the code
// is on its way. In TH no box is needed for the code and only box 1 for signing in, so box 0 stays
// unticked there.
describe.each<[Market, { toSend: number[]; toSignIn: number[]; first: string; counting: string }]>([
  ['AU', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['IN', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['MY', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['JP', { toSend: [0, 1], toSignIn: [0, 1], first: 'コード送信', counting: 'コード送信(60s)' }],
  ['TW', { toSend: [0, 1], toSignIn: [0, 1], first: '發送', counting: '發送 (60秒)' }],
  [
    'KR',
    {
      toSend: [0, 1],
      toSignIn: [0, 1],
      first: '문자로 인증하기',
      counting: '문자로 인증하기 (60초)',
    },
  ],
  ['TH', { toSend: [], toSignIn: [1], first: 'รับรหัส OTP', counting: 'รับรหัส OTP (60วินาที)' }],
])('%s', (market, { toSend, toSignIn, first, counting }) => {
  const app = { accessId: 'local', accessKey: 'local' };
  // Outside KR this is false, and spreading false adds no property to the expected body.
  const pii = market === 'KR' && { readPiiPolicy: false };

  test.each<[Role, string]>([
    ['customer', 'consumer'],
    ['retailer', 'retailer'],
  ])('a %s gives the required consents, requests a code and signs in', async (role, side) => {
    await open(market, role);
    const phone = phones[market][role];
    await type(0, phone);

    // Presses the button before each tick to show that every single box is required. With [0, 1],
    // the first two presses only bring up the tip, and the third, after the loop, sends the
    // requests.
    for (const box of toSend) {
      await press(first);
      screen.getByText(t('check_agreement_tip'));
      expect(sent()).toEqual([]);
      await tick(box);
    }
    await press(first);
    // KR asks once more about the marketing consent. Continuing without it leads to the
    // `readPiiPolicy: false` expected below.
    if (market === 'KR') await press(t('continue'));
    screen.getByText(counting);
    // Comparing the whole list also fixes the order, with validation before the SMS, and rules out
    // further requests.
    expect(sent()).toEqual([
      { path: `account/credential/${side}/validate`, body: { ...app, phone } },
      { path: 'account/sms/send', body: { ...app, phone } },
    ]);

    await type(1, '1234');
    // Skips the boxes ticked in the first loop, since pressing them again would untick them. Only
    // TH has one left, box 1.
    for (const box of toSignIn.filter((needed) => !toSend.includes(needed))) {
      await press(t('sign_in.sign'));
      screen.getByText(t('check_agreement_tip'));
      await tick(box);
    }
    // The login is refused on purpose. The screen then stays open, and the last two lines can
    // check that the number and code are still filled in.
    service.fail(refusing(`${side}/login`, 1013, 'The code is incorrect.'));
    await press(t('sign_in.sign'));
    screen.getByText('The code is incorrect.');
    const device = { os: 'ios', osVersion: expect.any(String), appVersion: '1.0.0.1' };
    // Only a retailer's request carries the device details. `toEqual` would fail if a customer's
    // contained them.
    expect(bodyOf('login')).toEqual({
      ...app,
      code: '1234',
      phone,
      ...pii,
      ...(role === 'retailer' && { ...device, deviceDetail: expect.any(String) }),
    });
    screen.getByDisplayValue(phone);
    screen.getByDisplayValue('1234');
  });
});

// Boxes 0 and 1 are enough to reach the prompt, which appears as long as the marketing consent is
// missing.
test('KR: going back to the marketing consent ticks it and sends nothing yet', async () => {
  await open('KR', 'customer');
  await type(0, phones.KR.customer);
  await tick(0);
  await tick(1);
  await press('문자로 인증하기');
  // The system back action only closes the prompt.
  await actAndSettle(runTopBackAction);
  expect([sent(), screen.queryByText(t('goback'))]).toEqual([[], null]);
  await press('문자로 인증하기');
  // This ticks the missing consent, so the next press sends the requests without another prompt,
  // and the login reports `readPiiPolicy: true`.
  await press(t('goback'));
  expect(sent()).toEqual([]);
  await press('문자로 인증하기');
  expect(paths()).toEqual(['consumer/validate', 'account/sms/send']);
  await type(1, '1234');
  await press(t('sign_in.sign'));
  expect(bodyOf('login')).toMatchObject({ readPiiPolicy: true });
});

// Both boxes are ticked, so the phone number is the only thing that can stop the request.
// 'plr100200' is a valid account for signing in, as later tests show, but no SMS can be sent to
// it.
test.each([
  ['phone_input_tip', ''],
  ['number_format_tip', 'plr100200'],
] as const)('no code is sent: %s', async (tip, phone) => {
  await open('AU', 'retailer');
  await type(0, phone);
  await tick(0);
  await tick(1);
  await press('Send');
  screen.getByText(t(tip));
  expect(sent()).toEqual([]);
});

// The first two rows get an answer that can't be read and expect the general message. The third is
// refused with code 9003, which has a text of its own.
test.each([
  ['customer', { path: 'login', text: 'unreadable' }, 'error_messages.common_error_tip'],
  ['retailer', { path: 'login', text: 'unreadable' }, 'error_messages.common_error_tip'],
  ['retailer', refusing('login', 9003), 'sign_in.no_access_tip'],
] as const)(
  'a %s who gets the response %j sees a helpful message',
  async (role, fault, textKey) => {
    await open('AU', role);
    await type(0, '400000003');
    await type(1, '1234');
    await tick(0);
    await tick(1);
    service.fail(fault);
    await press('Sign In');
    screen.getByText(t(textKey));
  },
);

// The ids are those expected in the request that saves the push token. For the new customer the
// object is empty, so only the role and the token are compared.
test.each([
  [
    'a customer with a complete profile',
    'CUSTOMER',
    '400000003',
    'Navigation',
    { userId: 41, accountId: 13 },
  ],
  ['a new customer', 'CUSTOMER', '400000077', 'AUCompleteInfo', {}],
  ['an employee', 'SUBACCOUNT', '400000002', 'Navigation', { userId: 31, accountId: 12 }],
  ['a dealer account', 'RETAILER', 'plr100200', 'LinkMobile', { userId: 22, accountId: 14 }],
] as const)('%s lands on the right screen after sign-in', async (_, role, phone, page, ids) => {
  await open('AU', role === 'CUSTOMER' ? 'customer' : 'retailer');
  // Stored before signing in, to show that the sign-in removes what an earlier user left behind.
  await storeData('draft', { plateNumber: 'of an earlier user' });
  await type(0, phone);
  await type(1, await service.client.codeFor(phone));
  await tick(0);
  await tick(1);
  await press('Sign In');

  expect(topRoute()?.name).toBe(page);
  expect(await getStoreData('draft')).toBeNull();
  expect(await getStoreData('accountInfo')).toMatchObject({ role, token: '' });
  expect(bodyOf('notification/token/save')).toMatchObject({
    ...ids,
    role,
    expoPushToken: 'push-token',
  });
});

// The sign-in choice is the only screen at the start. Going back from `LinkMobile` must lead there
// and not to the sign-in form in between.
test('a retailer who goes back without linking a number finds the sign-in choice again', async () => {
  service = await openScreen('Splash', { market: 'AU', below: [], also: ['RetailerLogin'] });
  await press('Retailer');
  await type(0, 'plr100200');
  await type(1, '2468');
  await tick(0);
  await tick(1);
  await press('Sign In');
  expect(topRoute()?.name).toBe('LinkMobile');
  await goBack();
  screen.getByRole('button', { name: 'Retailer' });
});

test('a late answer to an earlier sign-in doesn’t replace a newer one', async () => {
  service = await openScreen('Splash', {
    market: 'AU',
    below: [],
    also: ['ConsumerLogin', 'RetailerLogin'],
  });
  async function signIn(side: 'consumer' | 'retailer', phone: string) {
    await press(t(`splash.${side}`));
    await type(0, phone);
    await type(1, await service.client.codeFor(phone));
    await tick(0);
    await tick(1);
    await press('Sign In');
  }
  // Holds back the answer to the customer's login until `answer` is called. By then the retailer
  // has signed in, so the older answer arrives last.
  const answer = service.hold('consumer/login');
  await signIn('consumer', phones.AU.customer);
  await goBack();
  await signIn('retailer', phones.AU.retailer);
  // The key identifies this one instance of the screen. Comparing names would miss its replacement
  // by another screen of the same name.
  const home = topRoute()?.key;
  await answer();
  expect([topRoute()?.key, login()?.role]).toEqual([home, 'RETAILER']);
});

test('a dealer account’s password is not shown, an SMS code is', async () => {
  await open('AU', 'retailer');
  // Matches texts of exactly one digit or bullet, which are the boxes of the code input, and
  // returns their characters in order.
  const boxes = () => screen.queryAllByText(/^[\d•]$/).map(({ children }) => children[0]);
  await type(0, '400000001');
  await type(1, '246');
  expect(boxes()).toEqual(['2', '4', '6']);
  // Only the account differs from the first half. The same three digits are now masked, because
  // this account signs in with a password.
  await type(0, 'plr100200');
  await type(1, '246');
  expect(boxes()).toEqual(['•', '•', '•']);
});

test('an employee gets their own language, not the retailer’s', async () => {
  await open('TH', 'retailer');
  // Changed before the sign-in, so that finding id 2 in the storage afterwards shows that the
  // language came from the employee's own record.
  seededUser(service.programme, 'employee').retailerSubAccount!.localLanguage = { id: 2 };
  await type(0, phones.TH.employee);
  await type(1, await service.client.codeFor(phones.TH.employee));
  await tick(1);
  await press(t('sign_in.sign'));
  expect(await getStoreData('local_language')).toMatchObject({ id: 2 });
});

describe('with an Apple account', () => {
  const user = { id: 'apple-user', token: 'signed', email: 'a@b.au', name: 'Ann' };

  // Covers both steps: the check that finds no number for the identity, and the enrolment that
  // then adds one.
  test('a new identity goes on to link a number, with the consents as they were given', async () => {
    apple.mockResolvedValue(user);
    await open('TH', 'customer');
    await press('ลงชื่อเข้าด้วย Apple');
    screen.getByText(t('check_agreement_tip'));
    // Only box 1 is ticked, so the request must report the privacy consent as given and the
    // communication consent as refused.
    await tick(1);
    await press('ลงชื่อเข้าด้วย Apple');
    expect(bodyOf('bind/check')).toMatchObject({
      identity: { identityKey: 'Apple', identityValue: user.id, identityToken: user.token },
      readCommunication: false,
      readPrivacyPolicy: true,
    });
    const { name, params } = topRoute()!;
    expect(name).toBe('LinkMobile');
    expect(params).toMatchObject({ type: 'social_signin', userInfo: { userInfoId: user.id } });

    // The check has already created an account for the identity. The enrolment must name that
    // account in both its body and its headers.
    const identity = { identityKey: 'Apple', identityValue: user.id };
    const { account } = userOfIdentity(service.programme, identity);
    const person = { name: 'Ann', email: 'a@b.au', phone: '812345678' };
    const code = await service.client.codeFor(person.phone);
    await enrolWithPhone(
      identity,
      { readCommunication: false, readPrivacyPolicy: true },
      { ...person, code },
    );
    expect(service.sent('enroll')[0]).toMatchObject({
      body: { accountId: account.id },
      headers: { accountid: String(account.id) },
    });
  });

  test('an identity with a number is signed in', async () => {
    apple.mockResolvedValue(user);
    await open('AU', 'customer');
    const owner = seededUser(service.programme, 'customer');
    // Narrows the type to a customer for `bind`, and stops the test early if the seeded user is of
    // another kind.
    if (owner.role !== 'CUSTOMER') throw new Error('Only customers have identities.');
    // Has to happen before the button is pressed, as the link between identity and customer
    // decides whether the sign-in completes or asks for a number.
    bind(service.programme, { identityKey: 'Apple', identityValue: user.id }, owner);
    await tick(0);
    await tick(1);
    await press('Sign in with Apple');
    expect(topRoute()?.name).toBe('Navigation');
    expect(await getStoreData('accountInfo')).toMatchObject({ role: 'CUSTOMER' });
  });

  test.each([
    ['refused', 'sign_in.third_party_login_fail'],
    ['unavailable', 'error_messages.apple_signin_unavailable'],
  ] as const)('an Apple sign-in that is %s shows an error', async (error, textKey) => {
    // A failure arrives as a resolved text in place of the user, not as a rejection. Each of the
    // two texts has its own message, and nothing is sent to the service.
    apple.mockResolvedValue(error);
    await open('AU', 'customer');
    await tick(0);
    await tick(1);
    await press('Sign in with Apple');
    screen.getByText(t(textKey));
    expect(sent()).toEqual([]);
  });

  test('the button is shown only to customers, and only on devices that support it', async () => {
    // Apple sign-in is still offered by the device at this point, so it is the role alone that
    // hides the button. The second half then keeps the role allowed and withdraws the offer.
    await open('AU', 'retailer');
    expect(screen.queryByRole('button', { name: 'Sign in with Apple' })).toBeNull();
    jest.mocked(appleSignInOffered).mockReturnValue(false);
    await open('AU', 'customer');
    expect(screen.queryByRole('button', { name: 'Sign in with Apple' })).toBeNull();
  });
});
