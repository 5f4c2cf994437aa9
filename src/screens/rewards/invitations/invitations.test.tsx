/*
 * Checks copying, saving, the terms link and the paged history through the real screens. The
 * clipboard, the photo library, the browser and the capture are replaced, so the tests can choose
 * each outcome and count the calls. Because the mocks are reset before each test, a test has to
 * set the permission and clipboard results it needs before it presses a button.
 */
import { fireEvent } from '@testing-library/react-native';
import { setImageAsync, setStringAsync } from 'expo-clipboard';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { FlatList } from 'react-native';

import { showUrl } from '@/platform/browser';
import { actAndSettle, answering, openScreen, press, pressTwice, screen, shows } from '@/testing';

jest.mock('@/platform/browser');
jest.mock('expo-clipboard', () => ({ setImageAsync: jest.fn(), setStringAsync: jest.fn() }));
jest.mock('expo-media-library', () => ({
  Asset: { create: jest.fn() },
  requestPermissionsAsync: jest.fn(),
}));
// A plain function and not a mock, so the reset below leaves its result in place.
jest.mock('react-native-view-shot', () => ({ captureRef: async () => '/cache/card.jpg' }));

// Resetting also removes the results set by earlier tests. A mock without a new one returns
// undefined.
beforeEach(() => jest.resetAllMocks());

const inviter = {
  market: 'MY',
  as: 'customer',
  language: 'en',
  params: { campaignId: 501 },
} as const;
const details = 'invite/campaign/details/query';

const permit = (granted: boolean) =>
  (requestPermissionsAsync as jest.Mock).mockResolvedValue({ granted });

test('without a code there is nothing to copy, to scan or to save', async () => {
  // The first answer lacks a code and must be treated as a failed load, which is why Try again
  // appears. The retry then gets the regular invitation.
  await openScreen('InviteFriends', { ...inviter, faults: [answering(details, {}, 1)] });
  expect(screen.queryByRole('button', { name: /Copy|Save Image/ })).toBeNull();
  expect(screen.queryByRole('img')).toBeNull();

  await press('Try again');
  // The clipboard first reports false and then true. A result of false has to count as a failure
  // even though nothing was thrown.
  jest.mocked(setStringAsync).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await press('Copy');
  expect(shows('Copy failed')).toBe(true);
  await press('Copy');
  expect(shows('Copy success')).toBe(true);
  expect(setStringAsync).toHaveBeenLastCalledWith('FRIEND88');
});

test('the card is saved once if permitted, even if copying it to the clipboard fails', async () => {
  await openScreen('InviteFriends', inviter);
  permit(false);
  await press('Save Image');
  expect(shows('Save image failed')).toBe(true);
  expect(setImageAsync).not.toHaveBeenCalled();

  permit(true);
  // By the time the clipboard rejects the picture, it is already permitted to be saved, so the
  // prompt must still report success.
  jest.mocked(setImageAsync).mockRejectedValue(new Error('No pictures.'));
  await pressTwice('Save Image');
  expect(shows('Save image success')).toBe(true);
  expect(jest.mocked(Asset.create).mock.calls).toEqual([['file:///cache/card.jpg']]);
});

// A web address is opened once. Another scheme or an empty address must not reach the browser.
test.each([
  ['https://example.com/terms', 1],
  ['market://details?id=other', 0],
  ['', 0],
])('terms at "%s" are opened %i times', async (termAndConditions, times) => {
  const faults = [answering(details, { inviteCode: 'A1', termAndConditions })];
  await openScreen('InviteFriends', { ...inviter, faults });
  await press('Terms & Conditions', 'link');
  expect(showUrl).toHaveBeenCalledTimes(times);
});

test('the history keeps friends with the same name, and loads forty per page', async () => {
  const { sent } = await openScreen('InvitationHistory', { ...inviter, as: 'fleetCustomer' });
  const list = () => screen.UNSAFE_getByType(FlatList);
  // There are 41 friends, so the first page holds 40 and one is left for the second.
  expect([shows('41'), list().props.data.length]).toEqual([true, 40]);
  await actAndSettle(() => fireEvent(list(), 'endReached'));
  // Reaching the end again must not ask for a third page: the count stays at two requests. All 41
  // rows remain, so rows can't be merged by name.
  await actAndSettle(() => fireEvent(list(), 'endReached'));
  expect(list().props.data).toHaveLength(41);
  expect(sent('invite/history')).toHaveLength(2);
  expect(shows(/missing/)).toBe(false);
});
