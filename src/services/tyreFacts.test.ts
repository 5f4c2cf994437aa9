/*
 * Pins down how missing and zero parts of a tyre's size affect its completeness and its text.
 */
import { sizeText, validateTyreData } from './tyreFacts';

test('a size is complete only with all its parts', () => {
  const tyre = { dot: 'X', section: 205, aspect: 55, rim: 0 };
  expect(validateTyreData(tyre)).toBe(true);
  expect(validateTyreData(undefined, ['dot'])).toBe(false);
  // The rim of 0 does no harm until "sar" is required, as in the next check.
  expect(validateTyreData(tyre, ['dot'])).toBe(true);
  expect(validateTyreData(tyre, ['dot', 'sar'])).toBe(false);
  expect(validateTyreData({ ...tyre, rim: 16 }, ['sar'])).toBe(true);
});

test.each([
  [{ section: '205', aspect: '55', rim: '16' }, '205/55R16', '205/55 R 16'],
  [{ section: 205, aspect: 0, rim: 16 }, '205R16', '205 R 16'],
  [{ section: 205, aspect: 55, rim: 0 }, '205/55', '205/55'],
  [{ rim: 16 }, 'R16', 'R 16'],
  [{}, '', ''],
])('a size shows only its known parts: %j', (tyre, close, apart) => {
  // The third column is the compact form, the fourth the one with `apart`.
  expect([sizeText(tyre), sizeText(tyre, true)]).toEqual([close, apart]);
});
