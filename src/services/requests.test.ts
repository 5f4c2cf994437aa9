/*
 * Runs the request functions against a simulated service and checks what reaches it, what callers
 * get back, and what happens to the session. A test first calls `startService`, with a signed-in
 * role and `faults` that shape the replies where it needs them, and then sends requests through
 * `get` or `post`. Failures are mostly read as values through `toResult`. Alerts and navigation
 * are mocked, so the tests can see that the app would have warned the user or gone back to its
 * start page.
 */
import { anything, list, number, optional, record, text } from '@/contract/read';
import * as alert from '@/platform/alert';
import { readToken, saveToken } from '@/platform/tokenStore';
import { answering, refusing, startService, unreachable } from '@/testing/service';

import * as navigation from './navigation';
import { ifRefused, toResult } from './requestError';
import { get, inAccount, path, post, search } from './requests';
import { login, setLogin, storedLogin } from './session';
import { accessWasDenied, getStoreData } from './storage';

const showAlert = jest.spyOn(alert, 'showAlert').mockImplementation(() => undefined);
const resetTo = jest.spyOn(navigation, 'resetTo').mockImplementation(() => undefined);
const screen = jest.spyOn(navigation, 'currentScreen');

beforeEach(() => {
  // Clears the recorded calls but keeps the mock implementations, so the empty ones above stay in
  // force. The screen name is set again because the last test changes it.
  jest.clearAllMocks();
  screen.mockReturnValue('Home-1');
});

const request = () => toResult(get(inAccount`banner/list`, anything));
const replying = (reply: unknown) => ({ path: 'banner/list', times: Infinity, reply });

test('path and search encode their values', () => {
  // Only the inserted values are encoded, not the `?` and `=` of the template. An `&` in a plate
  // becomes `%26`, so it can't begin another parameter.
  expect(path`account/${7}/car?plate=${'A&b=1/#?'}`).toBe('account/7/car?plate=A%26b%3D1%2F%23%3F');
  // undefined leaves the parameter out, while null sends it empty.
  expect(search({ a: 'x&y', b: undefined, c: null })).toBe('a=x%26y&c=');
});

test('requests carry the session that is current when they start', async () => {
  const { sent } = await startService({ as: 'customer' });
  const { token, account } = login()!;
  await request();
  setLogin(undefined);
  await request();
  const [first, second] = sent().map(({ headers }) => headers);
  expect(first).toMatchObject({
    authorization: token,
    accountid: `${account?.id}`,
    language: 'en_AU',
    'cache-control': 'no-cache, no-store',
  });
  expect(second).not.toHaveProperty('authorization');
  expect(second).not.toHaveProperty('accountid');
});

describe('a response fetched with reuseResponse', () => {
  const requestForReuse = () =>
    toResult(get(inAccount`banner/list`, anything, { reuseResponse: true }));
  // Just the next call of `Date.now` gets the time six seconds ahead, so the expiry check has to
  // be the first to read the clock after this step.
  const later = async () => void jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 6000);
  // Signs out and in again with the same record: the change itself drops the response, even if the
  // same user returns.
  const anotherUser = async () => {
    const record = login();
    setLogin(undefined);
    setLogin(record);
  };

  // The number is how many requests reach the service. Two requests with one sent means that the
  // second got the first one's response.
  test.each([
    ['replaces the next request', [requestForReuse, request], 1],
    ['is used only once', [requestForReuse, request, request], 2],
    ['is not used by another request with reuseResponse', [requestForReuse, requestForReuse], 2],
    ['expires', [requestForReuse, later, request], 2],
    ['is dropped when the user changes', [requestForReuse, anotherUser, request], 2],
  ])('%s', async (_, steps, requests) => {
    const { sent } = await startService({ as: 'customer' });
    for (const step of steps) await step();
    expect(sent('banner/list')).toHaveLength(requests);
  });
});

