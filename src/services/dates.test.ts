import { formatDate, formatDay, formatMoment, toDate } from './dates';

const october = new Date(2024, 9, 1);
const march = new Date(2024, 2, 5, 9, 7, 2);

test.each([
  [formatDate(october), '2024/10/01 00:00:00'],
  [formatDate(october.getTime(), 'yyyy-mm-dd'), '2024-10-01'],
  [formatDate(october.toISOString(), 'dd/mm/yyyy'), '01/10/2024'],
  [formatDate(march, 'hour:min on mm'), '09:07 on 03'],
  [formatDay(march), '2024/03/05'],
  [formatMoment(march), '09:07:02 05/03/2024'],
  [formatDate(null) + formatDate('') + formatDate(0) + formatDate('no date'), ''],
])('%s', (written, expected) => {
  expect(written).toBe(expected);
});

test('a day without a time is that day in every time zone', () => {
  expect(toDate('1990-01-31')).toEqual(new Date(1990, 0, 31, 12));
});
