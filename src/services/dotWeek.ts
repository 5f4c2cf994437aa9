import { getCurrentWeek, getWeeksOneYear } from './registration';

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
  if (firstYear !== undefined && (year < firstYear || week > getWeeksOneYear(firstYear))) return false;
  return year < today.getFullYear() || week <= getCurrentWeek(today);
}

/** Whether the first week lies before the second. */
export function isBefore(week: string, limit: string): boolean {
  const sortable = (text: string) => text.slice(2) + text.slice(0, 2);
  return sortable(week) < sortable(limit);
}
