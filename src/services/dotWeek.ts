/**
 * Whether a text is a week in which a tyre can have been made: week and two-digit year, such as
 * "0325", from the first year on and not after today. Without a first year any week number passes.
 */
export function isDotWeek(text: string, firstYear?: number, today = new Date()): boolean {
  if (!/^\d{4}$/.test(text)) return false;
  const week = Number(text.slice(0, 2));
  const year = 2000 + Number(text.slice(2));
  if (week < 1 || year > today.getFullYear()) return false;
  // The programme bounds the week by its first year, whatever the year of the tyre.
  if (firstYear !== undefined && (year < firstYear || week > getWeeksOneYear(firstYear)))
    return false;
  return year < today.getFullYear() || week <= getCurrentWeek(today);
}

/** Whether the first week lies before the second. */
export function isBefore(week: string, limit: string): boolean {
  const sortable = (text: string) => text.slice(2) + text.slice(0, 2);
  return sortable(week) < sortable(limit);
}

const aDay = 86_400_000;

/** How many weeks from Sunday to Saturday the year touches, as DOT codes number them. */
export function getWeeksOneYear(year: number): number {
  const days = (Date.UTC(year + 1, 0) - Date.UTC(year, 0)) / aDay;
  return Math.ceil((days + new Date(Date.UTC(year, 0)).getUTCDay()) / 7);
}

/** The number of the week from Monday to Sunday; the first holds 1 January. */
export function getCurrentWeek(date = new Date()): number {
  const year = date.getFullYear();
  const dayOfYear = (Date.UTC(year, date.getMonth(), date.getDate()) - Date.UTC(year, 0)) / aDay;
  const daysBefore = (new Date(year, 0).getDay() + 6) % 7;
  return Math.floor((dayOfYear + daysBefore) / 7) + 1;
}
