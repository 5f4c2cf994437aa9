import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Layout } from '@/shell/Layout';
import { routeTable } from '@/shell/routeTable';
import { type Envelope } from '@/contract/envelope';
import { type LoginRecord, type Role } from '@/contract/session';
import { t } from '@/i18n';
import { type Market, setBuild } from '@/services/markets';
import { rootNavigation } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { type RouteName, type RouteParams } from '@/services/routes';
import { login, setLogin } from '@/services/session';
import { clearStore, getStoreData, storeData } from '@/services/storage';

import Home from './Home';
import INHome from './INHome';
import { HomePopups } from './popups/HomePopups';

jest.mock('./popups/HomePopups', () => ({ HomePopups: jest.fn(() => null) }));
jest.mock('./popups/INHomePopups', () => ({ INHomePopups: () => null }));

const store = { id: 21, accountId: 11, retailerId: '100100', name: 'Store', participateStatus: 3 };
const users: Record<Role, LoginRecord> = {
  RETAILER: {
    token: 'r',
    role: 'RETAILER',
    account: { id: 11 },
    retailer: { ...store, serviceCardEnabled: true },
  },
  SUBACCOUNT: {
    token: 'e',
    role: 'SUBACCOUNT',
    account: { id: 12 },
    retailer: { ...store, serviceCardEnabled: true },
    retailerSubAccount: { id: 31 },
  },
  CUSTOMER: {
    token: 'c',
    role: 'CUSTOMER',
    account: { id: 13 },
    customer: { id: 41, accountId: 13, phone: '400000003' },
  },
};

/** What the service says to requests whose path contains the key; it refuses all others. */
let answers: Record<string, unknown>;
const answer = async (address: string): Promise<Envelope<never>> => {
  const key = Object.keys(answers).find((part) => address.includes(part));
  const data = key === undefined ? null : answers[key];
  if (data instanceof Error) throw data;
  if (data && typeof data === 'object' && 'code' in data) return data as Envelope<never>;
  return { code: key ? 0 : 5, success: Boolean(key), data: data as never, message: 'Refused.' };
};
const get = jest.fn((address: string, _body?: unknown) => answer(address));
const post = get;
globalThis.fetch = async (address, { body } = {}) => {
  const reply = await get(String(address), body && JSON.parse(String(body)));
  return { json: async () => reply } as Response;
};

const Stack = createNativeStackNavigator<RouteParams>();
const Elsewhere = () => null;
const elsewhere = (Object.keys(routeTable) as RouteName[]).filter((name) => name !== 'Account');

async function openHome(role: Role, market: Market = 'AU', qrcode?: string) {
  setBuild({ country: market, showTT: market === 'IN' });
  setLogin(users[role]);
  render(
    <NavigationContainer ref={rootNavigation}>
      <Stack.Navigator>
        <Stack.Screen
          name="Account"
          component={(market === 'IN' ? INHome : Home) as React.ComponentType}
          initialParams={{ qrcode }}
        />
        {elsewhere.map((name) => (
          <Stack.Screen key={name} name={name} component={Elsewhere} />
        ))}
      </Stack.Navigator>
      <Layout />
    </NavigationContainer>,
  );
  await settle();
}

const settle = () => act(async () => void (await new Promise((done) => setTimeout(done, 20))));
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getAllByRole('button', { name })[0]);
  await settle();
};
const front = () => rootNavigation.getCurrentRoute()?.name;

beforeEach(async () => {
  answers = {
    'message/count': 0,
    'banner/list': [],
    'case-and-registration/count': { registrations: 12, cases: 3 },
    'tyre-registration-disable': false,
  };
  get.mockClear();
  post.mockClear();
  queries.clear();
  await clearStore();
});

afterEach(() => act(hidePrompt));
afterAll(() => queries.clear());

const [register, fileCase, myRegistrations, myCases, plt, truck] = [
  'Register a Tyre',
  'File a Case',
  /^My Registrations/,
  /^My Cases/,
  'Register a PLT Tyre',
  'Register a Truck Tyre',
];

