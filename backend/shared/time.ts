import { type Context } from 'hono';

import { toDate } from '@/services/dates';
import { type Market } from '@/services/marketTable';

import { type Open } from './programme';

export const dayMs = 86_400_000;

/** Adds `days`, which may be negative, to a time and returns an ISO string. */
export const daysFrom = (moment: string | number, days: number): string =>
  new Date(new Date(moment).getTime() + days * dayMs).toISOString();

export const isPast = (moment: string): boolean => Date.parse(moment) < Date.now();

/** The real service may send times as ISO strings or as milliseconds, so the stand-in uses both. */
const sendsMilliseconds: Market[] = ['MY', 'KR', 'TH'];

const timeFields = ['createdAt', 'createDate', 'expiresAt', 'expiredAt', 'expireDate', 'birthDay'];

/** Converts the times in a response's data to the market's format. */
export function withMarketTimes<T>(c: Context<Open>, data: T): T {
  if (!data || !sendsMilliseconds.includes(c.var.programme.market)) return data;
  return JSON.parse(JSON.stringify(data), (name, value) =>
    timeFields.includes(name) ? toDate(value)?.getTime() : value,
  );
}
