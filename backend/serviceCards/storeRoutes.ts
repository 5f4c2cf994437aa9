/*
 * Lets stores and their employees manage card types, issue cards, search the issued ones and
 * redeem them. Each route passes through `staff`, directly or by way of `ownType`, which checks
 * the market’s switches and the person’s right before anything is changed. Types and cards live in
 * the market’s arrays, which are edited in place with the newest first. Failed checks throw, so a
 * request that is refused leaves both arrays as they were.
 */
import { randomInt } from 'node:crypto';

import { type Context, Hono } from 'hono';

import {
  type CardTypeRequest,
  dateRanges,
  type IssueCardRequest,
  maxCardUses,
  type RedeemCardRequest,
  RedemptionCategory,
  typeInUse,
} from '@/contract/serviceCards';

import { anyText, body, number, oneOf, orElse, query, text } from '../read';
import { requireChecked } from '../shared/codes';
import { replyPage } from '../shared/paging';
import { checkPhone, userByPhone } from '../shared/people';
import { newId } from '../shared/programme';
import { ApiError, invalid, reply } from '../shared/replies';
import { checkOwner } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { settings } from '../shared/settings';
import { type Card, hasStatus, isExpired, isUsedUp, startOf, today } from './cards';
import { cards, cardTypes } from './examples';
import { cardRecord, cardsOfType, typeRecord } from './records';

const basePath = '/account/:accountId/retailer/service-card';

/** Routes with which retailers and their employees issue and redeem cards. */
export const storeRoutes = new Hono<SignedIn>()
  .get(`${basePath}/templates`, (c) => {
    const { programme, session } = c.var;
    const { store } = staff(c, 'issue_enable');
    checkOwner(session, query(c, { retailerId: number }));
    // Types of other stores in the market are left out, as the array holds those of all stores.
    const own = cardTypes(programme).filter(({ retailerId }) => retailerId === store.id);
    return replyPage(c, own, (type) => typeRecord(programme, type));
  })

  .post(`${basePath}/templates/create`, async (c) => {
    const { programme, session } = c.var;
    // Called for its checks alone; the store and person aren’t needed here.
    staff(c, 'issue_enable');
    const sent = await body<CardTypeRequest>(c, {
      title: text,
      icon: text,
      color: text,
      termsConditions: text,
      retailerId: number,
    });
    checkOwner(session, sent);
    // The colour is `#` and six hexadecimal digits in either case, such as `#257CFF`. Short forms
    // and names are refused.
    if (sent.title.length > 50 || !/^#[\dA-F]{6}$/i.test(sent.color)) {
      throw invalid('A type has a title of up to 50 characters, and a colour.');
    }
    const id = newId(programme);
    cardTypes(programme).unshift({ ...sent, id });
    return reply(c, id);
  })

  .post(`${basePath}/templates/delete/:id`, (c) => {
    const { programme } = c.var;
    const type = ownType(c, Number(c.req.param('id')));
    // Expired and used-up cards count too. The list of issued cards looks up its type first, so
    // without the type they could no longer be found.
    if (cardsOfType(programme, type.id).length > 0)
      throw new ApiError(typeInUse, 'Cards of this type have been issued.');
    // `ownType` returns the very object in this array, so `indexOf` finds it. A copy would give
    // -1, and `splice` would then remove the last type instead.
    cardTypes(programme).splice(cardTypes(programme).indexOf(type), 1);
    return reply(c, true);
  })

  .get(`${basePath}/instances`, (c) => {
    const { programme } = c.var;
    const { templateId, status, dateRange, key } = query(c, {
      templateId: number,
      status: number,
      dateRange: oneOf(...dateRanges.map(String)),
      key: orElse(anyText, ''),
    });
    // Matches any part of the name or phone number, and letter case doesn’t matter: “ MIA ”
    // becomes “mia” and finds “Mia”.
    const wanted = key.trim().toLowerCase();
    const found = cardsOfType(programme, ownType(c, templateId).id).filter(
      (card) =>
        hasStatus(card, status) &&
        card.issuedAt >= startOf(Number(dateRange)) &&
        [card.customerName.toLowerCase(), card.customerPhone].some((fact) => fact.includes(wanted)),
    );
    return replyPage(c, found, (card) => cardRecord(programme, card));
  })

  .post(`${basePath}/instances/create`, async (c) => {
    const { programme } = c.var;
    // `templateId` is split off because the card stores the type itself, not a reference to it.
    const { templateId, ...sent } = await body<IssueCardRequest>(c, {
      templateId: number,
      type: oneOf(3),
      customerName: text,
      customerPhone: text,
      times: number,
      effectiveDate: text,
      expiration: text,
    });
    const template = ownType(c, templateId);
    checkRules(sent);
    checkPhone(programme, sent.customerPhone);
    // A number without any user passes, since a card may be issued before its holder has signed in
    // for the first time.
    if (userByPhone(programme, sent.customerPhone)?.retailer)
      throw invalid('Cards are issued to customers only.');
    // The holder must have confirmed the number with an SMS code, as the card is tied to nothing
    // but this number.
    requireChecked(programme, sent.customerPhone);
    const id = newId(programme);
    // The random part has nine digits and starts at 200,000,000, so it can’t equal the code of an
    // example card, which begins with 100200. The card can be redeemed only at the store that owns
    // its type.
    cards(programme).unshift({
      ...sent,
      id,
      template,
      issuedAt: new Date(),
      qrCode: `CARD-${randomInt(200_000_000, 1_000_000_000)}`,
      takenAt: { category: RedemptionCategory.designated, retailers: [template.retailerId] },
      uses: [],
    });
    return reply(c, id);
  })

  .post('/account/:accountId/customer/service-card/instances/redeem', async (c) => {
    const { programme, session } = c.var;
    const { qrcode, verifiedById, verifiedByType } = await body<RedeemCardRequest>(c, {
      qrcode: text,
      verifiedById: number,
      verifiedByType: oneOf<1 | 2>(1, 2),
    });
    const { store, person } = staff(c, 'write_off_enable');
    // The sender’s claim must fit the session: the id that of the signed-in person, and the type 1
    // for the role RETAILER and 2 for any other.
    if (
      person.id !== verifiedById ||
      verifiedByType !== (session.user.role === 'RETAILER' ? 1 : 2)
    ) {
      throw new ApiError(603006, 'Somebody else has signed in.');
    }
    // A foreign code, such as that of a product, gets another error than a card code that is
    // unknown.
    if (!qrcode.startsWith('CARD-'))
      throw new ApiError(603005, 'This is not the code of a service card.');
    const card = cards(programme).find(({ qrCode }) => qrCode === qrcode);
    if (!card) throw new ApiError(603000, 'There is no such service card.');
    // Throws if the card can’t be used, so a refused scan is never recorded.
    checkUse(card, store.id);
    // This entry is also what uses the card up, since `isUsedUp` compares the length of the list
    // with `times`. There is no separate counter to update.
    card.uses.unshift({ verifiedName: person.name, verifiedAt: Date.now() });
    return reply(c, cardRecord(programme, card));
  });

