/*
 * Tests how a stored login is restored, judged usable, moved out of plain storage and cleared.
 * `stored` plays an earlier run by saving a login and emptying the one in memory, so that
 * `restoreSession` has to read it back. The update tests write the old entries straight to
 * `AsyncStorage` instead. Failing storage is simulated by rejections that happen once, and
 * repeated restores stand for later starts.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { type LoginRecord } from '@/contract/session';
import * as tokenStore from '@/platform/tokenStore';
import { chosenLanguage } from '@/services/language';
import { login, saveLogin, setLogin, storedLogin } from '@/services/session';
import { getStoreData, noteAccessDenied, storeData } from '@/services/storage';

import { isUsable, restoreSession, startOver } from './restoreSession';

const account = { id: 11 };
const store = { id: 21, accountId: 11, retailerId: '100100', name: 'Ann', participateStatus: 3 };

/**
 * Without an argument the flag is `undefined`, which has to count as an incomplete profile.
 */
const customer = (isCompleteProfile?: boolean): LoginRecord => ({
  token: 'secret',
  role: 'CUSTOMER',
  account,
  customer: { id: 41, accountId: 11, isCompleteProfile },
});
const retailer = (participateStatus: number): LoginRecord => ({
  token: 'secret',
  role: 'RETAILER',
  account,
  retailer: { ...store, participateStatus },
});
/**
 * The status 1 would make a retailer's own login unusable, so this record proves that an employee
 * isn't judged by it.
 */
const employee: LoginRecord = {
  token: 'secret',
  role: 'SUBACCOUNT',
  account,
  retailer: { ...store, participateStatus: 1 },
  retailerSubAccount: { id: 31 },
};

/** Stores a login as if an earlier run of the app had saved it. */
async function stored(record: LoginRecord) {
  // `saveLogin` takes no record and saves the login in memory, so that is set first. Emptying it
  // afterwards makes sure that a test sees what was read from storage.
  setLogin(record);
  await saveLogin();
  setLogin(undefined);
}

test.each([
  ['a customer with a complete profile', customer(true), true],
  ['a customer who has to complete the profile', customer(false), false],
  ['a customer whose profile is unknown', customer(), false],
  ['a retailer in the programme', retailer(3), true],
  ['a retailer who has left the programme', retailer(1), false],
  ['an employee, whatever the retailer does', employee, true],
])('%s: usable after a restart or not', async (_, record, usable) => {
  expect(isUsable(record)).toBe(usable);
  await stored(record);
  expect(await restoreSession()).toEqual({ record, usable, denied: false });
  // Holds for the unusable records too: the login is put in memory, and the caller decides what to
  // do with it.
  expect(login()).toEqual(record);
});

test.each(['CUSTOMER', 'RETAILER', 'SUBACCOUNT'])(
  'a stored %s login without its user details has to sign in again',
  async (role) => {
    // Saves a complete login first and then overwrites `accountInfo`, so that the missing customer
    // or retailer is what fails.
    await stored(employee);
    await storeData('accountInfo', { role, account, token: '' });
    expect(await restoreSession()).toEqual({ usable: false, denied: false });
  },
);

test('a sign-in that finishes meanwhile is kept', async () => {
  // Not awaited yet. `restoreSession` reads `login()` before its first `await`, so the `setLogin`
  // below falls between its two reads. They differ, and the newer login wins over the stored one.
  const restored = restoreSession();
  setLogin(employee);
  expect(await restored).toMatchObject({ record: employee });
  expect(login()).toBe(employee);
});

describe('an update over a version that kept the token in plain storage', () => {
  const cached = '{"data":{"code":0},"timestamp":1}';
  // The token `secret` is in the record, in an entry of its own and in the key of a cached
  // response.
  const earlier = (record: LoginRecord) =>
    AsyncStorage.multiSet([
      ['accountInfo', JSON.stringify(record)],
      ['app-auth-token', '"secret"'],
      ['secret:/account/11/strike/config?', cached],
      ['local_language', '{"id":2,"code":"zh"}'],
    ]);
  // Includes the keys, because a token can be left behind in one of them as well as in a value.
  const plainStorage = async () =>
    JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));

  beforeEach(startOver);

  test.each([
    ['a retailer', retailer(3)],
    ['an employee', employee],
    ['a customer who has to complete the profile', customer(false)],
  ])('keeps %s signed in and leaves no token behind', async (_, record) => {
    await earlier(record);
    // The second start has only what the first one left, so it fails if the old token was removed
    // without being saved elsewhere.
    for (let start = 0; start < 2; start++) {
      expect(await restoreSession()).toMatchObject({ record, usable: isUsable(record) });
      expect(await plainStorage()).not.toContain('secret');
    }
    expect(await chosenLanguage.read()).toEqual({ id: 2, code: 'zh' });
  });

  test('is finished by a later start if storage fails at first', async () => {
    await earlier(retailer(3));
    // Each rejection is used up by one call, so a later start can finish the work. The login has
    // to be usable in all three starts, even where a step fails.
    jest.spyOn(tokenStore, 'saveToken').mockRejectedValueOnce(new Error('No safe'));
    jest.spyOn(AsyncStorage, 'multiRemove').mockRejectedValueOnce(new Error('Full'));
    for (let start = 0; start < 3; start++) {
      expect(await restoreSession()).toMatchObject({ record: retailer(3), usable: true });
    }
    expect(await plainStorage()).not.toContain('secret');
  });
});

test('a session that the service has rejected is cleared, and reported once', async () => {
  await stored(retailer(3));
  // `stored` leaves the memory empty, so the login is set again to prove that it is cleared there
  // as well as in storage.
  setLogin(retailer(3));
  // Stands for other saved data, which has to go with the session.
  await storeData('draft', { plateNumber: 'ABC123' });
  noteAccessDenied();

  expect(await restoreSession()).toEqual({ usable: false, denied: true });
  expect(login()).toBeUndefined();
  expect(await storedLogin()).toBeUndefined();
  expect(await getStoreData('draft')).toBeNull();
  expect(await restoreSession()).toMatchObject({ denied: false });
});

test('if secure storage fails, the session lasts until the next restart', async () => {
  await startOver();
  // `saveLogin` mustn't throw here: the login stays in memory, but nothing is stored for the next
  // start.
  jest.spyOn(tokenStore, 'saveToken').mockRejectedValueOnce(new Error('No safe'));
  setLogin(retailer(3));
  await saveLogin();
  expect(login()).toEqual(retailer(3));
  expect(await storedLogin()).toBeUndefined();
});

test('starting over keeps the chosen language', async () => {
  await stored(customer(false));
  await chosenLanguage.write({ id: 2, code: 'zh' });
  await startOver();
  expect(await storedLogin()).toBeUndefined();
  expect(await chosenLanguage.read()).toEqual({ id: 2, code: 'zh' });
});
