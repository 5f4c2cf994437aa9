/*
 * Drives the hook with sends that are lost, refused or left open, and checks which of them reach
 * `onDone` or `onRefused`. The hook is rendered beside an empty page, on which prompts and the
 * overlay appear. Sends from one `open` share the memory of unanswered subjects, so their order
 * decides the outcome.
 */
import { act, renderHook } from '@testing-library/react-native';

import { backInFront } from '@/components/waysBack';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { goTo } from '@/services/navigation';
import { Refusal } from '@/services/refusal';
import { meanwhile, openPart, shows } from '@/testing';

import { useLastSend } from './useLastSend';

const lost = () => Promise.reject(new Refusal('unanswered'));
/**
 * Code 7 is listed in `doneAlready`, so after a lost send of the same subject this refusal counts
 * as a success.
 */
const thereAlready = () => Promise.reject(new Refusal('refused', { code: 7 }));
const never = () => new Promise<never>(() => undefined);

async function open() {
  const sendOnce = renderHook(useLastSend).result.current;
  await openPart(<></>);
  const ends: unknown[] = [];
  const send = (more: Pick<Parameters<typeof sendOnce>[0], 'send' | 'lookUp'>, subject = 'tyres') =>
    sendOnce({
      subject,
      doneAlready: [7],
      // A success told only by such a refusal has no reply, and is recorded as "done".
      onDone: (reply) => ends.push(reply ?? 'done'),
      onRefused: () => ends.push('refused'),
      ...more,
    });
  return { send, ends };
}

test('"there already" is a success only after an unanswered send of the same', async () => {
  const { send, ends } = await open();
  await act(() => send({ send: thereAlready }));
  await act(() => send({ send: lost }));
  expect(shows(label('mayHaveArrived'))).toBe(true);
  // Only "tyres" is unanswered by now, so the same refusal stays a refusal for another subject.
  await act(() => send({ send: thereAlready }, 'other tyres'));
  await act(() => send({ send: thereAlready }));
  expect(ends).toEqual(['refused', 'refused', 'done']);
});

test('what can be looked up is not sent again while it is there, or may be', async () => {
  const { send, ends } = await open();
  const again = jest.fn(async () => 'sent twice');
  await act(() => send({ send: lost }));
  // A look-up without an answer ends the attempt before `send` is called, and the subject stays in
  // doubt for the next press.
  await act(() => send({ send: again, lookUp: lost }));
  await act(() => send({ send: again, lookUp: async () => 'found' }));
  expect(again).not.toHaveBeenCalled();
  expect(ends).toEqual(['found']);
});

test('a long send holds the page, takes no second press and says why it is long', async () => {
  const { send } = await open();
  jest.useFakeTimers();
  const request = jest.fn(never);
  act(() => void send({ send: request }));
  // Dropped at once, because the first send is still under way.
  act(() => void send({ send: request }));
  act(() => jest.advanceTimersByTime(29_000));
  expect(shows(label('takesLonger'))).toBe(false);
  act(() => jest.advanceTimersByTime(1_000));
  jest.useRealTimers();
  expect(shows(label('takesLonger'))).toBe(true);
  expect(backInFront()).toBe(true);
  expect(request).toHaveBeenCalledTimes(1);
});

test('the overlay of a page that was left does not follow to the next', async () => {
  await open();
  // This work never ends, so only leaving the page can take its overlay away.
  act(() => void withLoading(never));
  expect(shows(/^Loading/)).toBe(true);
  await meanwhile(() => goTo('MailList', {}));
  expect(shows(/^Loading/)).toBe(false);
});
