/*
 * Redeems a scanned service card for the store or employee who has signed in. Two example cards
 * per market are held in memory, and the single route finds one by its QR code and counts the use
 * on that object. The checks run from the person to the card, and each throws its own code, so the
 * first that fails decides the answer.
 */
import { Hono } from 'hono';

import { type RedeemCardRequest, type RedeemedCard } from '@/contract/serviceCards';

import { body, number, oneOf, text } from '../read';
import { users } from '../shared/people';
import { perMarket } from '../shared/programme';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { phones } from '../shared/users';

/** A card as a customer holds it: good for some uses until a day. */
interface IssuedCard extends RedeemedCard {
  qrCode: string;
  times: number;
  /**
   * Counts up with each redemption until it reaches `times`.
   */
  used: number;
  /** Its last day, "YYYY-MM-DD". */
  expiration: string;
}

const issuedCards = perMarket((programme): IssuedCard[] => {
  const holder = users(programme).find(({ role }) => role === 'CUSTOMER')?.customer;
  const card = {
    customerName: holder?.name ?? '',
    customerPhone: phones[programme.market].customer,
    times: 3,
    used: 0,
    expiration: '2099-12-31',
  };
  // Each spread makes a separate object, so a use of one card doesn’t count on the other. The
  // second has a last day in the past, to show the refusal of an expired card.
  return [
    { ...card, titleSnapshot: 'Nitrogen refill', qrCode: 'CARD-100200300' },
    {
      ...card,
      titleSnapshot: 'Wheel alignment',
      qrCode: 'CARD-100200301',
      expiration: '2024-12-31',
    },
  ];
});

export const serviceCardRoutes = new Hono<SignedIn>().post(
  '/account/:accountId/customer/service-card/instances/redeem',
  async (c) => {
    const { programme, session } = c.var;
    const { qrcode, verifiedById, verifiedByType } = await body<RedeemCardRequest>(c, {
      qrcode: text,
      verifiedById: number,
      verifiedByType: oneOf<1 | 2>(1, 2),
    });
    const { retailer, retailerSubAccount } = session.user;
    const own = verifiedByType === 1 ? retailer : retailerSubAccount;
    // Without a matching account `own` is undefined and its id equals no number, so the lines
    // below can rely on `own`.
    if (own?.id !== verifiedById) throw new Refusal(603006, 'Somebody else has signed in.');
    if (!own.serviceCardEnabled) throw new Refusal(604003, 'Service cards are not allowed.');

    const card = issuedCards(programme).find(({ qrCode }) => qrCode === qrcode);
    if (!card) throw new Refusal(603005, 'This is not the code of a service card.');
    // Days written as YYYY-MM-DD sort as text in the order of time. The last day itself still
    // counts, and the day changes at midnight UTC.
    if (card.expiration < new Date().toISOString().slice(0, 10)) {
      throw new Refusal(603003, 'This service card has expired.');
    }
    // With three uses, the counts 0, 1 and 2 pass, and the fourth scan is refused. The count goes
    // up after the last check, so a refused scan costs nothing.
    if (card.used >= card.times) throw new Refusal(603002, 'This service card is used up.');
    card.used += 1;
    const { customerName, customerPhone, titleSnapshot } = card;
    return reply<RedeemedCard>(c, { customerName, customerPhone, titleSnapshot });
  },
);
