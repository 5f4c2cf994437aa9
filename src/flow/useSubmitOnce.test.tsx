import { act, renderHook } from '@testing-library/react-native';

import { runTopBackAction } from '@/components/backActions';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { goTo } from '@/services/navigation';
import { RequestError } from '@/services/requestError';
import { actAndSettle, openComponent, press, shows } from '@/testing';

import { lookUpNewEntry } from './lookUp';
import { useSubmitOnce, withFirstMayHaveArrived } from './useSubmitOnce';

const lost = () => Promise.reject(new RequestError('network'));
const refused = (code = 7) =>
  Promise.reject(new RequestError('refused', { code, serverMessage: 'No.' }));
const never = () => new Promise<never>(() => undefined);

async function open() {
  const submitOnce = renderHook(() => useSubmitOnce()).result.current;
  await openComponent(<></>);
  const completed: unknown[] = [];
  const send = (more: Omit<Parameters<typeof submitOnce>[0], 'onDone'>) =>
    submitOnce({ subject: 'tyres', onDone: (reply) => completed.push(reply), ...more });
  return { send, completed };
}

/**
 * A look-up whose reads return these results in turn. The first read is the one before the send.
 */
function reading(...results: (string[] | (() => Promise<never>))[]) {
  return lookUpNewEntry(async () => {
    const result = results.length > 1 ? results.shift() : results[0];
    return typeof result === 'function' ? result() : (result ?? []);
  }, String);
}

const notFound = () => refused(404);
const errorWithWarning = () => withFirstMayHaveArrived('No.');

test.each([
  ['finds it at once', () => reading([], ['new']), 1],
  ['finds it beside an older one', () => reading(['old'], ['old', 'new']), 1],
  ['finds it at the next press', () => reading([], lost, ['new']), 2],
  ['finds it, having seen an empty list since', () => reading(lost, [], ['new']), 2],
])('a look-up that %s ends in success, and nothing is sent again', async (_, make, presses) => {
  const { send, completed } = await open();
  const request = { send: jest.fn(lost), lookUp: make() };
  for (let count = 0; count < presses; count++) await act(() => send(request));
  expect([completed, request.send.mock.calls.length]).toEqual([['new'], 1]);
});

test.each([
  ['finds nothing', () => reading([]), false],
  ['finds only an older entry', () => reading(['old']), false],
  ['doesn’t know what was there before', () => reading(lost, ['old']), true],
  ['gets no response', () => reading([], lost), true],
  ['is refused', () => reading(notFound), true],
  ['doesn’t exist', () => undefined, true],
])('after a look-up that %s, a rejected resend is an error', async (_, make, asks) => {
  const { send, completed } = await open();
  await act(() => send({ send: lost, lookUp: make() }));
  const again = jest.fn(() => refused());
  await act(() => send({ send: again, lookUp: make() }));
  expect(again).toHaveBeenCalledTimes(asks ? 0 : 1);
  if (asks) await press(label('sendAgain'));
  expect(shows(asks ? errorWithWarning() : 'No.')).toBe(true);
  expect([completed, again.mock.calls.length]).toEqual([[], 1]);
});

test('if an earlier send has arrived, different data is sent only after confirmation', async () => {
  const { send, completed } = await open();
  await act(() => send({ send: lost, lookUp: reading([], lost, ['new']) }));
  await act(() => send({ subject: 'other tyres', send: async () => 'second' }));
  expect([shows(label('earlierArrived')), completed]).toEqual([true, []]);
  await press(label('sendAgain'));
  expect(completed).toEqual(['second']);
});

test('Back on the notice that later changes were not saved still ends the flow', async () => {
  const { send, completed } = await open();
  await act(() => send({ entries: 'Kim', send: lost, lookUp: reading([], lost, ['new']) }));
  await act(() => send({ entries: 'Lee', send: lost }));
  expect([shows(label('changesNotSent')), completed]).toEqual([true, []]);
  await actAndSettle(runTopBackAction);
  expect(completed).toEqual(['new']);
});

test('a read that hangs delays the send by only a few seconds', async () => {
  const { send, completed } = await open();
  jest.useFakeTimers();
  act(() => void send({ send: async () => 'sent', lookUp: reading(never) }));
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(completed).toEqual(['sent']);
});

test('a slow send blocks Back, ignores a second press and shows that it is taking longer', async () => {
  const { send } = await open();
  jest.useFakeTimers();
  const request = jest.fn(never);
  act(() => void send({ send: request }));
  await act(async () => void send({ send: request }));
  act(() => jest.advanceTimersByTime(29_000));
  expect(shows(label('takesLonger'))).toBe(false);
  act(() => jest.advanceTimersByTime(1_000));
  jest.useRealTimers();
  expect(shows(label('takesLonger'))).toBe(true);
  expect(runTopBackAction()).toBe(true);
  expect(request).toHaveBeenCalledTimes(1);
});

test('the loading overlay of a page does not cover the next page', async () => {
  await open();
  act(() => void withLoading(never));
  expect(shows(/^Loading/)).toBe(true);
  await actAndSettle(() => goTo('MailList', {}));
  expect(shows(/^Loading/)).toBe(false);
});
