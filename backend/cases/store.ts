/*
 * Lists the cases of a signed-in retailer, page by page. JP has its own path and sends the filter
 * in the body, while the other markets send it in the query. Both routes end in `listed`, which
 * narrows down `ownCases` and turns what is left into records.
 */
import { type Context, Hono } from 'hono';

import { anyStatus, type StoreCaseFilter } from '@/contract/cases';

import { type Case, casesOf } from '../filing/cases';
import { caseRecord } from '../filing/replyRecords';
import { anyText, body, id, number, oneOf, query } from '../read';
import { notIn, onlyIn } from '../shared/markets';
import { replyPage } from '../shared/paging';
import { checkOwner } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { plateMatches } from '../vehicles/plates';

const filter = { retailerId: id, status: number, plateNumber: anyText };

export const storeRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/case/list', notIn('JP'), (c) => listed(c, query(c, filter)))
  .post('/account/:accountId/retailer/jp/case/list', onlyIn('JP'), async (c) =>
    listed(c, await body<StoreCaseFilter>(c, { ...filter, productType: oneOf('PLT') })),
  );

/**
 * The sent `retailerId` goes only to `checkOwner`. Which cases are found depends on the session.
 */
function listed(c: Context<SignedIn>, sent: StoreCaseFilter) {
  checkOwner(c.var.session, sent);
  // Duplicates are already gone here, so a case for several tyres matches by the status and plate
  // of its first tyre.
  const found = ownCases(c).filter(
    ({ status, tyre }) =>
      (sent.status === anyStatus || sent.status === status) &&
      plateMatches(tyre.registration.vehicle?.plateNumber, sent.plateNumber),
  );
  return replyPage(c, found, (one) => caseRecord(c.var.programme, one));
}

/** The signed-in user's cases. A case for several tyres is listed once, with its first tyre. */
export const ownCases = (c: Context<SignedIn>): Case[] =>
  casesOf(c.var.programme, c.var.session).filter(
    (one, place, all) => all.findIndex((other) => other.caseNumber === one.caseNumber) === place,
  );