describe('a response', () => {
  const rows = list(record({ id: number, name: optional(text) }));
  const ok = { code: 0, success: true };

  // The last column is the expected data, or the error's kind if it is a string. In the first case
  // null and `{}` are dropped for want of an `id`, `'7'` becomes 7, the unreadable optional `name`
  // is left out without losing its row, and `more` is ignored. The later cases show that a field
  // not chosen by `successField` can still reject a response when the chosen one is absent, but
  // code 0 can't stand in for `success`.
  test.each<[string, unknown, 'code' | 'success' | 'bare' | undefined, unknown]>([
    [
      'with invalid entries',
      { ...ok, data: [null, { id: '7', name: {}, more: 1 }, {}] },
      undefined,
      [{ id: 7 }],
    ],
    ['without its list', { ...ok, data: null }, undefined, []],
    ['with an object instead of a list', { ...ok, data: {} }, undefined, 'malformed'],
    ['with neither code nor success', { data: [] }, undefined, 'malformed'],
    ['with an error code and success: true', { code: 5, success: true }, undefined, 'refused'],
    ['judged by success alone', { code: 5, success: true }, 'success', []],
    ['judged by code alone', { code: 0, success: false }, 'code', []],
    ['judged by code, with only success: false', { success: false }, 'code', 'refused'],
    ['judged by success, with only an error code', { code: 5 }, 'success', 'refused'],
    ['judged by success, with only code 0', { code: 0 }, 'success', 'malformed'],
    ['without an envelope', [{ id: 1 }], 'bare', [{ id: 1 }]],
    ['with an error instead of a bare list', { code: 5, success: false }, 'bare', 'refused'],
  ])('%s', async (_, reply, successField, expected) => {
    await startService({ as: 'customer', faults: [replying(reply)] });
    const { data, error } = await toResult(get(inAccount`banner/list`, rows, { successField }));
    expect(error?.kind ?? data).toEqual(expected);
  });

  test.each([
    [
      refusing('banner', 7, 'No.'),
      { kind: 'refused', code: 7, message: 'No.', mayHaveArrived: false },
    ],
    [refusing('banner', 7, ''), { message: 'Server error, please try again later!' }],
    [unreachable(), { kind: 'network', mayHaveArrived: true }],
    [
      { path: 'banner', lose: 'reply' as const },
      { kind: 'network', mayHaveArrived: true },
    ],
    [
      { path: 'banner', text: '<h1>Bad gateway' },
      { kind: 'malformed', mayHaveArrived: true },
    ],
  ])('that fails becomes a RequestError: %j', async (fault, expected) => {
    await startService({ as: 'customer', faults: [fault] });
    const { error } = await request();
    // Each entry is spread into a property name and its value, so a case checks just the
    // properties that it lists. This also reads `mayHaveArrived`, a getter on the class.
    Object.entries(expected).forEach((fact) => expect(error).toHaveProperty(...fact));
  });

  test('with a business error is handled by ifRefused, but a 5xx error is rethrown', async () => {
    // The final 1 limits each fault to one request, so the first call meets code 1013 and the
    // second code 500.
    const faults = [refusing('banner', 1013, '', 1), refusing('banner', 500, '', 1)];
    await startService({ as: 'customer', faults });
    const known = () => get(inAccount`banner/list`, anything).catch(ifRefused('no'));
    expect(await known()).toBe('no');
    await expect(known()).rejects.toHaveProperty('code', 500);
  });

  test('that never arrives times out', async () => {
    const { hold } = await startService({ as: 'customer', faults: [answering('x', 1)] });
    // Without this the service would answer 1. Holding the reply back leaves the 5 ms timeout to
    // end the request.
    hold('x');
    const late = post('x', undefined, anything, { timeoutMs: 5 });
    await expect(late).rejects.toHaveProperty('kind', 'network');
  });
});

describe('the end of a session', () => {
  const faults = [replying({ code: 401, success: false, status: 401 })];
  // Closes the first alert as a user would. It needs a request to have failed before it, since it
  // reads the first recorded call.
  const confirm = () => showAlert.mock.calls[0][0].onClose?.();

  test('is reported once, clears storage and returns to the start page', async () => {
    await startService({ as: 'customer', faults, stored: { registerStepOne: {} } });
    // Both requests are under way together and both get the 401, yet they must lead to a single
    // alert.
    await Promise.all([request(), request()]);
    expect(showAlert).toHaveBeenCalledTimes(1);

    await confirm();
    expect(login()).toBeUndefined();
    expect(await storedLogin()).toBeUndefined();
    expect(await getStoreData('registerStepOne')).toBeNull();
    expect(resetTo).toHaveBeenCalledWith('Splash');
  });

  test('keeps a session that another browser tab has started', async () => {
    await startService({ as: 'customer', faults });
    await request();
    // The stored token now differs from that of the ended session. Closing the alert must then
    // clear the login in memory but leave the stored one to the other tab.
    await saveToken('of the other page');
    await confirm();
    expect(login()).toBeUndefined();
    expect(await readToken()).toBe('of the other page');
    expect(await storedLogin()).toBeDefined();
  });

  test('is not reported when nobody is signed in', async () => {
    await startService({ faults });
    await request();
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('from an earlier sign-in does not affect the current session', async () => {
    await startService({ as: 'customer', faults: [replying({ code: 403, status: 401 })] });
    const late = request();
    // The request has already left with the old token, so its 401 says nothing about the new one.
    // The reply's code 403 must not lead to the start page either.
    setLogin({ ...login()!, token: 'new' });
    await late;
    expect(showAlert).not.toHaveBeenCalled();
    expect(resetTo).not.toHaveBeenCalled();
  });
});

test('"access denied" is ignored if the requesting screen is no longer focused', async () => {
  await startService({ as: 'customer', faults: [refusing('banner', 403)] });
  const reply = request();
  // The screen changes while the request is under way. The second request below starts and ends on
  // `Other-1`, so its 403 does count.
  screen.mockReturnValue('Other-1');
  await reply;
  expect(await accessWasDenied()).toBe(false);

  await request();
  expect(await accessWasDenied()).toBe(true);
  expect(resetTo).toHaveBeenCalledWith('Splash');
});
