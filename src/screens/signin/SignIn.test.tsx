import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { PromptBox } from '@/components/PromptBox';
import { Text } from '@/components/Text';
import { setLocale, t } from '@/i18n';
import { appleSignInOffered, signInWithApple } from '@/platform/appleSignIn';
import { type Market, marketTable } from '@/services/marketTable';
import { setBuild } from '@/services/markets';
import { rootNavigation } from '@/services/navigation';
import { hidePrompt, usePrompt } from '@/services/prompt';
import { type RouteName, type RouteParams } from '@/services/routes';
import { setLogin } from '@/services/session';
import { getStoreData, storeData } from '@/services/storage';

import { type Role } from './roles';
import SignIn from './SignIn';

jest.mock('@/platform/appleSignIn', () => ({
  appleSignInOffered: jest.fn(),
  signInWithApple: jest.fn(),
}));
jest.mock('@/platform/pushToken', () => ({ getPushToken: async () => 'push-token' }));

const apple = jest.mocked(signInWithApple);

interface Sent {
  path: string;
  body?: Record<string, unknown>;
}

let sent: Sent[];
let replies: Record<string, unknown>;

const fails = { success: false, code: 1013, message: 'The code is incorrect.' };
const language = { id: 2, code: 'en' };

beforeEach(() => {
  sent = [];
  replies = {
    'language/list': { success: true, data: [language] },
    'bind/check': { success: true, data: { ...customerLogin(true), isIdentityBind: false } },
  };
  globalThis.fetch = jest.fn(async (address, init) => {
    const path = String(address).split('/api/')[1];
    const body = typeof init?.body === 'string' ? JSON.parse(init.body) : undefined;
    sent.push({ path, body });
    const known = Object.entries(replies).find(([part]) => path.includes(part));
    const reply = known?.[1] ?? { success: true, data: path.includes('retailer/validate') };
    return { json: async () => reply } as Response;
  });
  jest.mocked(appleSignInOffered).mockReturnValue(true);
  setLogin(undefined);
  hidePrompt();
});

const Stack = createNativeStackNavigator<RouteParams>();
const Page = () => <Text>another page</Text>;
const Prompts = () => {
  const prompt = usePrompt();
  return prompt && <PromptBox prompt={prompt} />;
};

async function open(market: Market, role: Role) {
  setBuild({ country: market });
  await setLocale(marketTable[market].locale);
  const pages: RouteName[] = ['Navigation', 'LinkMobile', `${market}CompleteInfo`];
  render(
    <NavigationContainer ref={rootNavigation}>
      <Stack.Navigator>
        <Stack.Screen name="ConsumerLogin">{() => <SignIn role={role} />}</Stack.Screen>
        {pages.map((name) => (
          <Stack.Screen key={name} name={name} component={Page} />
        ))}
      </Stack.Navigator>
      <Prompts />
    </NavigationContainer>,
  );
  await act(async () => undefined);
}

const press = (name: string) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));
const tick = (place: number) =>
  act(async () => fireEvent.press(screen.getAllByRole('checkbox')[place]));
const type = (place: number, text: string) =>
  act(async () => fireEvent.changeText(screen.root.findAllByType('TextInput')[place], text));
const paths = () => sent.map(({ path }) => path.replace('account/credential/', ''));
const bodyOf = (part: string) => sent.find(({ path }) => path.includes(part))?.body;

const account = { id: 13 };
const customerLogin = (isCompleteProfile: boolean) => ({
  token: 'secret',
  role: 'CUSTOMER',
  account,
  customer: { id: 41, accountId: 13, isCompleteProfile, localLanguage: { id: language.id } },
});
const employeeLogin = {
  token: 'secret',
  role: 'SUBACCOUNT',
  account,
  retailer: { id: 21, accountId: 13, localLanguage: { id: 1 } },
  retailerSubAccount: { id: 31, localLanguage: { id: language.id } },
};

const phones: Record<Market, string> = {
  AU: '400000001',
  IN: '9000000001',
  MY: '120000001',
  JP: '9000000001',
  TW: '900000001',
  KR: '01000000001',
  TH: '800000001',
};