test.each<[Market, Role, string | RegExp, RouteName]>([
  ['AU', 'RETAILER', register, 'AuRegistrationTyre'],
  ['KR', 'SUBACCOUNT', register, 'KRRegistrationTyre'],
  ['AU', 'CUSTOMER', register, 'AUConsumerRegisterTyres'],
  ['KR', 'RETAILER', fileCase, 'KRMyRegistartions'],
  ['AU', 'CUSTOMER', fileCase, 'AUConsumerMyRegistartions'],
  ['AU', 'RETAILER', myCases, 'AUMyCasesRetailer'],
  ['TW', 'RETAILER', myCases, 'NWRetailerCaseList'],
  ['MY', 'SUBACCOUNT', myCases, 'NWRetailerCaseList'],
  ['KR', 'CUSTOMER', myCases, 'ConsumerMyCases'],
  ['IN', 'RETAILER', plt, 'INRegisterPLT'],
  ['IN', 'SUBACCOUNT', truck, 'INRegisterTT'],
  ['IN', 'CUSTOMER', plt, 'INConsumerRegisterPLT'],
  ['IN', 'CUSTOMER', truck, 'INConsumerRegisterTT'],
  ['IN', 'CUSTOMER', myRegistrations, 'INConsumerMyRegistartions'],
  ['IN', 'CUSTOMER', myCases, 'INConsumerMyCases'],
  ['IN', 'RETAILER', myCases, 'INMyCasesRetailer'],
])('%s %s: "%s" leads to %s', async (market, role, name, route) => {
  await openHome(role, market);
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
  expect(front()).toBe(route);
});

test('retailers and employees see the counts of the store, customers none', async () => {
  await openHome('SUBACCOUNT');
  expect(screen.getByRole('button', { name: 'My Registrations, 12' })).toBeTruthy();
  screen.unmount();
  await openHome('CUSTOMER');
  expect(screen.getByRole('button', { name: 'My Registrations' })).toBeTruthy();
  screen.unmount();
  await openHome('SUBACCOUNT', 'JP');
  const jpCounts = 'account/12/retailer/jp/case-and-registration/count?retailerId=21';
  expect(get).toHaveBeenCalledWith(expect.stringContaining(jpCounts), undefined);
});

test('a warned retailer reads the warning first; one who is shut out gets no further', async () => {
  answers['strike/config'] = { active: true, strike: 1, maxStrike: 3 };
  await openHome('RETAILER');
  await press(register);
  expect(front()).toBe('Account');
  await press(t('common.ok'));
  expect(front()).toBe('AuRegistrationTyre');
  screen.unmount();

  await clearStore();
  queries.clear();
  answers['strike/config'] = { active: true, strike: 3, maxStrike: 3 };
  await openHome('RETAILER');
  await press(fileCase);
  await press(t('common.ok'));
  expect(front()).toBe('Account');
});

test.each<[Market, string[]]>([
  ['AU', [register]],
  ['IN', [plt, truck]],
])(
  '%s: employees of a store that has left the programme register nothing',
  async (market, ways) => {
    answers['retailer/profile'] = { participateStatus: 1 };
    await openHome('SUBACCOUNT', market);
    for (const way of ways) expect(screen.getByRole('button', { name: way })).toBeDisabled();
    await press(myRegistrations);
    expect(front()).toBe(`${market}MyRegistartions`);
  },
);

test.each<[string, string, unknown, boolean]>([
  ['allowed', '9.1', { settings: '{"version_update_popup":true}' }, true],
  ['not allowed', '9.2', { settings: '{"version_update_popup":false}' }, false],
  ['allowed, as far as anybody knows', '9.3', new Error('offline'), true],
])('an upgrade that is %s, and the rewards after it', async (_, version, setting, shown) => {
  answers.app_setting = setting;
  answers['version/latest'] = { version, downloadUrl: '{}', releaseNotes: '["Faster"]' };
  const rewardRuns = () => jest.mocked(HomePopups).mock.lastCall?.[0].rewardRuns;
  await openHome('CUSTOMER');
  expect(screen.queryAllByText(`Upgrade to version ${version}`)).toHaveLength(shown ? 1 : 0);
  expect(rewardRuns()).toBe(shown ? 0 : 1);
  if (shown) await press('Close');
  expect(rewardRuns()).toBe(1);
});

