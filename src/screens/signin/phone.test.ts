import { filterCustomerPhone, filterRetailerPhone } from './phone';

test.each([
  ['400000001', '400000001'],
  ['-12', '-12'],
  ['400-', ''],
  ['.', ''],
  ['', ''],
])('a customer’s field holds a number or nothing: "%s"', (typed, kept) => {
  expect(filterCustomerPhone(typed)).toBe(kept);
});

test.each([
  ['p', 'p'],
  ['pl', 'pl'],
  ['PLR', 'PLR'],
  ['plx', ''],
  ['plr1002', 'plr1002'],
  ['PLRx', 'plr'],
  ['4a', '4'],
  ['40a', ''],
  ['400a', 'plr'],
  ['4000a', '4000a'],
  ['12-3456789', '12-3456789'],
])('a retailer’s field takes a number or a dealer account: "%s"', (typed, kept) => {
  expect(filterRetailerPhone(typed)).toBe(kept);
});