describe.each<[Market, { toSend: number[]; toSignIn: number[]; first: string; counting: string }]>([
  ['AU', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['IN', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['MY', { toSend: [0, 1], toSignIn: [0, 1], first: 'Send', counting: 'Send(60s)' }],
  ['JP', { toSend: [0, 1], toSignIn: [0, 1], first: '送信', counting: '送信(60s)' }],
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
  const pii = market === 'KR' && { readPiiPolicy: false };

  test.each<[Role, string]>([
    ['customer', 'consumer'],
    ['retailer', 'retailer'],
  ])('a %s agrees to what is needed, asks for a code and signs in', async (role, side) => {
    await open(market, role);
    const phone = phones[market];
    await type(0, phone);

    for (const box of toSend) {
      await press(first);
      screen.getByText(t('check_agreement_tip'));
      expect(sent).toEqual([]);
      await tick(box);
    }
    await press(first);
    if (market === 'KR') await press(t('continue'));
    screen.getByText(counting);
    expect(sent).toEqual([
      { path: `account/credential/${side}/validate`, body: { ...app, phone } },
      { path: 'account/sms/send', body: { ...app, phone } },
    ]);

    await type(1, '1234');
    for (const box of toSignIn.filter((needed) => !toSend.includes(needed))) {
      await press(t('sign_in.sign'));
      screen.getByText(t('check_agreement_tip'));
      await tick(box);
    }
    replies[`${side}/login`] = fails;
    await press(t('sign_in.sign'));
    screen.getByText(fails.message);
    const device = { os: 'ios', osVersion: expect.any(String), appVersion: '1.0.0.1' };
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

test('KR: going back to the marketing consent ticks it and sends nothing yet', async () => {
  await open('KR', 'customer');
  await type(0, phones.KR);
  await tick(0);
  await tick(1);
  await press('문자로 인증하기');
  await press(t('goback'));
  expect(sent).toEqual([]);
  await press('문자로 인증하기');
  expect(paths()).toEqual(['consumer/validate', 'account/sms/send']);
  await type(1, '1234');
  await press(t('sign_in.sign'));
  expect(bodyOf('login')).toMatchObject({ readPiiPolicy: true });
});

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
  expect(sent).toEqual([]);
});

test.each([
  ['customer', 'unreadable', 'error_messages.common_error_tip'],
  ['retailer', 'unreadable', 'error_messages.common_error_tip'],
  ['retailer', { ...fails, code: 9003 }, 'sign_in.no_access_tip'],
] as const)('a %s who is answered %j hears what to do', async (role, reply, words) => {
  await open('AU', role);
  await type(0, '400000003');
  await type(1, '1234');
  await tick(0);
  await tick(1);
  replies.login = reply;
  await press('Sign In');
  screen.getByText(t(words));
});

test.each([
  [
    'a customer with a complete profile',
    'customer',
    '400000003',
    customerLogin(true),
    'Navigation',
  ],
  ['a new customer', 'customer', '400000003', customerLogin(false), 'AUCompleteInfo'],
  ['an employee', 'retailer', '400000002', employeeLogin, 'Navigation'],
  ['a dealer account', 'retailer', 'plr100200', employeeLogin, 'LinkMobile'],
] as const)('%s finds the page to begin with', async (_, role, phone, login, page) => {
  await open('AU', role);
  await storeData('draft', { plateNumber: 'of an earlier user' });
  await type(0, phone);
  await type(1, '1234');
  await tick(0);
  await tick(1);
  replies.login = { success: true, data: login };
  await press('Sign In');

  expect(rootNavigation.getCurrentRoute()?.name).toBe(page);
  expect(await getStoreData('draft')).toBeNull();
  expect(await getStoreData('accountInfo')).toMatchObject({ role: login.role, token: '' });
  expect(await getStoreData('local_language')).toEqual(language);
  expect(bodyOf('notification/token/save')).toEqual({
    userId: role === 'customer' ? 41 : 31,
    role: login.role,
    accountId: account.id,
    expoPushToken: 'push-token',
  });
});

describe('with an Apple account', () => {
  const user = { id: 'apple-user', token: 'signed', email: 'a@b.au', name: 'Ann' };

  test('a new identity goes on to link a number, with the consents as they were given', async () => {
    apple.mockResolvedValue(user);
    await open('TH', 'customer');
    await press('ลงชื่อเข้าด้วย Apple');
    screen.getByText(t('check_agreement_tip'));
    await tick(1);
    await press('ลงชื่อเข้าด้วย Apple');
    expect(bodyOf('bind/check')).toMatchObject({
      identity: { identityKey: 'Apple', identityValue: user.id, identityToken: user.token },
      readCommunication: false,
      readPrivacyPolicy: true,
    });
    const { name, params } = rootNavigation.getCurrentRoute()!;
    expect(name).toBe('LinkMobile');
    expect(params).toMatchObject({ type: 'social_signin', userInfo: { userInfoId: user.id } });
  });

  test('an identity with a number is signed in', async () => {
    apple.mockResolvedValue(user);
    replies['bind/check'] = {
      success: true,
      data: { ...customerLogin(true), isIdentityBind: true },
    };
    replies['social/enroll'] = { success: true, data: customerLogin(true) };
    await open('AU', 'customer');
    await tick(0);
    await tick(1);
    await press('Sign in with Apple');
    expect(rootNavigation.getCurrentRoute()?.name).toBe('Navigation');
    expect(await getStoreData('accountInfo')).toMatchObject({ role: 'CUSTOMER' });
  });

  test.each([
    ['refused', 'sign_in.third_party_login_fail'],
    ['unavailable', 'error_messages.apple_signin_unavailable'],
  ] as const)('a request that was %s is told of', async (failure, words) => {
    apple.mockResolvedValue(failure);
    await open('AU', 'customer');
    await tick(0);
    await tick(1);
    await press('Sign in with Apple');
    screen.getByText(t(words));
    expect(sent).toEqual([]);
  });

  test('only customers are offered it, and only where there is one', async () => {
    await open('AU', 'retailer');
    expect(screen.queryByRole('button', { name: 'Sign in with Apple' })).toBeNull();
    screen.unmount();
    jest.mocked(appleSignInOffered).mockReturnValue(false);
    await open('AU', 'customer');
    expect(screen.queryByRole('button', { name: 'Sign in with Apple' })).toBeNull();
  });
});
