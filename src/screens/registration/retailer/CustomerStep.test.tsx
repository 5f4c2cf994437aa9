import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { PromptBox } from '@/components/PromptBox';
import { type Market } from '@/services/marketTable';
import { setBuild } from '@/services/markets';
import { hidePrompt, usePrompt } from '@/services/prompt';
import { setLogin } from '@/services/session';

import { createService } from '../../../../backend/app';
import { fullPhone } from '../../../../backend/vehicles/data';
import { clientOf } from '../../../../backend/testClient';
import { CustomerStep, useCustomerCode } from './CustomerStep';
import { retailerWizards } from './markets';
import { type CustomerRecord, noCustomer } from './retailerRecords';

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

let record: CustomerRecord;
const onDone = jest.fn();

function Page({ market, stored }: { market: Market; stored: CustomerRecord }) {
  const { customer: step, customerStep } = retailerWizards[market];
  const [customer, setCustomer] = useState(stored);
  const sms = useCustomerCode(step, customer.phone);
  const prompt = usePrompt();
  const change = (changes: Partial<CustomerRecord>) => {
    record = { ...record, ...changes };
    setCustomer(record);
  };
  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <NavigationContainer>
        <CustomerStep
          {...{ market, step, customer, sms, onDone }}
          settings={{ postal_code_required: market === 'TH' }}
          frame={{ steps: [customerStep], current: 0, onBack: () => undefined }}
          onChange={change}
          plateNumber="NEW1"
        />
      </NavigationContainer>
      {prompt && <PromptBox prompt={prompt} />}
    </SafeAreaProvider>
  );
}

async function open(market: Market, stored = noCustomer) {
  setBuild({ country: market, apiUrl: `http://${market}.localhost/api/` });
  const service = createService();
  const send = jest.fn((address: string, init?: RequestInit) => service.request(address, init));
  globalThis.fetch = async (address, init) => send(String(address), init);
  const client = clientOf(service, market);
  setLogin((await client.signInAs('retailer')).data);
  record = stored;
  render(<Page {...{ market, stored }} />);
  return { client, sent: () => send.mock.calls.map(([address]) => address).join() };
}

beforeEach(() => onDone.mockClear());
afterEach(() => act(() => hidePrompt()));

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const tick = (name: RegExp) => fireEvent.press(screen.getByRole('checkbox', { name }));
const enter = (field: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(field), text);

const codeField = 'Please enter verification code';

test('the number is proved before the wizard goes on, by the code that the customer got', async () => {
  const { client } = await open('AU');
  enter('Name', 'Kim');
  enter('Mobile', '400 000 008');
  press('Send');
  await screen.findByText('Please check the agreement !');
  tick(/Privacy Policy/);
  press('Send');
  await screen.findByText(/^Send\(\d+s\)$/);

  tick(/electronic communication/);
  enter(codeField, '0');
  press('Continue');
  await screen.findByText('Invalid verification code');
  expect(onDone).not.toHaveBeenCalled();

  enter(codeField, await client.lastCode('400000008'));
  press('Continue');
  await waitFor(() => expect(onDone).toHaveBeenCalled());
  expect(record).toMatchObject({ phone: '400000008', checkStatus: true });
});

test('KR: a customer hears what marketing is good for, and may do without', async () => {
  const { sent } = await open('KR', { ...noCustomer, name: 'Kim', phone: '01000000008' });
  const [terms, privacy, marketing] = screen.getAllByRole('checkbox');
  fireEvent.press(terms);
  fireEvent.press(privacy);
  press('Send');
  press('Go Back');
  expect(marketing).toBeChecked();
  expect(sent()).not.toContain('sms/send');

  fireEvent.press(marketing);
  press('Send');
  fireEvent.press(screen.getAllByRole('button', { name: 'Continue' }).at(-1)!);
  await waitFor(() => expect(sent()).toContain('sms/send'));
  expect(record.consents).toEqual(['communication', 'terms']);
});

test('who comes with the vehicle stays who he is; with another number he is somebody else', async () => {
  const known = {
    ...noCustomer,
    name: 'Ana',
    phone: '400000003',
    customerId: 1,
    customerVehiclesId: 2,
    email: 'ana@example.org',
  };
  await open('AU', { ...known, hasData: true });
  expect(screen.getByLabelText('Name').props.editable).toBe(false);
  expect(screen.getByLabelText('Mobile').props.editable).toBe(false);
  screen.unmount();

  await open('AU', { ...known, phone: '' });
  enter('Mobile', '400000009');
  expect(record).toMatchObject({ customerId: null, customerVehiclesId: null, email: null });
});

test('a customer with as many vehicles as he may have gets no other', async () => {
  await open('JP', { ...noCustomer, name: 'Ito', phone: fullPhone('JP') });
  screen.getAllByRole('checkbox').forEach((box) => fireEvent.press(box));
  press('Continue');
  await screen.findByText('The consumer vehicle quantity limit has been reached');
  expect(onDone).not.toHaveBeenCalled();
});

test('a TH postal code has five digits and brings its city', async () => {
  await open('TH', { ...noCustomer, name: 'Mali', phone: '800000008' });
  enter('Postal Code', '1011');
  enter('Address', 'Main Road 1');
  press('Continue');
  await screen.findByText('Please complete the required items!');
  enter('Postal Code', '10110.5');
  expect(record.postalCode).toBe('10110');
  await waitFor(() => expect(record.city).not.toBe(''));
});
