/*
 * Checks how moments are written as text and how text is read as a moment. The first table
 * compares finished strings; the second passes texts in many notations through `toDate`, grouped
 * by the one result they must all give.
 */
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

/**
 * The clock reading of `march`, but in UTC: 14:37:02 at +05:30 is 330 minutes earlier, 09:07:02.
 */
const utc = new Date(Date.UTC(2024, 2, 5, 9, 7, 2));

// 2024-02-31 gives undefined because `Date.UTC` rolls it over into March, so the month no longer
// matches.
test.each<[string, Date | undefined, string[]]>([
  [
    'a day without a time is that day in every time zone',
    new Date(2024, 2, 5, 12),
    ['2024-03-05', '2024/03/05', '2024.3.5', '5 Mar 2024', 'March 5, 2024'],
  ],
  [
    'a time without a zone is local',
    march,
    ['2024-03-05T09:07:02', '2024-3-5 9:07:02', '2024/03/05 09:07:02', 'Mar 5, 2024, 9:07:02 AM'],
  ],
  [
    'a time zone is applied in any notation',
    utc,
    [
      String(utc.getTime()),
      '2024-03-05T09:07:02.000400Z',
      '2024-03-05T09:07:02.000+0000',
      '2024-03-05 14:37:02 +05:30',
      '2024-03-04T23:07:02-10',
      '2024-03-05T18:07:02+09:00[Asia/Tokyo]',
      'Tue, 05 Mar 2024 09:07:02 GMT',
      'Tue Mar 05 2024 18:07:02 GMT+0900 (Japan Standard Time)',
    ],
  ],
  [
    'formats that only some engines parse are rejected',
    undefined,
    ['03/05/2024', '2024-02-31', '2024-13-01', '2024-03-05 soon', 'Tyre 1', 'Mar 2024', '0'],
  ],
])('%s', (_, expected, texts) => {
  // Each text is paired with its result, so a failure shows which notation broke.
  expect(texts.map((text) => [text, toDate(text)])).toEqual(texts.map((text) => [text, expected]));
});
