/*
 * Runs sign-out against a test service and checks what is left in storage, in memory and in
 * flight. Three tests hold a request open, so that the session ends, or has to wait, at a known
 * moment. They then compare the login record, the stored keys or the abort signal with what the
 * next user may see.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { dismissAllNotificationsAsync } from 'expo-notifications';

import { linkMobile, signOut } from '@/api/account';
import { uploadPhoto } from '@/api/camera';
import { addressesOf, send, startUpload } from '@/components/uploads';
import { currentLocale } from '@/i18n';
import { readToken } from '@/platform/tokenStore';
import { settle } from '@/testing/network';
import { phones, startService } from '@/testing/service';

import * as navigation from './navigation';
import { toResult } from './requestError';
import { login } from './session';
import { endSession } from './sessionEnd';

// `forgetSession` calls `clearUserData` from this module, so the folder checks below need its real
// code.
jest.unmock('@/platform/userData');

/**
 * Jest hoists the mock factory above this line and accepts the outer variable because its name
 * starts with `mock`.
 */
const mockFolders = new Set<string>();
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  // An arrow function couldn't be called with `new`.
  Directory: function (...parts: string[]) {
    const path = parts.join('/');
    return { exists: mockFolders.has(path), delete: () => mockFolders.delete(path) };
  },
}));
jest.mock('expo-notifications', () => ({ dismissAllNotificationsAsync: jest.fn() }));

jest.spyOn(navigation, 'resetTo').mockImplementation(() => undefined);

test('signing out removes stored data, the token, photos and notifications, but keeps the language', async () => {
  await startService({
    as: 'retailer',
    language: 'ms',
    stored: { registerCustomerInfo: { name: 'Ann' } },
  });
  // `fonts` is the control: it holds no user data and must survive.
  ['Camera', 'ImagePicker', 'ImageManipulator', 'fonts'].forEach((name) =>
    mockFolders.add(`cache/${name}`),
  );
  const receipt = startUpload('file:///receipt.jpg', (uri) => uploadPhoto(uri, 'case'));
  await send(receipt);
  expect(addressesOf([receipt])).toHaveLength(1);

  await signOut();
  expect([await AsyncStorage.getAllKeys(), await readToken()]).toEqual([[], null]);
  expect([...mockFolders]).toEqual(['cache/fonts']);
  expect(currentLocale()).toBe('ms');
  expect(addressesOf([receipt])).toEqual([]);
  expect(dismissAllNotificationsAsync).toHaveBeenCalled();
});

test('the push token is released before the logout request ends the session', async () => {
  const { hold, sent } = await startService({ as: 'customer' });
  const release = hold('notification/token/save');
  const leaving = signOut();
  await settle();
  // Still empty after settling, because `signOut` is waiting for the held request.
  expect(sent('logout')).toEqual([]);
  await release();
  await leaving;
  expect(login()).toBeUndefined();
});

test('a response that arrives after sign-out is neither stored nor passed to the next user', async () => {
  const { hold, signIn } = await startService({ as: 'customer' });
  const release = hold('update/profile');
  const change = toResult(linkMobile({ name: 'The first', phone: phones.AU.customer }));
  await settle();
  await endSession();
  await signIn('secondCustomer');
  const next = login();

  await release();
  // `fetchRequest` compares the user key from before the request with the current one, and rejects
  // although the service answered.
  expect((await change).error?.sessionEnded).toBe(true);
  // `toBe` compares identity, so even an equal record written by the late response would fail.
  expect(login()).toBe(next);
  expect(await AsyncStorage.getAllKeys()).toEqual(['accountInfo']);
});

test('signing out aborts a photo upload', async () => {
  const { hold } = await startService({ as: 'retailer' });
  hold('file/upload');
  const fetched = jest.spyOn(globalThis, 'fetch');
  void toResult(uploadPhoto('file:///receipt.jpg', 'case'));
  await settle();
  // The POST's init reaches `fetch` unchanged, so this is the signal that `uploadImage` aborts
  // when the user key changes.
  const signal = fetched.mock.lastCall?.[1]?.signal;
  expect(signal?.aborted).toBe(false);
  await endSession();
  expect(signal?.aborted).toBe(true);
});
