/** As the service sends it, or as a calendar gives it. */
type Moment = string | number | Date | null | undefined;

/**
 * Writes a moment in the device's time zone. The pattern names year or yyyy, mon or mm (the month,
 * always), day or dd, hour, min and sec. Nothing, and what is no date, gives an empty text.
 */
export function formatDate(value: Moment, pattern = 'year/mon/day hour:min:sec'): string {
  const date = new Date(value || NaN);
  if (Number.isNaN(date.getTime())) return '';
  const year = String(date.getFullYear());
  const month = twoDigits(date.getMonth() + 1);
  const day = twoDigits(date.getDate());
  const parts = {
    year,
    yyyy: year,
    mon: month,
    mm: month,
    day,
    dd: day,
    hour: twoDigits(date.getHours()),
    min: twoDigits(date.getMinutes()),
    sec: twoDigits(date.getSeconds()),
  };
  return Object.entries(parts).reduce((text, [token, part]) => text.replace(token, part), pattern);
}

const twoDigits = (part: number) => String(part).padStart(2, '0');

/** 2024/03/05 */
export const formatDay = (value: Moment): string => formatDate(value, 'year/mon/day');

/** 09:07:02 05/03/2024, as messages and coupons show it. */
export const formatMoment = (value: Moment): string =>
  formatDate(value, 'hour:min:sec day/mon/year');
