import { type Timestamp } from '@/contract/read';

/** As the service sends it, or as a calendar gives it. */
export type Moment = Timestamp | Date | null | undefined;

/**
 * A day without a time ("1990-01-31") is that day in every time zone: it becomes its local noon. A
 * time without a zone is local too.
 */
export function toDate(value: Moment): Date | undefined {
  const date = new Date(typeof value === 'string' ? parseDate(value.trim()) : value || NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

const dayFormat = /^(\d{4})[-/.](\d\d?)[-/.](\d\d?)(?:(?:T|,? +)(.+))?$/i;
const timeFormat =
  /^(\d\d?):(\d\d)(?::(\d\d)([.,]\d+)?)? *([AP]M)? *(Z|GMT|UTC)? *(?:([+-])(\d\d):?(\d\d)?)?(?: *[([].*)?$/i;

/**
 * Gives milliseconds, or NaN. The text never goes to `Date` itself, because the engines of phones and
 * browsers each accept other formats: a phone's reads no "2024/03/05".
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
export const convertUTCToLocal = (value: Timestamp = ''): string =>
  toDate(value)?.toLocaleDateString(undefined, {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  }) ?? String(value || '');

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
