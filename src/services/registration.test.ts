/*
 * Checks which programmes let a case be filed, given their state, the user's role and the market,
 * and when tyre data counts as complete.
 */
import { checkAvailableProgram } from './registration';
import { validateTyreData } from './tyreFacts';

test('a case needs a programme that can still be used', () => {
  const extended = { type: 'EW', expired: false, status: 1 };
  expect(checkAvailableProgram([{ ...extended, status: 7 }], 'RETAILER', 'AU')).toBe(false);
  expect(checkAvailableProgram([{ ...extended, expired: true }], 'RETAILER', 'AU')).toBe(false);
  expect(checkAvailableProgram([extended], 'CUSTOMER', 'AU')).toBe(true);
  // The programme is the same in these lines: for type `EW` a customer also needs a market that
  // allows it, while a retailer doesn't.
  expect(checkAvailableProgram([extended], 'CUSTOMER', 'JP')).toBe(false);
  expect(checkAvailableProgram([extended], 'RETAILER', 'JP')).toBe(true);
  expect(checkAvailableProgram(null, 'RETAILER', 'AU')).toBe(false);
});

test('a size is complete only with all its parts', () => {
  // The rim of 0 counts as missing once `sar` is asked for.
  const tyre = { dot: 'X', section: 205, aspect: 55, rim: 0 };
  expect(validateTyreData(tyre)).toBe(true);
  expect(validateTyreData(undefined, ['dot'])).toBe(false);
  expect(validateTyreData(tyre, ['dot'])).toBe(true);
  expect(validateTyreData(tyre, ['dot', 'sar'])).toBe(false);
  expect(validateTyreData({ ...tyre, rim: 16 }, ['sar'])).toBe(true);
});