/**
 * The keys are the names of the settings, so one word picks both the switch and its error.
 */
const switchedOff = {
  write_off_enable: new ApiError(604001, 'Service cards can’t be redeemed at present.'),
  issue_enable: new ApiError(604002, 'Service cards can’t be issued at present.'),
};

/**
 * Returns the signed-in user and their store. Throws if `work` is disabled or not allowed for them.
 */
function staff(c: Context<SignedIn>, work: keyof typeof switchedOff) {
  const { retailer: store, retailerSubAccount } = c.var.session.user;
  const setting = settings(c.var.programme).service_card;
  // With `enabled` off both kinds of work stop, each with its own error: 604001 for redeeming,
  // 604002 for issuing.
  if (!setting.enabled || !setting[work]) throw switchedOff[work];
  // An employee’s session has the store as well, so the employee comes first, and their own right
  // counts rather than the store’s.
  const person = retailerSubAccount ?? store;
  if (!store || !person?.serviceCardEnabled)
    throw new ApiError(604003, 'You may not work with service cards.');
  return { store, person };
}

function ownType(c: Context<SignedIn>, id: number) {
  const { store } = staff(c, 'issue_enable');
  const type = cardTypes(c.var.programme).find((known) => known.id === id);
  // An unknown id gives undefined, which differs from the store’s id, so it ends in the same error
  // as a type of another store.
  if (type?.retailerId !== store.id) throw new ApiError(601000, 'This card type no longer exists.');
  return type;
}

function checkRules({ times, effectiveDate, expiration }: Omit<IssueCardRequest, 'templateId'>) {
  // The test for an integer also refuses fractions such as 1.5, and NaN.
  if (!Number.isInteger(times) || times < 1 || times > maxCardUses)
    throw invalid(`A card has 1 to ${maxCardUses} uses.`);
  // With this fixed form, comparing the days as text follows the calendar. Equal days pass, which
  // allows a card for a single day.
  const areDays = [effectiveDate, expiration].every((day) => /^\d{4}-\d\d-\d\d$/.test(day));
  if (!areDays || expiration < effectiveDate)
    throw invalid('A card needs a first and a last day, in this order.');
}

/**
 * The order decides which reason is reported: a card that is both suspended and expired is
 * reported as expired.
 */
function checkUse(card: Card, storeId: number) {
  const { category, retailers } = card.takenAt;
  // A universal card skips the list of retailers, which may be empty for it.
  if (category !== RedemptionCategory.universal && !retailers.includes(storeId))
    throw new ApiError(603006, 'This service card is for other retailers.');
  if (isExpired(card)) throw new ApiError(603003, 'This service card has expired.');
  if (isUsedUp(card)) throw new ApiError(603002, 'This service card is used up.');
  // A card that begins today can be used; one that begins tomorrow gets this error, although its
  // status is already `balance`.
  if (card.suspended || card.effectiveDate > today())
    throw new ApiError(603001, 'This service card can’t be used at present.');
}
