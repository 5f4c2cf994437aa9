import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { setBuild } from '@/services/markets';
import { usePrompt } from '@/services/prompt';

import { Text } from '../Text';
import { sendLabels } from './sendLabels';
import { SmsCodePanel } from './SmsCodePanel';
import { type SmsFlow, useSmsCode } from './useSmsCode';

const Form = ({ flow, phone = '400000001' }: { flow: SmsFlow; phone?: string }) => {
  const sms = useSmsCode(flow, phone);
  return (
    <>
      <SmsCodePanel sms={sms} onSend={sms.send} />
      <Text testID="prompt">{usePrompt()?.message}</Text>
    </>
  );
};

const customer: SmsFlow = {
  labels: sendLabels.usual,
  owner: 'customer',
  refusal: 'sign_in.consumer_account_exist',
};

/** Answers by the last part of the path. */
function answer(replies: Record<string, object | Error>) {
  const asked: string[] = [];
  globalThis.fetch = jest.fn(async (address) => {
    const name = String(address).split('/').pop()!;
    asked.push(name);
    const reply = replies[name];
    if (reply instanceof Error) throw reply;
    return { json: async () => reply } as Response;
  });
  return asked;
}

const free = { success: true, data: false };
const sent = { success: true, data: '4711' };

const press = (name: string) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));
const wait = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('a corrected number gets a code at once, the former one still has to wait', async () => {
  answer({ validate: free, send: sent });
  render(<Form flow={customer} />);
  await press('Send');
  screen.rerender(<Form flow={customer} phone="400000002" />);
  expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
  screen.rerender(<Form flow={customer} />);
  expect(screen.getByRole('button', { name: 'Send(60s)' })).toBeDisabled();
});

test('the button counts down by the clock and then sends again', async () => {
  const asked = answer({ validate: free, send: sent });
  render(<Form flow={customer} />);
  await press('Send');
  screen.getByText('Send(60s)');
  await wait(1000);
  await press('Send(59s)');
  expect(asked).toEqual(['validate', 'send']);

  // In the background timers rest and the clock goes on.
  jest.setSystemTime(Date.now() + 30_000);
  await wait(1000);
  screen.getByText('Send(28s)');
  jest.setSystemTime(Date.now() + 100_000);
  await wait(1000);
  screen.getByText('Send(1s)');
  await wait(1000);
  await press('Resend');
  screen.getByText('Send(60s)');
  expect(asked).toHaveLength(4);
});

test.each([
  ['the number is a retailer’s', { validate: { success: true, data: true } }, /retailer/i],
  ['the check fails', { validate: { success: false, message: 'Too often' } }, 'Too often'],
  [
    'the code isn’t sent',
    { validate: free, send: { success: false, message: 'No credit' } },
    'No credit',
  ],
  ['there is no network', { validate: free, send: new Error() }, /something wrong/],
])('when %s the user is told and can press again', async (_, replies, words) => {
  answer(replies);
  render(<Form flow={customer} />);
  await press('Send');
  expect(screen.getByTestId('prompt')).toHaveTextContent(words);
  expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
});

test('the code is four digits, however it is typed or pasted', () => {
  render(<Form flow={customer} />);
  const field = screen.getByLabelText('Please enter verification code');
  fireEvent.changeText(field, '1a2b');
  expect(field).toHaveProp('value', '12');
  fireEvent.changeText(field, '12 34 56');
  expect(field).toHaveProp('value', '1234');
});

test('the code itself is shown in builds for testers only', async () => {
  answer({ validate: free, send: sent });
  const { unmount } = render(<Form flow={customer} />);
  await press('Send');
  expect(screen.queryByText(/4711/)).toBeNull();
  unmount();
  setBuild({ showVerificationCodePopup: true });
  render(<Form flow={customer} />);
  await press('Send');
  screen.getByText(/4711/);
  await press('Close');
  expect(screen.queryByText(/4711/)).toBeNull();
});
