import { validateTyreData } from './tyreFacts';

test('a size is complete only with all its parts', () => {
  const tyre = { dot: 'X', section: 205, aspect: 55, rim: 0 };
  expect(validateTyreData(tyre)).toBe(true);
  expect(validateTyreData(undefined, ['dot'])).toBe(false);
  expect(validateTyreData(tyre, ['dot'])).toBe(true);
  expect(validateTyreData(tyre, ['dot', 'sar'])).toBe(false);
  expect(validateTyreData({ ...tyre, rim: 16 }, ['sar'])).toBe(true);
});
