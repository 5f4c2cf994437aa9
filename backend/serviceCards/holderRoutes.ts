/*
 * Lets signed-in customers list their cards, open one with its QR code, read its uses and look up
 * stores by id. The three card routes start from `ownCards`, which narrows the market’s cards to
 * the holder’s phone number. Somebody else’s card therefore gets the same error as one that
 * doesn’t exist.
 */
import { type Context, Hono } from 'hono';

import { type CardRetailer } from '@/contract/serviceCards';

import { id, listBody, number, query } from '../read';
import { replyAsOnePage, replyPage } from '../shared/paging';
import { canonical } from '../shared/people';
import { ApiError, reply } from '../shared/replies';
import { checkOwner } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { hasStatus } from './cards';
import { cards } from './examples';
import { cardRecord, shopsOf } from './records';

/** Routes with which customers view their cards. */
export const holderRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/customer/service-card/instances', (c) => {
    const { customerId, status } = query(c, { customerId: number, status: number });
    // The id sent is only checked against the session. Which cards are found depends on the phone
    // number of the signed-in user.
    checkOwner(c.var.session, { customerId });
    const found = ownCards(c).filter((card) => hasStatus(card, status));
    return replyPage(c, found, (card) => cardRecord(c.var.programme, card));
  })

  .get('/account/:accountId/customer/service-card/instances/:id', (c) => {
    const card = ownCard(c, Number(c.req.param('id')));
    // `cardRecord` leaves the QR code out, so it is added here, for the holder’s own card.
    return reply(c, { ...cardRecord(c.var.programme, card), qrCode: card.qrCode });
  })

  .get('/account/:accountId/service-card/used-log', (c) => {
    const { uses } = ownCard(c, query(c, { instanceId: number }).instanceId);
    return replyAsOnePage(c, uses);
  })

  .post('/account/:accountId/retailer/batch-details', async (c) =>
    reply<CardRetailer[]>(c, shopsOf(c.var.programme, await listBody(c, id))),
  );

/** Matches by phone number, since a card can be issued before its holder has ever signed in. */
function ownCards(c: Context<SignedIn>) {
  const phone = canonical(c.var.session.user.customer?.phone ?? '');
  return cards(c.var.programme).filter(({ customerPhone }) => canonical(customerPhone) === phone);
}

function ownCard(c: Context<SignedIn>, cardId: number) {
  // An id that isn’t a number becomes NaN, which equals no card’s id and ends in the same error.
  const card = ownCards(c).find((own) => own.id === cardId);
  if (!card) throw new ApiError(603000, 'There is no such service card.');
  return card;
}
