/*
 * Checks how an error code is turned into text: its own message, the retry message or the general
 * one. The expected strings are the English texts, so the locale is set before each test.
 */
import { ErrorCode, ErrorCodeReverseMap } from '@/contract/errorCodes';
import { setLocale } from '@/i18n';

import { getSafeErrorMessage } from './errorMessages';

const general = 'Server error, please try again later!';
const retry = (code: number) =>
  `Please retry. If it fails again, screenshot this (Code: ${code}) and contact support.`;

beforeEach(() => setLocale('en'));

// The codes are looked up in a map with numeric keys, so the string "3051" counts as unknown
// although the number 3051 has a text.
test.each([
  [3051, 'Batch file case is not allowed'],
  [5014, 'The currently vehicle still has a valid registration, so it cannot be registered again.'],
  ['default', general],
  [3052, retry(3052)],
  [1001, retry(1001)],
  [424242, general],
  ['3051', general],
  [undefined, general],
])('the message for code %p is %p', (code, message) => {
  expect(getSafeErrorMessage(code)).toBe(message);
});

test('a caller can override the two fallback messages', () => {
  const options = { defaultErrorMessage: 'unknown', systemErrorMessage: 'retry' };
  // 3053 has a text of its own, which takes precedence over both overrides.
  expect([424242, 3052, 3053].map((code) => getSafeErrorMessage(code, options))).toEqual([
    'unknown',
    'retry',
    'This item already has a Case. Please contact customer service for handling',
  ]);
});

test('a code maps back to its name', () => {
  expect(ErrorCodeReverseMap.get(3051)).toBe('CASE_BATCH_PROCESSING_UNSUPPORTED');
  expect(ErrorCodeReverseMap.get(ErrorCode.COMMON_SYSTEM_ERROR)).toBe('COMMON_SYSTEM_ERROR');
});
