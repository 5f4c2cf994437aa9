/*
 * Answers the home screen's requests of a signed-in user: banners, a store's counts and strikes,
 * and the latest app version. Counts and strikes take a `retailerId` from the query, which
 * `ownRetailer` compares with the session before anything is read. The version reply depends on
 * the user's store as well.
 */
import { Hono } from 'hono';

import {
  type LatestVersion,
  type RetailerCounts,
  type StoreLinks,
  type StrikeRecord,
} from '@/contract/home';
import { type Sent } from '@/contract/read';

import { version } from '../../package.json';
import { ownCases } from '../cases/store';
import { number, query } from '../read';
import { registrations } from '../registration/registrations';
import { notIn, onlyIn } from '../shared/markets';
import { unknownPerson } from '../shared/people';
import { perMarket } from '../shared/programme';
import { onThisHost, reply } from '../shared/replies';
import { type Session, type SignedIn } from '../shared/sessions';
import { warnedRetailer } from '../shared/users';
import { bannersOf } from './articles';
import { newVersion } from './newVersion';

/**
 * `perMarket` keeps a separate map for each market. Only the warned store has an entry; for others
 * the route answers with an inactive record of 0 strikes out of 3.
 */
const strikes = perMarket(
  () =>
    new Map<number, StrikeRecord>([[warnedRetailer, { active: true, strike: 1, maxStrike: 3 }]]),
);

/** Throws unless `retailerId` is the signed-in user's store. */
function ownRetailer({ user }: Session, retailerId: number) {
  // A user without a store has undefined here, which equals no number, so customers are refused
  // too.
  if (user.retailer?.id !== retailerId) throw unknownPerson('retailer');
  return retailerId;
}

/**
 * Both count addresses share one handler. Their market guards must stay above it, because Hono
 * runs handlers in the order of registration.
 */
export const homeRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/banner/list', (c) => reply(c, bannersOf(c, c.var.programme)))
  .use('/account/:accountId/retailer/case-and-registration/count', notIn('JP'))
  .use('/account/:accountId/retailer/jp/case-and-registration/count', onlyIn('JP'))
  .on(
    'GET',
    [
      '/account/:accountId/retailer/case-and-registration/count',
      '/account/:accountId/retailer/jp/case-and-registration/count',
    ],
    (c) => {
      const { retailerId } = query(c, { retailerId: number });
      const own = ownRetailer(c.var.session, retailerId);
      // Registrations are filtered by store here, whereas `ownCases` works out the cases from the
      // request's context.
      const registered = registrations(c.var.programme).filter(
        (registration) => registration.retailerId === own,
      );
      return reply<RetailerCounts>(c, {
        registrations: registered.length,
        cases: ownCases(c).length,
      });
    },
  )
  .get('/account/:accountId/strike/config', (c) => {
    const { retailerId } = query(c, { retailerId: number });
    const record = strikes(c.var.programme).get(ownRetailer(c.var.session, retailerId));
    return reply<StrikeRecord>(c, record ?? { active: false, strike: 0, maxStrike: 3 });
  })
  .get('/account/:accountId/app/version/latest', (c) => {
    // Only one store is offered the new version, so the prompt doesn't interrupt other users.
    const first = c.var.session.user.retailer?.id === warnedRetailer;
    // The links lead to the same page for all three stores, and they travel as a JSON string
    // inside the JSON reply, as the notes do. Other users get the version from package.json and an
    // empty list of notes.
    const store = onThisHost(c, '/store');
    const links: StoreLinks = { HUAWEI: store, Android: store, IOS: store };
    return reply<Sent<LatestVersion>>(c, {
      version: first ? newVersion.version : version,
      requiredVersion: null,
      downloadUrl: JSON.stringify(links),
      releaseNotes: JSON.stringify(first ? newVersion.notes[c.var.programme.market] : []),
    });
  });
