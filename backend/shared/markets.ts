import { createMiddleware } from 'hono/factory';

import { type Market, markets } from '@/services/marketTable';

import { type Open } from './programme';
import { ApiError } from './replies';

/** For a route that only some markets have: `.get(path, onlyIn('JP'), (c) => …)`. */
export const onlyIn = (...served: Market[]) =>
  createMiddleware<Open>(async (c, next) => {
    const { market } = c.var.programme;
    if (!served.includes(market)) throw new ApiError(404, `${market} has no such address.`);
    await next();
  });

/** For the usual route, where some markets have one of their own in its place. */
export const notIn = (...others: Market[]) =>
  onlyIn(...markets.filter((market) => !others.includes(market)));
