import { anything, list, number, optional, record, text } from '@/contract/read';
import * as alert from '@/platform/alert';
import { saveToken, readToken } from '@/platform/tokenStore';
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
  jest.clearAllMocks();
  screen.mockReturnValue('Home-1');
});

const ask = () => toResult(get(inAccount`banner/list`, anything));
const replying = (reply: unknown) => ({ path: 'banner/list', times: Infinity, reply });

test('a path encodes what is put into it', () => {
  expect(path`account/${7}/car?plate=${'A&b=1/#?'}`).toBe('account/7/car?plate=A%26b%3D1%2F%23%3F');
  expect(search({ a: 'x&y', b: undefined, c: null })).toBe('a=x%26y&c=');
});

test('requests carry the session that is current when they start', async () => {
  const { sent } = await startService({ as: 'customer' });
  const { token, account } = login()!;
  await ask();
  setLogin(undefined);
  await ask();
  const [first, second] = sent().map(({ headers }) => headers);
  expect(first).toMatchObject({
    authorization: token,
    accountid: `${account.id}`,
    language: 'en_AU',
  });
  expect(second).not.toHaveProperty('authorization');
  expect(second).not.toHaveProperty('accountid');
});

describe('a reply that is handed on', () => {
  const handOn = () => toResult(get(inAccount`banner/list`, anything, { reuseResponse: true }));
  const later = async () => void jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 6000);
  const anotherUser = async () => {
    const record = login();
    setLogin(undefined);
    setLogin(record);
  };

  test.each([
    ['spares the next request', [handOn, ask], 1],
    ['spares one only', [handOn, ask, ask], 2],
    ['is not given to the next who would hand one on', [handOn, handOn], 2],
    ['gets old', [handOn, later, ask], 2],
    ['goes with its user', [handOn, anotherUser, ask], 2],
  ])('%s', async (_, steps, requests) => {
    const { sent } = await startService({ as: 'customer' });
    for (const step of steps) await step();
    expect(sent('banner/list')).toHaveLength(requests);
  });
});

describe('a reply', () => {
  const rows = list(record({ id: number, name: optional(text) }));
  const yes = { code: 0, success: true };

  test.each<[string, unknown, 'code' | 'success' | 'bare' | undefined, unknown]>([
    [
      'with odd entries',
      { ...yes, data: [null, { id: '7', name: {}, more: 1 }, {}] },
      undefined,
      [{ id: 7 }],
    ],
    ['without its list', { ...yes, data: null }, undefined, []],
    ['with a record for its list', { ...yes, data: {} }, undefined, 'malformed'],
    ['that says neither yes nor no', { data: [] }, undefined, 'malformed'],
    ['that says both', { code: 5, success: true }, undefined, 'refused'],
    ['whose success counts', { code: 5, success: true }, 'success', []],
    ['whose code counts', { code: 0, success: false }, 'code', []],
    ['without the code that counts', { success: false }, 'code', 'refused'],
    ['without the success that counts', { code: 5 }, 'success', 'refused'],
    ['whose code alone is no success', { code: 0 }, 'success', 'malformed'],
    ['without an envelope', [{ id: 1 }], 'bare', [{ id: 1 }]],
    ['that refuses a bare list', { code: 5, success: false }, 'bare', 'refused'],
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
  ])('fails in one way: %j', async (fault, expected) => {
    await startService({ as: 'customer', faults: [fault] });
    const { error } = await ask();
    Object.entries(expected).forEach((fact) => expect(error).toHaveProperty(...fact));
  });

  test('that says no is an answer, one of a service that broke down is not', async () => {
    const faults = [refusing('banner', 1013, '', 1), refusing('banner', 500, '', 1)];
    await startService({ as: 'customer', faults });
    const known = () => get(inAccount`banner/list`, anything).catch(ifRefused('no'));
    expect(await known()).toBe('no');
    await expect(known()).rejects.toHaveProperty('code', 500);
  });

  test('that never comes is given up', async () => {
    const { hold } = await startService({ as: 'customer', faults: [answering('x', 1)] });
    hold('x');
    const late = post('x', undefined, anything, { timeoutMs: 5 });
    await expect(late).rejects.toHaveProperty('kind', 'network');
  });
});

describe('the end of a session', () => {
  const faults = [replying({ code: 401, success: false, status: 401 })];
  const confirm = () => showAlert.mock.calls[0][0].onClose?.();

  test('is told once, and leads back to the start with nothing left on the device', async () => {
    await startService({ as: 'customer', faults, stored: { registerStepOne: {} } });
    await Promise.all([ask(), ask()]);
    expect(showAlert).toHaveBeenCalledTimes(1);

    await confirm();
    expect(login()).toBeUndefined();
    expect(await storedLogin()).toBeUndefined();
    expect(await getStoreData('registerStepOne')).toBeNull();
    expect(resetTo).toHaveBeenCalledWith('Splash');
  });

  test('leaves alone the one that another page of the browser has begun', async () => {
    await startService({ as: 'customer', faults });
    await ask();
    await saveToken('of the other page');
    await confirm();
    expect(login()).toBeUndefined();
    expect(await readToken()).toBe('of the other page');
    expect(await storedLogin()).toBeDefined();
  });

  test('is no news to somebody who is not signed in', async () => {
    await startService({ faults });
    await ask();
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('of an earlier sign-in does not touch the present one', async () => {
    await startService({ as: 'customer', faults: [replying({ code: 403, status: 401 })] });
    const late = ask();
    setLogin({ ...login()!, token: 'new' });
    await late;
    expect(showAlert).not.toHaveBeenCalled();
    expect(resetTo).not.toHaveBeenCalled();
  });
});

test('denied access counts only for the screen that is still in front', async () => {
  await startService({ as: 'customer', faults: [refusing('banner', 403)] });
  const reply = ask();
  screen.mockReturnValue('Other-1');
  await reply;
  expect(await accessWasDenied()).toBe(false);

  await ask();
  expect(await accessWasDenied()).toBe(true);
  expect(resetTo).toHaveBeenCalledWith('Splash');
});
