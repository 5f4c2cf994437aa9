/*
 * Checks what `filterRetailerPhone` keeps of numbers and dealer account ids.
 */
import { filterRetailerPhone } from './phone';

test.each([
  ['400000001', '400000001'],
  ['400 000-001', '400000001'],
  ['+61 400 000 001', '400000001'],
  ['400a', '400'],
  ['', ''],
])('a phone field keeps only the number from typed or pasted text: "%s"', (typed, kept) => {
  expect(filterRetailerPhone(typed)).toBe(kept);
});

// Letters are kept only as far as they spell the prefix, so `plx` ends at `pl`.
test.each([
  ['p', 'p'],
  ['pl', 'pl'],
  ['PLR', 'PLR'],
  ['plx', 'pl'],
  ['plr 1002', 'plr1002'],
  ['PLR10x', 'PLR10'],
])('a retailer’s field also accepts a dealer account: "%s"', (typed, kept) => {
  expect(filterRetailerPhone(typed)).toBe(kept);
});
