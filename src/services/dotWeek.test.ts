/*
 * Checks validity, ordering and week counting with fixed dates, so the outcome doesn't depend on
 * the day of the run.
 */
import { getCurrentWeek, getWeeksOneYear, isBefore, isDotWeek } from './dotWeek';

/** A Friday in week 12. */
const today = new Date(2024, 2, 22);

// A `firstYear` of 0 leaves the year without a practical lower bound but still caps the week:
// `Date.UTC` reads year 0 as 1900, which has 53 weeks, so "5323" passes and "5423" fails.
test.each([
  ['0100', 0, true],
  ['5323', 0, true],
  ['5423', 0, false],
  ['0023', 0, false],
  ['1224', 0, true],
  ['1324', 0, false],
  ['0125', 0, false],
  ['5220', 2021, false],
  ['5423', 2020, false],
  ['9923', undefined, true],
  ['123', 0, false],
  ['12a4', 0, false],
])('week %s from %s on: %s', (week, firstYear, valid) => {
  expect(isDotWeek(week, firstYear, today)).toBe(valid);
});

test('weeks are compared by year first', () => {
  const limit = '1024';
  expect(['0924', '1024', '0125', '5223'].map((week) => isBefore(week, limit))).toEqual([
    true,
    false,
    false,
    true,
  ]);
});

test('weeks are counted as DOT codes count them', () => {
  expect([2000, 2023, 2024, 2028].map(getWeeksOneYear)).toEqual([54, 53, 53, 54]);
  // 1 January 2023 is a Sunday, so week 1 lasts a single day.
  const weeks = [
    [new Date(2023, 0, 1), 1],
    [new Date(2023, 0, 2), 2],
    [new Date(2024, 0, 7, 23), 1],
    [new Date(2024, 0, 8), 2],
    [new Date(2024, 11, 31), 53],
  ] as const;
  for (const [date, week] of weeks) expect(getCurrentWeek(date)).toBe(week);
});
