/*
 * Checks that used-up and expired programmes are refused, and that the role and market decide
 * about the rest.
 */
import { checkAvailableProgram } from './programmes';

test('a case needs a programme that can still be used', () => {
  // Usable as it stands, so each case below changes one condition at a time.
  const extended = { type: 'EW', expired: false, status: 1 };
  expect(checkAvailableProgram([{ ...extended, status: 7 }], 'RETAILER', 'AU')).toBe(false);
  expect(checkAvailableProgram([{ ...extended, expired: true }], 'RETAILER', 'AU')).toBe(false);
  expect(checkAvailableProgram([extended], 'CUSTOMER', 'AU')).toBe(true);
  expect(checkAvailableProgram([extended], 'CUSTOMER', 'JP')).toBe(false);
  expect(checkAvailableProgram([extended], 'RETAILER', 'JP')).toBe(true);
  expect(checkAvailableProgram(null, 'RETAILER', 'AU')).toBe(false);
});
