import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { cors } from 'hono/cors';

import { type Market, markets } from '@/services/marketTable';

import { injectFaults } from './shared/faults';
import { maxUploadBytes } from './shared/photos';
import { type Open, type Programme } from './shared/programme';
import { ApiError, invalid, replyError } from './shared/replies';
import { requireSession, type SignedIn } from './shared/sessions';
import { type Subject } from './shared/subject';
import * as subjects from './subjects';

const isMarket = (name = ''): name is Market => markets.some((market) => market === name);

/** The default market, for host names without one (a phone on the local network). */
const ownMarket = (): Market => {
  const named = process.env.MARKET?.toUpperCase();
  return isMarket(named) ? named : 'AU';
};

/** The market named by the first label of the host: `kr.localhost` is KR. */
export const marketOf = (url: string, otherwise = ownMarket()): Market => {
  const label = new URL(url).hostname.split('.')[0].toUpperCase();
  return isMarket(label) ? label : otherwise;
};

/**
 * Creates the stand-in for the programme's service, with seed data for all markets. Serve it on a
 * port (server.ts) or call it directly in a test: `createService().request(url, init)`.
 */
export function createService(options: Partial<Programme> = {}) {
  const programmes = new Map<Market, Programme>();
  const programmeOf = (market: Market) => {
    const programme = programmes.get(market) ?? { ...options, market };
    programmes.set(market, programme);
    return programme;
  };

  const service = new Hono<Open>();
  service.use(async (c, next) => {
    c.set('programme', programmeOf(marketOf(c.req.url, options.market)));
    await next();
  });
  service.use(
    '/api/*',
    cors({
      origin: '*',
      allowHeaders: ['AccountId', 'Authorization', 'app-ver', 'language', 'Content-type'],
      maxAge: 86_400,
    }),
    // Otherwise browsers and iOS cache responses on disk, where they outlive the session.
    (c, next) => {
      c.header('Cache-Control', 'no-store');
      return next();
    },
    injectFaults,
    bodyLimit({
      maxSize: maxUploadBytes,
      onError: (c) => replyError(c, invalid('This file is too large.')),
    }),
  );

  const all: Subject[] = Object.values(subjects);
  all.flatMap(({ open = [] }) => open).forEach((routes) => service.route('/api', routes));
  const signedIn = new Hono<SignedIn>();
  signedIn.use(requireSession);
  all.flatMap((subject) => subject.signedIn ?? []).forEach((routes) => signedIn.route('/', routes));
  service.route('/api', signedIn);

  service.all('/api/*', (c) =>
    c.json({ code: 404, success: false, data: null, message: 'Not found' }, 404),
  );
  all.flatMap(({ pages = [] }) => pages).forEach((pages) => service.route('/', pages));
  service.onError((error, c) => {
    if (error instanceof ApiError) return replyError(c, error);
    console.error(error);
    return replyError(c, new ApiError(500, 'Something went wrong.'));
  });
  return Object.assign(service, { programmeOf });
}
