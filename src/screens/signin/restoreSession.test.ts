import { type LoginRecord } from '@/contract/session';
import * as tokenStore from '@/platform/tokenStore';
import { chosenLanguage } from '@/services/language';
import { login, saveLogin, setLogin, storedLogin } from '@/services/session';
import { getStoreData, noteAccessDenied, storeData } from '@/services/storage';

import { isUsable, restoreSession, startOver } from './restoreSession';

const account = { id: 11 };
const store = { id: 21, accountId: 11, retailerId: '100100', name: 'Ann', participateStatus: 3 };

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
const employee: LoginRecord = {
  token: 'secret',
  role: 'SUBACCOUNT',
  account,
  retailer: { ...store, participateStatus: 1 },
  retailerSubAccount: { id: 31 },
};

/** As an earlier run has left it. */
async function stored(record: LoginRecord) {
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
  expect(login()).toEqual(record);
});

test.each(['CUSTOMER', 'RETAILER', 'SUBACCOUNT'])(
  'a stored %s without a record of his own has to sign in',
  async (role) => {
    await stored(employee);
    await storeData('accountInfo', { role, account, token: '' });
    expect(await restoreSession()).toEqual({ usable: false, denied: false });
  },
);

test('a session that the service has turned away leaves nothing behind, and is told of once', async () => {
  await stored(retailer(3));
  setLogin(retailer(3));
  await storeData('draft', { plateNumber: 'ABC123' });
  noteAccessDenied();

  expect(await restoreSession()).toEqual({ usable: false, denied: true });
  expect(login()).toBeUndefined();
  expect(await storedLogin()).toBeUndefined();
  expect(await getStoreData('draft')).toBeNull();
  expect(await restoreSession()).toMatchObject({ denied: false });
});

test('a phone whose safe takes nothing asks for a new sign-in only after a restart', async () => {
  await startOver();
  jest.spyOn(tokenStore, 'saveToken').mockRejectedValueOnce(new Error('No safe'));
  setLogin(retailer(3));
  await saveLogin();
  expect(login()).toEqual(retailer(3));
  expect(await storedLogin()).toBeUndefined();
});

test('another sign-in starts in the language that was chosen', async () => {
  await stored(customer(false));
  await chosenLanguage.write({ id: 2, code: 'zh' });
  await startOver();
  expect(await storedLogin()).toBeUndefined();
  expect(await chosenLanguage.read()).toEqual({ id: 2, code: 'zh' });
});
