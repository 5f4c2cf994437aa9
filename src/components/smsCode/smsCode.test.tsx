/*
 * Tests the send button, the code input and the countdown together, by rendering the real hook and
 * panel in a small form. Fake timers move the countdown, and simulated service answers stand in
 * for failures and for a reply that contains the code.
 */
import {
  advanceTime,
  answering,
  enter,
  field,
  openComponent,
  press,
  refusing,
  screen,
  shows,
  unreachable,
} from '@/testing';

import { sendLabels } from './sendLabels';
import { SmsCodePanel } from './SmsCodePanel';
import { type SmsFlow, useSmsCode } from './useSmsCode';

/**
 * Rerendering with another `phone` keeps the hook's state, which the tests of a changed number
 * rely on.
 */
const Form = ({ flow, phone = '400000003' }: { flow: SmsFlow; phone?: string }) => {
  const sms = useSmsCode(flow, phone);
  return <SmsCodePanel sms={sms} onSend={sms.send} />;
};

const customer: SmsFlow = {
  labels: sendLabels.usual,
  owner: 'customer',
  rejectedText: 'sign_in.consumer_account_exist',
};

// Faking the timers also fakes `Date`, which the countdown reads. `void` keeps the hook from
// returning a value to Jest.
beforeEach(() => void jest.useFakeTimers());

test('a corrected number can get a code at once, while the previous one still has to wait', async () => {
  const { rerender } = await openComponent(<Form flow={customer} />);
  await press('Send');
  await rerender(<Form flow={customer} phone="400000008" />);
  expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
  // No code was requested for the second number, so the first is still the last one requested and
  // its countdown shows again.
  await rerender(<Form flow={customer} />);
  expect(screen.getByRole('button', { name: 'Send(60s)' })).toBeDisabled();
});

test('changing the number clears the input only if a code was sent to the old number', async () => {
  const code = 'Please enter verification code';
  const { rerender } = await openComponent(<Form flow={customer} phone="plr1" />);
  enter(code, '2468');
  // This code was typed before any request, so it isn't tied to a number and stays.
  await rerender(<Form flow={customer} />);
  expect(field(code).props.value).toBe('2468');

  await press('Send');
  enter(code, '1234');
  await rerender(<Form flow={customer} phone="400000008" />);
  expect(field(code).props.value).toBe('');
});

test('the countdown follows the clock, and then the button can resend', async () => {
  const { sent } = await openComponent(<Form flow={customer} />);
  await press('Send');
  screen.getByText('Send(60s)');
  await advanceTime(1000);
  // The button is disabled during the countdown, so this press must not add a second request.
  await press('Send(59s)');
  expect(sent('sms/send')).toHaveLength(1);

  // Simulates the background, where timers pause but the clock keeps running.
  jest.setSystemTime(Date.now() + 30_000);
  // The clock is now 1 + 30 + 1 = 32 seconds past the start, which leaves 60 - 32 = 28.
  await advanceTime(1000);
  screen.getByText('Send(28s)');
  jest.setSystemTime(Date.now() + 100_000);
  // Far more than 60 seconds have passed, but the countdown stops at 1 for one more tick before it
  // ends.
  await advanceTime(1000);
  screen.getByText('Send(1s)');
  await advanceTime(1000);
  await press('Resend');
  screen.getByText('Send(60s)');
  expect(sent('sms/send')).toHaveLength(2);
});

test.each([
  ['the number is a retailer’s', answering('validate', true), /retailer/i],
  ['the check fails', refusing('validate', 1, 'Too often'), 'Too often'],
  ['the code isn’t sent', refusing('send', 1, 'No credit'), 'No credit'],
  ['there is no network', unreachable('send'), /something wrong/],
])('when %s an error is shown and the user can retry', async (_, fault, message) => {
  await openComponent(<Form flow={customer} />, { faults: [fault] });
  await press('Send');
  expect(shows(message)).toBe(true);
  // A failure cancels the countdown without marking it as finished, so the label is "Send" and not
  // "Resend".
  expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
});

test('the code is four digits, however it is typed or pasted', async () => {
  await openComponent(<Form flow={customer} />);
  const code = 'Please enter verification code';
  enter(code, '1a2b');
  expect(field(code)).toHaveDisplayValue('12');
  // Other characters are dropped before the cut to four, so the spaces don't use up places.
  enter(code, '12 34 56');
  expect(field(code)).toHaveDisplayValue('1234');
});

test('the sent code is shown in test builds only', async () => {
  const faults = [answering('send', '4711')];
  await openComponent(<Form flow={customer} />, { faults });
  await press('Send');
  expect(shows(/4711/)).toBe(false);
  await openComponent(<Form flow={customer} />, {
    faults,
    build: { showVerificationCodePopup: true },
  });
  await press('Send');
  expect(shows(/4711/)).toBe(true);
  await press('Close');
  expect(shows(/4711/)).toBe(false);
});
