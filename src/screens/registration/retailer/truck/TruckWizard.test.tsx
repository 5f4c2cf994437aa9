import { NavigationContainer, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Layout } from '@/shell/Layout';
import { type RegisterTruckTyres } from '@/contract/registration';
import { type RegistrationValidation } from '@/contract/settings';
import { t } from '@/i18n';
import { takePhoto } from '@/services/camera';
import { setBuild } from '@/services/markets';
import { rootNavigation } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { type RouteParams } from '@/services/routes';
import { setLogin } from '@/services/session';
import { clearStore, getStoreData } from '@/services/storage';

import { createService } from '../../../../../backend/app';
import { clientOf } from '../../../../../backend/testClient';
import TruckWizard from './TruckWizard';

jest.mock('@/services/camera', () => ({
  ...jest.requireActual('@/services/camera'),
  takePhoto: jest.fn(),
}));

const Stack = createNativeStackNavigator<RouteParams>();
const Success = () => <Text>{useRoute().name}</Text>;

/** What the service was sent to register. */
let sent: RegisterTruckTyres[];
let client: ReturnType<typeof clientOf>;

async function open(rules: RegistrationValidation = {}) {
  const service = createService();
  const local = (path: string, body: object) =>
    service.request(`http://in.localhost/local/${path}`, {
      method: 'POST',
      body: JSON.stringify(body),
    });
  await local('settings', { type: 'registration_validation', changes: rules });
  sent = [];
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('tt/register')) sent.push(JSON.parse(String(init?.body)));
    return service.request(String(address), init);
  };
  setBuild({ country: 'IN', apiUrl: 'http://in.localhost/api/' });
  client = clientOf(service, 'IN');
  setLogin((await client.signInAs('retailer')).data);
  render(
    <NavigationContainer ref={rootNavigation}>
      <Stack.Navigator>
        <Stack.Screen name="INRegisterTT" component={TruckWizard} />
        <Stack.Screen name="RegisterSuccess" component={Success} />
        <Stack.Screen name="MailList" component={Success} />
      </Stack.Navigator>
      <Layout />
    </NavigationContainer>,
  );
  return { fail: (fault: object) => local('faults', fault) };
}

afterEach(async () => {
  hidePrompt();
  queries.clear();
  await clearStore();
});

const enter = (field: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(field), text);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const next = () => press('Continue');
const tyre = (place: number) => `Serial Number Tyre ${place}`;
const phone = '9000000077';

async function passCustomer() {
  enter('Name', 'Asha');
  enter('Mobile', phone);
  screen.getAllByRole('checkbox').forEach((box) => fireEvent.press(box));
  press('Send');
  await waitFor(async () => expect(await client.lastCode(phone)).toMatch(/\d{4}/));
  enter(t('verification_code_tip'), await client.lastCode(phone));
  next();
  await screen.findByLabelText('Number of Tyres');
}

async function passTyres(...serials: string[]) {
  enter('Number of Tyres', String(serials.length));
  serials.forEach((serial, index) => enter(tyre(index + 1), serial));
  next();
  await screen.findByText(/^Date of Purchase/);
}

async function chooseToday() {
  fireEvent.press(screen.getByRole('combobox', { name: /Date of Purchase/ }));
  const today = new Date();
  press(new RegExp(`^${today.getDate()} .* ${today.getFullYear()}$`));
}

test('every tyre goes out with the number that stands in its field', async () => {
  await open();
  await passCustomer();
  next();
  await screen.findByText('Please complete the required items!');

  enter('Number of Tyres', '4');
  enter(tyre(1), '1000000001');
  fireEvent(screen.getByLabelText(tyre(1)), 'blur');
  await screen.findByText('TOURO GT  205/55R16');
  enter(tyre(2), '9000000002');
  enter(tyre(3), '3000000003');
  enter(tyre(4), '4000000004');
  // The first number is another one now, and nothing has asked for it yet.
  enter(tyre(1), '2000000001');
  next();
  await screen.findByText("Serial Number doesn't exist, please double check!");

  enter(tyre(2), '3000000003');
  next();
  await screen.findByText("you can't add same tyre.");

  enter(tyre(2), '1000000002');
  enter('Number of Tyres', '3');
  next();
  await screen.findByText(/^Date of Purchase/);
  await chooseToday();
  enter('Invoice Number', 'INV-7');
  next();
  await screen.findByText('RegisterSuccess');

  const serials = ['2000000001', '1000000002', '3000000003'];
  expect(sent).toHaveLength(1);
  expect(sent[0].registrationItems.map(({ serialNumber }) => serialNumber)).toEqual(serials);
  expect(sent[0].registrationItems.map(({ productId }) => productId)).toEqual(serials);
  expect(sent[0].registrationItems[1]).toMatchObject({
    productPattern: 'TOURO GT',
    productSection: '205',
    internalProductId: 7001,
    ttsProgramTos: [expect.objectContaining({ name: 'Truck Tyre Service' })],
  });
  expect(sent[0]).toMatchObject({ customerName: 'Asha', phone, invoiceNumber: 'INV-7' });
  await waitFor(async () => expect(await getStoreData('registerStepThree')).toBeNull());
});

test('pressing twice registers once, and a refusal leaves everything for another try', async () => {
  const { fail } = await open();
  await passCustomer();
  await passTyres('1000000001');
  await chooseToday();
  enter('Invoice Number', 'INV-7');

  const refusal = { code: 5, success: false, data: null, message: 'Not today.' };
  await fail({ path: 'tt/register', delay: 50, reply: refusal });
  next();
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));
  await screen.findByText('Not today.');
  expect(sent).toHaveLength(1);

  press('Back');
  expect(screen.getByLabelText(tyre(1)).props.value).toBe('1000000001');
  next();
  await screen.findByText(/^Date of Purchase/);
  expect(screen.getByLabelText('Invoice Number').props.value).toBe('INV-7');
  next();
  await screen.findByText('RegisterSuccess');
  expect(sent).toHaveLength(2);
});

test('a notification opened while the tyres are being sent leaves no wizard behind to send them again', async () => {
  const { fail } = await open();
  await passCustomer();
  await passTyres('1000000001');
  await chooseToday();
  enter('Invoice Number', 'INV-7');
  await fail({ path: 'tt/register', delay: 50 });
  next();
  act(() => rootNavigation.navigate('MailList', {}));
  const pages = () => rootNavigation.getRootState()?.routes.map(({ name }) => name);
  await waitFor(() => expect(pages()).toEqual(['RegisterSuccess', 'MailList']));
});

test('where the invoice is photographed, its address goes out with the day', async () => {
  await open({ invoice_number_required: false });
  jest
    .mocked(takePhoto)
    .mockResolvedValue({ localURL: 'file:///a', httpURL: 'https://photos/a.jpg' });
  await passCustomer();
  await passTyres('1000000001');
  await chooseToday();
  next();
  await screen.findByText('Please complete the required items!');
  press(/Take a photo/);
  await screen.findByRole('button', { name: 'Show the photo' });
  next();
  await screen.findByText('RegisterSuccess');
  const today = new Date();
  const day = [today.getFullYear(), today.getMonth() + 1, today.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
  expect(sent[0]).toMatchObject({
    proofOfPurchase: 'https://photos/a.jpg',
    purchaseDate: day,
    invoiceNumber: '',
  });
});
