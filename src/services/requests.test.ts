import AsyncStorage from '@react-native-async-storage/async-storage';

import { type LoginRecord } from '@/contract/session';
import * as alert from '@/platform/alert';

import * as navigation from './navigation';
import { get, path, post, upload, withTimeout } from './requests';
import { login, saveLogin, setLogin, storedLogin } from './session';
import { accessWasDenied, clearStore, getStoreData, storeData } from './storage';

const signedIn = (token: string): LoginRecord => ({
  token,
  role: 'CUSTOMER',
  account: { id: 7 },
  customer: { id: 70, accountId: 7, isCompleteProfile: true },
});

const ok = { code: 0, success: true, data: 'yes', message: '' };
let replies: unknown[];
const service = jest.fn(async (_address: string, _request: RequestInit) => {
  const reply = replies.length > 1 ? replies.shift() : replies[0];
  return { json: async () => reply } as Response;
});
const showAlert = jest.spyOn(alert, 'showAlert').mockImplementation(() => undefined);
const resetTo = jest.spyOn(navigation, 'resetTo').mockImplementation(() => undefined);
const screen = jest.spyOn(navigation, 'currentScreen').mockReturnValue('Home-1');

beforeEach(async () => {
  await clearStore();
  jest.clearAllMocks();
  screen.mockReturnValue('Home-1');
  global.fetch = service as unknown as typeof fetch;
  replies = [ok];
  setLogin(signedIn('secret-token'));
});

test('a path encodes what is put into it', () => {
  expect(path`account/${7}/car?plate=${'A&b=1/#?'}`).toBe('account/7/car?plate=A%26b%3D1%2F%23%3F');
});

test('requests carry the session that is current when they start', async () => {
  await post('x', { a: 1 });
  setLogin(undefined);
  await get('x');
  const [first, second] = service.mock.calls.map(([, request]) => request.headers);
  expect(first).toMatchObject({ Authorization: 'secret-token', AccountId: '7', language: 'en_AU' });
  expect(second).not.toHaveProperty('Authorization');
  expect(second).not.toHaveProperty('AccountId');
});

describe('the cache of replies', () => {
  test('serves one reply for any order of the query, to one session only, without its token', async () => {
    await get('s?b=2&a=1', { cache: true });
    await get('s?a=1&b=2', { cache: true });
    expect(service).toHaveBeenCalledTimes(1);

    await saveLogin();
    const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
    expect(stored.length).toBeGreaterThan(1);
    expect(stored.join()).not.toContain('secret-token');

    setLogin(signedIn('another-token'));
    await get('s?a=1&b=2', { cache: true });
    expect(service).toHaveBeenCalledTimes(2);
  });

  test('keeps no refusal', async () => {
    replies = [{ ...ok, success: false }, ok];
    await get('s', { cache: true });
    expect((await get('s', { cache: true })).success).toBe(true);
  });
});

describe('the end of a session', () => {
  test('is told once, and leads back to the start with nothing left on the device', async () => {
    await saveLogin();
    await storeData('registerStepOne', { plateNumber: 'ABC123' });
    replies = [{ ...ok, status: 401 }];
    await Promise.all([get('a'), get('b')]);
    expect(showAlert).toHaveBeenCalledTimes(1);

    await showAlert.mock.calls[0][0].onClose?.();
    expect(login()).toBeUndefined();
    expect(await storedLogin()).toBeUndefined();
    expect(await getStoreData('registerStepOne')).toBeNull();
    expect(resetTo).toHaveBeenCalledWith('Splash');
  });

  test('is no news to somebody who is not signed in', async () => {
    setLogin(undefined);
    replies = [{ ...ok, status: 401 }];
    await get('a');
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('of an earlier sign-in does not touch the present one', async () => {
    replies = [{ ...ok, status: 401, code: 403 }];
    const late = get('a');
    setLogin(signedIn('new-token'));
    await late;
    expect(showAlert).not.toHaveBeenCalled();
    expect(resetTo).not.toHaveBeenCalled();
  });
});

test('denied access counts only for the screen that is still in front', async () => {
  replies = [{ ...ok, code: 403 }];
  const reply = get('a');
  screen.mockReturnValue('Other-1');
  await reply;
  expect(await accessWasDenied()).toBe(false);

  await get('a');
  expect(await accessWasDenied()).toBe(true);
  expect(resetTo).toHaveBeenCalledWith('Splash');
});

test('a picture that is stored already is not sent again', async () => {
  expect(await upload('u', { uri: 'https://x/1.png' })).toMatchObject({
    code: 0,
    data: 'https://x/1.png',
  });
  expect(service).not.toHaveBeenCalled();
});

test('a task that takes too long is given up, and so is a service that never answers', async () => {
  jest.useFakeTimers();
  const result = withTimeout(new Promise(() => undefined));
  jest.advanceTimersByTime(30_000);
  await expect(result).rejects.toThrow('timeout');

  service.mockReturnValueOnce(new Promise(() => undefined));
  const reply = post('x');
  jest.advanceTimersByTime(60_000);
  await expect(reply).rejects.toThrow('timeout');
  jest.useRealTimers();
});
