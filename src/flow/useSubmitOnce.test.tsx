/*
 * Submits through the hook with sends and look-ups whose outcomes each test chooses, then checks
 * what the user is told, how often a request goes out and what `onDone` receives. `open` renders
 * the hook beside an empty page, `reading` scripts the look-up, and `sendSlowly` takes a send past
 * the half minute and hands over control of its answer. Doubts are kept outside the hook, so
 * several renders of it act as visits that know of each other's sends.
 */
import { act, renderHook } from '@testing-library/react-native';

import { runTopBackAction } from '@/components/backActions';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { goTo, resetTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { RequestError } from '@/services/requestError';
import { actAndSettle, advanceTime, openComponent, press, shows, unreachable } from '@/testing';

import { lookUpNewEntry } from './lookUp';
import { useSubmitOnce, withFirstMayHaveArrived } from './useSubmitOnce';

/**
 * It may have arrived but isn't marked as timed out, so the request no longer counts as under way
 * and an empty look-up can prove it missing.
 */
const lost = () => Promise.reject(new RequestError('network'));
/**
 * With code 7 the request is clearly rejected and leaves the doubt. With 500 the doubt stays,
 * because the work may have been done.
 */
const refused = (code = 7) =>
  Promise.reject(new RequestError('refused', { code, serverMessage: 'No.' }));
const never = () => new Promise<never>(() => undefined);

async function open(start?: Parameters<typeof openComponent>[1]) {
  // The hook is rendered apart from the page, so `unmount` closes the submitter while the page
  // stays open.
  const { result, unmount } = renderHook(() => useSubmitOnce('registration'));
  const submitOnce = result.current;
  await openComponent(<></>, start);
  const completed: unknown[] = [];
  const send = (more: Omit<Parameters<typeof submitOnce>[0], 'onDone'>) =>
    submitOnce({ subject: 'tyres', onDone: (reply) => completed.push(reply), ...more });
  return { send, completed, unmount };
}

/**
 * A look-up whose reads return these results in turn. The first read is the one before the send.
 */
function reading(...results: (string[] | (() => Promise<never>))[]) {
  return lookUpNewEntry(async () => {
    // The last result is kept and repeated. `reading([], lost, ['new'])` gives an empty list
    // before the send, then fails once, and from then on returns "new".
    const result = results.length > 1 ? results.shift() : results[0];
    return typeof result === 'function' ? result() : (result ?? []);
  }, String);
}

const notFound = () => refused(404);
const failing = () => refused(500);
const errorWithWarning = () => withFirstMayHaveArrived('No.');

test.each([
  ['finds it at once', () => reading([], ['new']), 1],
  ['finds it beside an older one', () => reading(['old'], ['old', 'new']), 1],
  ['finds it at the next press', () => reading([], lost, ['new']), 2],
])('a look-up that %s ends in success, and nothing is sent again', async (_, make, presses) => {
  const { send, completed } = await open();
  const request = { send: jest.fn(lost), lookUp: make() };
  // In the third case the look-up fails during the first press, which leaves a doubt. The second
  // press looks that up before sending, finds "new" and ends without another send.
  for (let count = 0; count < presses; count++) await act(() => send(request));
  expect([completed, request.send.mock.calls.length]).toEqual([['new'], 1]);
});

// The last column tells whether the second press asks first. It doesn't if the look-up proves the
// first send missing. If the list before the send is unknown, "old" could be the new entry, so the
// user is asked.
test.each([
  ['finds nothing', () => reading([]), false],
  ['finds only an older entry', () => reading(['old']), false],
  ['doesn’t know what was there before', () => reading(failing, ['old']), true],
  ['still doesn’t know it, having seen an empty list', () => reading(failing, [], ['old']), true],
  ['gets no response', () => reading([], lost), true],
  ['is refused', () => reading(notFound), true],
  ['doesn’t exist', () => undefined, true],
])('after a look-up that %s, a rejected resend is an error', async (_, make, asks) => {
  const { send, completed } = await open();
  await act(() => send({ send: lost, lookUp: make() }));
  const again = jest.fn(() => refused());
  // The doubt keeps the look-up of the first send. The new one given here only does the read
  // before the resend.
  await act(() => send({ send: again, lookUp: make() }));
  expect(again).toHaveBeenCalledTimes(asks ? 0 : 1);
  if (asks) await press(label('sendAgain'));
  // A send proved missing is forgotten, so the second one is rejected in plain words. Where the
  // doubt remains, the error adds that the first may have arrived.
  expect(shows(asks ? errorWithWarning() : 'No.')).toBe(true);
  expect([completed, again.mock.calls.length]).toEqual([[], 1]);
});

test('after a timeout the service may still be working, so a resend has to be confirmed', async () => {
  const { send } = await open();
  // A timed-out request still counts as under way, so the empty list of the look-up means
  // "unknown" rather than "missing".
  const request = jest.fn(() => Promise.reject(new RequestError('network', { timedOut: true })));
  for (let press = 0; press < 2; press++)
    await act(() => send({ send: request, lookUp: reading([]) }));
  expect([shows(label('mayHaveArrived')), request.mock.calls.length]).toEqual([true, 1]);
});

test.each([
  ['a server error', failing, 'No.'],
  ['no response', lost, label('mayHaveArrived')],
])('after %s only a confirmed resend goes out, also if one was refused', async (_, fail, told) => {
  const { send } = await open();
  await act(() => send({ send: fail }));
  expect(shows(told)).toBe(true);
  const again = jest.fn(() => refused());
  for (let resends = 0; resends < 2; resends++) {
    await act(() => send({ send: again }));
    // Each round asks before it sends, so the count is 0 and then 1. The refusal removes just the
    // resend from the doubt, and the first request keeps it alive for the next round.
    expect(again).toHaveBeenCalledTimes(resends);
    await press(label('sendAgain'));
    expect(shows(errorWithWarning())).toBe(true);
    await press('OK');
  }
});

test('if an earlier send has arrived, different data is sent only after confirmation', async () => {
  const { send, completed } = await open();
  // The reads are the one before the send, the failed one right after it, and the one at the next
  // submission, which finds "new".
  await act(() => send({ send: lost, lookUp: reading([], lost, ['new']) }));
  await act(() => send({ subject: 'other tyres', send: async () => 'second' }));
  expect([shows(label('earlierArrived')), completed]).toEqual([true, []]);
  // The answered question is passed along, so the same verdict doesn't ask again. The earlier
  // doubt is dropped and the second request goes out.
  await press(label('sendAgain'));
  expect(completed).toEqual(['second']);
});

test('what may have arrived is asked about before another one that has', async () => {
  const { send } = await open();
  // The failing reads serve the first send, the question about the second, and its confirmation.
  // The last read finds "first" just as the second send is in doubt too, and "unknown" must then
  // win over "arrived".
  await act(() => send({ send: lost, lookUp: reading([], lost, lost, lost, ['first']) }));
  const second = { subject: 'other tyres', send: jest.fn(lost) };
  await act(() => send(second));
  await press(label('sendAgain'));
  await act(() => send(second));
  expect([shows(label('mayHaveArrived')), second.send.mock.calls.length]).toEqual([true, 1]);
});

test('Back on the notice that later changes were not saved still ends the flow', async () => {
  const { send, completed } = await open();
  await act(() => send({ entries: 'Kim', send: lost, lookUp: reading([], lost, ['new']) }));
  // The subject is the same, so this press finds the first send instead of sending. Lee differs
  // from the Kim that arrived, hence the notice.
  await act(() => send({ entries: 'Lee', send: lost }));
  expect([shows(label('changesNotSent')), completed]).toEqual([true, []]);
  await actAndSettle(runTopBackAction);
  expect(completed).toEqual(['new']);
});

test('a read that hangs delays the send by only a few seconds', async () => {
  const { send, completed } = await open();
  jest.useFakeTimers();
  act(() => void send({ send: async () => 'sent', lookUp: reading(never) }));
  // The read before the send never ends. Within 3000 ms it is given up, and the send has gone out
  // and been answered.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(completed).toEqual(['sent']);
});

/** Presses the button, and waits until the user gets the page back. `respond` is the late response. */
async function sendSlowly(more: object = {}) {
  jest.useFakeTimers();
  const page = await open();
  let respond: (response: string | Promise<string>) => void;
  // `respond` settles this from outside. Given a rejected promise it rejects, so
  // `respond(refused())` is a late refusal.
  const response = new Promise<string>((resolve) => (respond = resolve));
  act(() => void page.send({ send: () => response, lookUp: reading([]), ...more }));
  await advanceTime(29_000);
  // At 29 seconds the overlay is still up and Back is taken without leaving. One second later the
  // page is free again and the notice shows.
  expect([shows(/^Loading/), runTopBackAction()]).toEqual([true, true]);
  await advanceTime(1_000);
  expect([shows(/^Loading/), shows(label('stillSending'))]).toEqual([false, true]);
  return {
    ...page,
    respond: (late: typeof response | string) => actAndSettle(() => respond(late)),
  };
}

test('after half a minute the user gets the page back, and a late response still counts', async () => {
  const { respond, completed } = await sendSlowly();
  await respond('late');
  // A late answer is treated as if the form had been edited since, so `onDone` waits until the
  // user has closed the notice.
  expect([shows(label('stillSending')), shows(label('changesNotSent'))]).toEqual([false, true]);
  await press('OK');
  expect(completed).toEqual(['late']);
});

test('while the first send is open, another one is only sent after confirmation', async () => {
  const { send, completed, respond } = await sendSlowly();
  const again = jest.fn(async () => 'second');
  // The empty look-up can't rule out the first send while that is still under way, so the user is
  // asked. The late answer then takes this question away.
  await actAndSettle(() => send({ send: again, lookUp: reading([]) }));
  expect([shows(label('mayHaveArrived')), again.mock.calls]).toEqual([true, []]);
  await respond('late');
  expect([shows(label('mayHaveArrived')), shows(label('changesNotSent'))]).toEqual([false, true]);
  await press('OK');
  expect([completed, again.mock.calls]).toEqual([['late'], []]);
});

test('a late response doesn’t call changes unsaved if they have been sent too', async () => {
  const { send, completed, respond } = await sendSlowly();
  let save: (response: string) => void;
  const saved = new Promise<string>((resolve) => (save = resolve));
  await actAndSettle(() => send({ subject: 'other tyres', send: () => saved }));
  await press(label('sendAgain'));
  // The resend is now the latest send, so the answer to the first one shows nothing. The page ends
  // with the reply to the changed data.
  await respond('late');
  expect([shows(label('changesNotSent')), completed]).toEqual([false, []]);
  await actAndSettle(() => save('changed'));
  expect(completed).toEqual(['changed']);
});

test.each([
  ['refused', 'a success still counts', refused, async () => 'late', true],
  ['lost', 'a success still counts', lost, async () => 'late', true],
  ['refused', 'a refusal ends the doubt', refused, refused, false],
])(
  'if a resend is %s before the first is answered, %s',
  async (_, __, resend, answer, succeeds) => {
    // Without a look-up only the answers settle the doubt. When the resend fails, the first send
    // becomes the latest again, so its late answer is still shown.
    const { send, respond } = await sendSlowly({ lookUp: undefined });
    await actAndSettle(() => send({ send: () => resend() }));
    await press(label('sendAgain'));
    await press('OK');
    await respond(answer());
    expect(shows(label('changesNotSent'))).toBe(succeeds);
    if (succeeds) return;
    const again = jest.fn(async () => 'sent');
    await actAndSettle(() => send({ send: again }));
    // Both requests were refused and have left the doubt, so this one goes out without a question.
    expect(again).toHaveBeenCalledTimes(1);
  },
);

test('a late rejection waits until an open question is answered', async () => {
  const { respond } = await sendSlowly();
  await press('OK');
  // This prompt isn't the submitter's own notice, so the late answer doesn't remove it. The
  // rejection shows after it has closed.
  act(() => showPrompt({ message: 'Leave?', confirm: {} }));
  await respond(refused());
  expect([shows('Leave?'), shows('No.')]).toEqual([true, false]);
  await press('Cancel');
  expect(shows('No.')).toBe(true);
});

test('a late response doesn’t act on a sheet that has been closed', async () => {
  const { respond, completed, unmount } = await sendSlowly();
  unmount();
  // The notice is still removed, but once the hook is unmounted neither a prompt nor `onDone`
  // follows.
  await respond('late');
  expect([shows(label('stillSending')), completed]).toEqual([false, []]);
});

test('what arrives after leaving the page opens nothing, and is asked about the next time', async () => {
  const nextVisit = renderHook(() => useSubmitOnce('registration')).result.current;
  const onSuccess = jest.fn();
  const first = await sendSlowly({ onSuccess, lookUp: reading([], ['late']) });
  await actAndSettle(() => resetTo('MailList', {}));
  await first.respond('late');
  // `onSuccess` doesn't need the page and runs at once. `onDone` waits for the page that was left.
  expect([onSuccess.mock.calls, first.completed]).toEqual([[['late']], []]);

  await actAndSettle(() => resetTo('Part' as never));
  const [again, done] = [jest.fn(lost), jest.fn()];
  // Even with `onlyOnce`, what an earlier visit is known to have sent successfully doesn't
  // complete this request. It leads to a question instead.
  const request = { subject: 'tyres', onlyOnce: true, send: again, onDone: done };
  await actAndSettle(() => nextVisit(request));
  expect([shows(label('earlierArrived')), again.mock.calls, done.mock.calls]).toEqual([
    true,
    [],
    [],
  ]);
  await press(label('sendAgain'));
  expect(again).toHaveBeenCalledTimes(1);
});

test.each([
  ['is done if it can’t occur twice', { subject: 'front', onlyOnce: true }, true],
  ['is asked about if it can', { subject: 'front' }, false],
  ['is asked about if it has other tyres', { subject: 'rear', onlyOnce: true }, false],
])(
  'after a lost response the next customer isn’t asked, and what comes again %s',
  async (_, again, done) => {
    const visits = [1, 2, 3].map(() => renderHook(() => useSubmitOnce('registration')).result);
    await openComponent(<></>);
    const onDone = jest.fn();
    const send = async () => 'sent';
    const submit = (visit: number, request: object) =>
      act(() => visits[visit].current({ send, onDone, ...request }));

    // The third read is left for the visit that concerns car A again. Car B has nothing in common
    // with the doubt, so it is sent without a look-up.
    const lookUp = reading([], lost, ['first']);
    await submit(0, { about: 'car A', subject: 'front', send: lost, lookUp });
    await press('OK');
    await submit(1, { about: 'car B', subject: 'front of B' });
    expect(onDone.mock.calls).toEqual([['sent']]);
    // The match is made before the look-up, while the first send is still unanswered. With the
    // same subject and `onlyOnce` its result "first" completes this visit; otherwise finding it
    // leads to the question.
    await submit(2, { about: 'car A', ...again });
    expect(shows(label('earlierArrived'))).toBe(!done);
    expect(onDone.mock.calls.slice(1)).toEqual(done ? [['first']] : []);
  },
);

test('what follows a success happens once, however many responses report it', async () => {
  const onSuccess = jest.fn();
  const { send, completed, respond } = await sendSlowly({
    onSuccess,
    lookUp: reading([], ['new']),
  });
  // The look-up before this send finds "new", which runs `onSuccess` and ends the flow. The late
  // answer meets a doubt already marked as arrived, so neither callback runs again.
  await actAndSettle(() => send({ send: lost, onSuccess }));
  await respond('late');
  expect([completed, onSuccess.mock.calls]).toEqual([['new'], [['new']]]);
});

// With a look-up, its read before the send shows that the network is missing. Without one, the
// submitter checks the connection itself. Either failure stops the submission before `send`.
test.each([
  ['the read before it', [], reading(lost)],
  ['a read of its own', [unreachable()], undefined],
])('without a network nothing is sent, as %s shows', async (_, faults, lookUp) => {
  const { send } = await open({ faults });
  const request = jest.fn(lost);
  await actAndSettle(() => send({ send: request, lookUp }));
  expect([shows(t('timeout')), request.mock.calls]).toEqual([true, []]);
});

test('the loading overlay of a page does not cover the next page', async () => {
  await open();
  act(() => void withLoading(never));
  expect(shows(/^Loading/)).toBe(true);
  await actAndSettle(() => goTo('MailList', {}));
  expect(shows(/^Loading/)).toBe(false);
});
