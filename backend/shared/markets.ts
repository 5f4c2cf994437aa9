import { createMiddleware } from 'hono/factory';

import { type Market, markets } from '@/services/marketTable';

import { type Open } from './programme';
import { ApiError } from './replies';

/** Limits a route to these markets: `.get(path, onlyIn('JP'), (c) => …)`. */
export const onlyIn = (...served: Market[]) =>
  createMiddleware<Open>(async (c, next) => {
    const { market } = c.var.programme;
    if (!served.includes(market)) throw new ApiError(404, `${market} has no such address.`);
    await next();
  });

/** Disables a route in these markets. */
export const notIn = (...others: Market[]) =>
  onlyIn(...markets.filter((market) => !others.includes(market)));
