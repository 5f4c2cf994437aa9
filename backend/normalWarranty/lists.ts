/*
 * Lists a store's warranty cases and shows a single one in detail. Both routes start from `own`,
 * which narrows the market's cases to those of the signed-in store, and end in `withFullUrls`,
 * which prepares a copy for the reply. A case of another store is therefore answered like one that
 * does not exist.
 */
import { type Context, Hono } from 'hono';

import { anyStatus } from '@/contract/cases';
import { type NormalWarrantyFilter, type NormalWarrantyRow } from '@/contract/normalWarranty';

import { body, id, number, oneOf, optional, query, text } from '../read';
import { onlyIn } from '../shared/markets';
import { replyPage } from '../shared/paging';
import { onThisHost, reply } from '../shared/replies';
import { checkOwner, storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { noSuchCase } from '../validation/access';
import { plateMatches } from '../vehicles/plates';
import { type WarrantyCase, warrantyCases } from './cases';

export const listRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/nw/case/list', onlyIn('MY', 'TW'), async (c) => {
    // The value stays text, "true" or "false", which is why the filter turns the stored boolean
    // into a string before comparing.
    const { zeroMiles } = query(c, { zeroMiles: oneOf('true', 'false') });
    const sent = await body<NormalWarrantyFilter>(c, {
      operatorId: id,
      retailerId: id,
      status: number,
      key: optional(text),
    });
    checkOwner(c.var.session, sent);
    // All three conditions must hold, but one matching keyword is enough, so a key can find a case
    // by the DOT code of any of its tyres. Filtering keeps the stored order.
    const found = own(c).filter(
      (one) =>
        String(one.zeroMiles) === zeroMiles &&
        (sent.status === anyStatus || sent.status === one.status) &&
        keywords(one).some((word) => plateMatches(word, sent.key)),
    );
    return replyPage(c, found, (one) => withFullUrls(c, one));
  })
  .get('/account/:accountId/retailer/nw/case/detail', onlyIn('MY', 'TW'), (c) => {
    const { caseId } = query(c, { caseId: number });
    const found = own(c).find((one) => one.id === caseId);
    if (!found) throw noSuchCase;
    return reply(c, withFullUrls(c, found));
  });

function own(c: Context<SignedIn>) {
  const store = storeOf(c);
  return warrantyCases(c.var.programme).filter(({ retailerId }) => retailerId === store.id);
}

/**
 * Zero-mile cases have no plate or phone, so this list can contain undefined entries.
 */
const keywords = ({ plateNumber, caseNumber, phone, normalWarrantyCaseItems }: WarrantyCase) => [
  plateNumber,
  caseNumber,
  phone,
  ...normalWarrantyCaseItems.map(({ productDot }) => productDot),
];

/**
 * The stored case is left untouched, so its paths stay free of a host. Photos are rebuilt with two
 * fields only, which keeps other stored evidence, such as rule ids, out of the reply.
 */
function withFullUrls(c: Context, one: WarrantyCase): NormalWarrantyRow {
  // A photo may have just one of the two addresses. The missing one stays undefined and gets no
  // host.
  const fullUrl = (address?: string) => address && onThisHost(c, address);
  return {
    ...one,
    normalWarrantyCaseItems: one.normalWarrantyCaseItems.map((tyre) => ({
      ...tyre,
      normalWarrantyCaseItemEvidences: tyre.normalWarrantyCaseItemEvidences?.map((photo) => ({
        imageUrl: fullUrl(photo.imageUrl),
        examplePhoto: fullUrl(photo.examplePhoto),
      })),
    })),
  };
}