test('the points mall is asked about again once its setting has grown old', async () => {
  const asked = () => get.mock.calls.filter(([address]) => address.includes('loyalty_setting'));
  const visitAgain = async () => {
    act(() => rootNavigation.navigate('MyEmployee'));
    act(() => rootNavigation.goBack());
    await settle();
  };
  answers.loyalty_setting = { settings: '{"points_mall":false,"refresh_interval":5}' };
  await openHome('RETAILER');
  await visitAgain();
  expect(asked()).toHaveLength(1);
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 300_000);
  await visitAgain();
  later.mockRestore();
  expect(asked()).toHaveLength(2);
});

test.each<[Role, object, object]>([
  ['CUSTOMER', { customerId: 41 }, { customerId: 41, relatedType: '' }],
  ['SUBACCOUNT', { relatedId: 31, relatedType: '' }, { relatedId: 31, relatedType: 'SUBACCOUNT' }],
])('what a %s presses is recorded', async (role, registering, listing) => {
  await openHome(role);
  await press(register);
  act(() => rootNavigation.goBack());
  await press(fileCase);
  const records = post.mock.calls.filter(([address]) => address.includes('activity/record'));
  expect(records.map(([, body]) => body)).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ ...registering, detail: 'click register a tyre button' }),
      expect.objectContaining({ ...listing, detail: 'click file a case button' }),
    ]),
  );
});

test('who may not register is told so, also without a phone', async () => {
  answers['tyre-registration-disable'] = true;
  await openHome('CUSTOMER');
  await press(register);
  expect(screen.getByText(t('homeindex.registration.operation.tip'))).toBeTruthy();
  expect(front()).toBe('Account');
});

describe('a scanned service card', () => {
  const redeems = () => post.mock.calls.filter(([address]) => address.includes('redeem'));
  const card = { customerName: 'Olivia', customerPhone: '4', titleSnapshot: 'Nitrogen refill' };

  test('is redeemed once, in the name of who is signed in', async () => {
    answers.redeem = card;
    await openHome('SUBACCOUNT', 'AU', 'CARD-1');
    expect(redeems()).toEqual([
      [expect.anything(), { qrcode: 'CARD-1', verifiedById: 31, verifiedByType: 2 }],
    ]);
    expect(rootNavigation.getCurrentRoute()).toMatchObject({
      name: 'RetailerVerificationResult',
      params: card,
    });
    act(() => rootNavigation.goBack());
    await settle();
    expect(redeems()).toHaveLength(1);
  });

  test('that is refused leads to the reason', async () => {
    answers.redeem = { code: 603003, success: false, data: null, message: '' };
    await openHome('RETAILER', 'AU', 'CARD-2');
    expect(rootNavigation.getCurrentRoute()).toMatchObject({
      name: 'RetailerVerificationFail',
      params: { code: 603003 },
    });
  });

  test('about which there is no answer is not passed over in silence', async () => {
    answers.redeem = new Error('offline');
    await openHome('RETAILER', 'AU', 'CARD-3');
    expect(screen.getByText(t('error_messages.common_error_tip'))).toBeTruthy();
  });
});

test('a customer without a phone links one, and registers with it', async () => {
  users.CUSTOMER = { ...users.CUSTOMER, customer: { id: 41, accountId: 13 } } as LoginRecord;
  Object.assign(answers, { 'check/code': true, 'update/profile': null });
  await storeData('customerRegisterStepOne', { plateNumber: 'OLD' });
  await openHome('CUSTOMER');
  await press(register);
  expect(front()).toBe('Account');

  const type = (placeholder: string, text: string) =>
    fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
  type(t('name_input_placeholder'), ' Mia Clarke ');
  type(t('email_input_placeholder'), 'mia@example.com');
  type('4XX XXX XXX', '411222444');
  await press(t('confirm'));
  expect(screen.getByText(t('required_items_tip'))).toBeTruthy();
  fireEvent.changeText(screen.getByLabelText(t('verification_code_tip')), '1234');
  await press(t('confirm'));

  expect(login()?.customer?.phone).toBe('411222444');
  expect(await getStoreData('accountInfo')).toMatchObject({ customer: { phone: '411222444' } });
  await press(register);
  expect(front()).toBe('AUConsumerRegisterTyres');
  expect(await getStoreData('customerRegisterStepOne')).toBeNull();
});
