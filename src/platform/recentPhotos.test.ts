/*
 * Covers two early exits of `recentPhotos`: denied access gives "refused", while a permission
 * check that rejects gives an empty list.
 */
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';

import { recentPhotos } from './recentPhotos';

// Without `Query` in the mock, getting past the permission check would throw.
jest.mock('expo-media-library', () => ({
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
}));

test.each([
  ['the user has denied access', async () => ({ granted: false }), 'refused'],
  ['the manifest lacks the permission', () => Promise.reject(new Error('Not declared')), []],
])('if %s, no photos are listed', async (_, permission, result) => {
  jest.mocked(getPermissionsAsync).mockImplementation(permission as never);
  jest.mocked(requestPermissionsAsync).mockImplementation(permission as never);
  expect(await recentPhotos()).toEqual(result);
});
