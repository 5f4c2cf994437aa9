/*
 * Checks which link or tip each phone brand and system ends up with. Each case sets the platform
 * and brand, passes the links as JSON, and then looks at both possible outcomes: a URL handed to
 * the mocked browser, or a prompt.
 */
import * as Device from 'expo-device';
import { Platform } from 'react-native';

import { t } from '@/i18n';
import { showUrl } from '@/platform/browser';

import * as prompt from './prompt';
import { openStorePage } from './storePage';

jest.mock('expo-device', () => ({ brand: '' }));
jest.mock('@/platform/browser', () => ({ showUrl: jest.fn(async () => undefined) }));
const showPrompt = jest.spyOn(prompt, 'showPrompt');

const HUAWEI = 'https://huawei.example/';
const Android = 'market://details?id=a';
const IOS = 'https://apple.example/';

test.each([
  ['android', 'HONOR', { HUAWEI, Android, IOS }, HUAWEI],
  ['android', 'Huawei', { HUAWEI: ' ', Android }, Android],
  ['android', 'samsung', { HUAWEI, Android }, Android],
  ['android', 'samsung', { HUAWEI, Android: '' }, t('install_tip.android')],
  ['android', 'samsung', { Android: 'javascript:alert(1)' }, t('install_tip.android')],
  ['ios', 'Apple', { HUAWEI, Android, IOS }, IOS],
  ['ios', 'Apple', { Android }, t('install_tip.ios')],
] as const)('%s on %s with %j: %s', async (os, brand, links, shown) => {
  // Forgets the calls of the previous case but keeps the mocks' implementations, so `showUrl`
  // still resolves.
  jest.clearAllMocks();
  jest.replaceProperty(Platform, 'OS', os);
  jest.replaceProperty(Device, 'brand', brand);
  await openStorePage(JSON.stringify(links));
  const messages = showPrompt.mock.calls.map(([{ message }]) => message);
  // URLs and messages are joined into one list, so a case also fails if a tip appears after a page
  // has opened.
  expect([...jest.mocked(showUrl).mock.calls.flat(), ...messages]).toEqual([shown]);
});
