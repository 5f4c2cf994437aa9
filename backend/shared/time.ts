import { type Context } from 'hono';

import { toDate } from '@/services/dates';
import { type Market } from '@/services/marketTable';

import { type Open } from './programme';

export const dayMs = 86_400_000;

/** The moment so many days after another, or before it, as replies write it. */
export const daysFrom = (moment: string | number, days: number): string =>
  new Date(new Date(moment).getTime() + days * dayMs).toISOString();

export const isPast = (moment: string): boolean => Date.parse(moment) < Date.now();

/** The real service may send a time as ISO text or as milliseconds, so the markets here differ. */
const sendsMilliseconds: Market[] = ['MY', 'KR', 'TH'];

const timeFields = ['createdAt', 'createDate', 'expiresAt', 'expiredAt', 'expireDate', 'birthDay'];

/** A reply's data, with its times in the form that the market sends. */
export function withMarketTimes<T>(c: Context<Open>, data: T): T {
  if (!data || !sendsMilliseconds.includes(c.var.programme.market)) return data;
  return JSON.parse(JSON.stringify(data), (name, value) =>
    timeFields.includes(name) ? toDate(value)?.getTime() : value,
  );
}
