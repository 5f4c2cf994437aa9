/** As the service sends it, or as a calendar gives it. */
export type Moment = string | number | Date | null | undefined;

/** A day without a time ("1990-01-31") is that day here, wherever here is: it becomes its noon. */
export function toDate(value: Moment): Date | undefined {
  const dayOnly = typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value);
  const date = new Date(dayOnly ? `${value}T12:00:00` : value || NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/**
 * Writes a moment in the device's time zone. The pattern names year or yyyy, mon or mm (the month,
 * always), day or dd, hour, min and sec. Nothing, and what is no date, gives an empty text.
 */
export function formatDate(value: Moment, pattern = 'year/mon/day hour:min:sec'): string {
  const date = toDate(value);
  if (!date) return '';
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

/** A day as the device's own language writes it; what is no date stays as it is. */
export const convertUTCToLocal = (value = ''): string =>
  toDate(value)?.toLocaleDateString(undefined, {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  }) ?? value;

/** 2024-03-05, as requests carry a day. */
export const isoDay = (value: Moment): string => formatDate(value, 'yyyy-mm-dd');

/** A month or a day in words. Where months have numbers, the year comes first: "2026年12月1日". */
export function spellDay(year: number, monthName: string, day?: number): string {
  if (monthName.endsWith('月')) return `${year}年${monthName}${day ? `${day}日` : ''}`;
  if (monthName.endsWith('월')) return `${year}년 ${monthName}${day ? ` ${day}일` : ''}`;
  return `${day ? `${day} ` : ''}${monthName} ${year}`;
}

/** 09:07:02 05/03/2024, as messages and coupons show it. */
export const formatMoment = (value: Moment): string =>
  formatDate(value, 'hour:min:sec day/mon/year');
