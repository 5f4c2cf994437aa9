import { type Timestamp } from '@/contract/read';

/** A timestamp from the service, or a `Date` from the calendar. */
export type Moment = Timestamp | Date | null | undefined;

/**
 * Returns undefined for an invalid date. A date without a time ("1990-01-31") becomes local noon,
 * so it is the same day in every time zone. A time without a zone is local time.
 */
export function toDate(value: Moment): Date | undefined {
  const date = new Date(typeof value === 'string' ? parseDate(value.trim()) : value || NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

const dayFormat = /^(\d{4})[-/.](\d\d?)[-/.](\d\d?)(?:(?:T|,? +)(.+))?$/i;
const timeFormat =
  /^(\d\d?):(\d\d)(?::(\d\d)([.,]\d+)?)? *([AP]M)? *(Z|GMT|UTC)? *(?:([+-])(\d\d):?(\d\d)?)?(?: *[([].*)?$/i;

/**
 * Returns milliseconds, or NaN. `Date.parse` isn't used because JavaScript engines accept different
 * formats: Hermes rejects "2024/03/05", for example.
 */
function parseDate(text: string): number {
  if (/^-?\d{9,}$/.test(text)) return Number(text);
  const dayParts = dayFormat.exec(withNumericMonth(text));
  const timeParts = timeFormat.exec(dayParts?.[4] ?? '12:00');
  if (!dayParts || !timeParts) return NaN;

  const [year, month, day] = dayParts.slice(1).map(Number);
  const [, hours, min, sec = 0, fraction = '', half, utc, sign, zoneHours = 0, zoneMin = 0] =
    timeParts;
  const hour = half ? (Number(hours) % 12) + (/p/i.test(half) ? 12 : 0) : Number(hours);
  const dayExists = new Date(Date.UTC(year, month - 1, day)).getUTCMonth() === month - 1;
  if (!dayExists || hour > 24 || Number(min) > 59) return NaN;

  const millis = Number(fraction.slice(1, 4).padEnd(3, '0'));
  const parts = [year, month - 1, day, hour, Number(min), Number(sec), millis] as const;
  if (!utc && !sign) return new Date(...parts).getTime();
  const offset = (Number(zoneHours) * 60 + Number(zoneMin)) * 60_000;
  return Date.UTC(...parts) + (sign === '-' ? offset : -offset);
}

const months = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');

/** "Tue, 05 Mar 2024 …" and "March 5, 2024 …" become "2024-3-05 …" and "2024-3-5 …". */
const withNumericMonth = (text: string) =>
  text.replace(
    /^(?:[a-z]+,? )??(?:(\d\d?) )?([a-z]{3})[a-z]* (?:(\d\d?),? )?(\d{4})/i,
    (_, dayBefore: string | undefined, name: string, dayAfter: string | undefined, year: string) =>
      `${year}-${months.indexOf(name.toLowerCase()) + 1}-${dayBefore ?? dayAfter}`,
  );

/**
 * Formats a date in the device's time zone, or returns '' if it is missing or invalid. The
 * pattern's tokens are year or yyyy, mon or mm (always the month), day or dd, hour, min and sec.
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

/** Formats a date in the device's locale. A value that isn't a date is returned unchanged. */
export const convertUTCToLocal = (value: Timestamp = ''): string =>
  toDate(value)?.toLocaleDateString(undefined, {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  }) ?? String(value || '');

/** 2024-03-05, the date format of requests. */
export const isoDay = (value: Moment): string => formatDate(value, 'yyyy-mm-dd');

/**
 * Formats a month or day with the month's name. In Chinese, Japanese and Korean the year comes
 * first: "2026年12月1日".
 */
export function spellDay(year: number, monthName: string, day?: number): string {
  if (monthName.endsWith('月')) return `${year}年${monthName}${day ? `${day}日` : ''}`;
  if (monthName.endsWith('월')) return `${year}년 ${monthName}${day ? ` ${day}일` : ''}`;
  return `${day ? `${day} ` : ''}${monthName} ${year}`;
}

/** 09:07:02 05/03/2024, the format shown in messages and coupons. */
export const formatMoment = (value: Moment): string =>
  formatDate(value, 'hour:min:sec day/mon/year');
