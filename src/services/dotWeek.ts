/**
 * Whether a string is a possible week of manufacture: week and two-digit year, such as "0325",
 * between `firstYear` and today. Without `firstYear` the week number has no upper limit.
 */
export function isDotWeek(text: string, firstYear?: number, today = new Date()): boolean {
  if (!/^\d{4}$/.test(text)) return false;
  const week = Number(text.slice(0, 2));
  const year = 2000 + Number(text.slice(2));
  if (week < 1 || year > today.getFullYear()) return false;
  // The programme's rule takes the number of weeks from `firstYear`, not from the tyre's year.
  if (firstYear !== undefined && (year < firstYear || week > getWeeksOneYear(firstYear)))
    return false;
  return year < today.getFullYear() || week <= getCurrentWeek(today);
}

/** Whether `week` is earlier than `limit`. */
export function isBefore(week: string, limit: string): boolean {
  const sortable = (text: string) => text.slice(2) + text.slice(0, 2);
  return sortable(week) < sortable(limit);
}

const aDay = 86_400_000;

/** The number of Sunday-to-Saturday weeks in a year, partial ones included, as in DOT codes. */
export function getWeeksOneYear(year: number): number {
  const days = (Date.UTC(year + 1, 0) - Date.UTC(year, 0)) / aDay;
  return Math.ceil((days + new Date(Date.UTC(year, 0)).getUTCDay()) / 7);
}

/** The week number of a date. Weeks run from Monday to Sunday, and week 1 contains 1 January. */
export function getCurrentWeek(date = new Date()): number {
  const year = date.getFullYear();
  const dayOfYear = (Date.UTC(year, date.getMonth(), date.getDate()) - Date.UTC(year, 0)) / aDay;
  const daysBefore = (new Date(year, 0).getDay() + 6) % 7;
  return Math.floor((dayOfYear + daysBefore) / 7) + 1;
}
