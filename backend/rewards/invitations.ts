/*
 * Lets customers invite friends by code and gives the inviter a coupon for each friend who
 * accepts. A code is computed from the customer id, not stored, and is resolved by searching the
 * programme's users for the one whose code matches. The invited friends are kept in one map per
 * programme, which both the limit and the invited-once rule read. The routes show an inviter their
 * code and friends and check a code, while a friend is recorded through `acceptInvitation`, not by
 * a route here.
 */
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import {
  CouponStatus,
  type Invitation,
  type InvitationRequest,
  type InviteesRequest,
} from '@/contract/rewards';
import { type Market } from '@/services/marketTable';

import { body, number, optional, query, text } from '../read';
import { languageTag } from '../shared/languages';
import { onlyIn } from '../shared/markets';
import { replyPage } from '../shared/paging';
import { type CustomerUser, users } from '../shared/people';
import { type Open, perMarket, type Programme } from '../shared/programme';
import { ApiError, onThisHost, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { give, notifyOfCoupon } from './coupons';
import { couponTexts } from './couponTexts';
import { pictureAddress } from './pictures';

const invitingMarkets: Market[] = ['MY', 'TW', 'KR', 'TH'];

/** The id of the campaign in which customers invite their friends. */
const invitationCampaign = 501;

/** How many friends one customer may invite. */
const limit = 50;

interface Friend {
  /** The friend's customer id. Seeded friends have none. */
  id?: number;
  name?: string;
  avatar?: string;
}

/**
 * Customer 41 has FRIEND88 and 42 has CROWD88; any other id is put after RALLO, so 51 has RALLO51.
 */
const codeOf = (customerId: number) =>
  ({ 41: 'FRIEND88', 42: 'CROWD88' })[customerId] ?? `RALLO${customerId}`;

/** Invited friends by the inviter's customer id, newest first. */
const friends = perMarket(({ market }) => {
  const names = couponTexts[market].friends;
  // Starts again at the first name when more friends are wanted than there are names: with 3
  // names, the fourth friend gets the first one.
  const some = (length: number) =>
    Array.from({ length }, (_, place): Friend => ({ name: names[place % names.length] }));
  // Customer 42 starts at the limit, so CROWD88 is refused as used up, while 51 starts with 41
  // friends and has room for nine more.
  return new Map([
    [41, some(1)],
    [42, some(limit)],
    [51, some(41)],
  ]);
});

const friendsOf = (programme: Programme, customerId: number) =>
  friends(programme).get(customerId) ?? [];

/**
 * Searches the friends of all inviters in the programme, since a customer counts as invited
 * whoever invited them. The friend passed in needs an id, because undefined would equal the
 * missing id of a seeded friend.
 */
const isInvited = (programme: Programme, { id }: Friend) =>
  [...friends(programme).values()].flat().some((friend) => friend.id === id);

/** Returns the owner of an invitation code. Throws if the customer can't use the code. */
export function checkInvitation(programme: Programme, code: string, customerId?: number) {
  const inviter = users(programme).find(
    (user): user is CustomerUser => user.role === 'CUSTOMER' && codeOf(user.customer.id) === code,
  );
  if (!inviter) throw new ApiError(300001, 'This invitation code does not exist.');
  // Comes before the limit, so customer 42 who enters CROWD88 is told that the code is their own,
  // not that it is used up. Without a customer id this check is passed over.
  if (inviter.customer.id === customerId) {
    throw new ApiError(300003, 'This is your own invitation code.');
  }
  if (friendsOf(programme, inviter.customer.id).length >= limit) {
    throw new ApiError(300002, 'This invitation code has been used up.');
  }
  return inviter;
}

/** Links a customer to their inviter, who gets a coupon. A customer can be invited only once. */
export function acceptInvitation(programme: Programme, code: string, friend: Friend) {
  const inviter = checkInvitation(programme, code, friend.id);
  if (isInvited(programme, friend)) throw new ApiError(300004, 'You have been invited already.');
  const { id } = inviter.customer;
  // Stores a new array with the friend in front, which keeps the newest first and also covers an
  // inviter without an entry. It has to follow both checks, as nothing here takes a friend out
  // again.
  friends(programme).set(id, [friend, ...friendsOf(programme, id)]);
  notifyOfCoupon(programme, inviter, give(programme, inviter, 'thanks', CouponStatus.ACTIVE));
}

/** Like `acceptInvitation`, but ignores a rejected code so that the registration still succeeds. */
export function countFriend(programme: Programme, code: string, friend: Friend) {
  try {
    acceptInvitation(programme, code, friend);
  } catch (error) {
    // Only refusals are swallowed. Any other error is an unexpected failure and still reaches the
    // caller.
    if (!(error instanceof ApiError)) throw error;
  }
}

/** Returns the signed-in customer's id. Throws if they can't invite friends in this campaign. */
function checkInviter(c: Context<SignedIn>, invitorId?: number, campaignId = invitationCampaign) {
  const { programme, session } = c.var;
  // A campaign id that is left out defaults to the invitation campaign, so the look-up of the
  // active campaign tests just the market and the customer.
  const runs = campaignId === invitationCampaign && invitingMarkets.includes(programme.market);
  // The absent id is ruled out first, or undefined would equal the missing customer id of a user
  // who is not a customer.
  if (runs && invitorId !== undefined && session.user.customer?.id === invitorId) return invitorId;
  throw new ApiError(300004, 'There is no invitation campaign at present.');
}

export const invitationRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/invite/code/input/show', onlyIn(...invitingMarkets), (c) => {
    query(c, { pageName: optional(text) });
    return reply(c, true);
  })
  .get('/account/:accountId/invite/active/campaign/find', (c) => {
    checkInviter(c, query(c, { invitorId: number }).invitorId);
    return reply(c, invitationCampaign);
  })
  .get('/account/:accountId/invite/campaign/details/query', (c) => {
    const { invitorId, campaignId } = query(c, {
      invitorId: number,
      campaignId: number,
    });
    return reply<Invitation>(c, {
      inviteCode: codeOf(checkInviter(c, invitorId, campaignId)),
      image: pictureAddress(c, 'invitation'),
      description: couponTexts[c.var.programme.market].invitation.description,
      termAndConditions: onThisHost(c, '/rewards/terms'),
    });
  })
  .post('/account/:accountId/invite/history/query', async (c) => {
    const { invitorId, campaignId } = await body<InviteesRequest>(c, {
      accountId: number,
      invitorId: number,
      campaignId: number,
    });
    // `checkInviter` returns the id only if it is the session's own customer, so nobody can list
    // another inviter's friends.
    const invited = friendsOf(c.var.programme, checkInviter(c, invitorId, Number(campaignId)));
    return replyPage(c, invited, ({ name, avatar = '' }) => ({ inviteeName: name, avatar }));
  })
  .post('/account/:accountId/invite/validate', onlyIn(...invitingMarkets), async (c) => {
    const { inviteCode } = await body<InvitationRequest>(c, {
      inviteCode: text,
      inviteeId: optional(number),
    });
    // Uses the session's customer, not the `inviteeId` from the body, so a request can't decide
    // whose code counts as its own.
    checkInvitation(c.var.programme, inviteCode, c.var.session.user.customer?.id);
    return reply(c, true);
  });

export const invitationTerms = new Hono<Open>().get('/rewards/terms', (c) => {
  const { market } = c.var.programme;
  const { title, description, terms } = couponTexts[market].invitation;
  return c.html(
    html`<!doctype html>
      <html lang="${languageTag(market)}">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <meta name="color-scheme" content="dark" />
        <title>${title}</title>
        <body style="font: 16px/1.6 system-ui, sans-serif; margin: 20px; max-width: 40em">
          <h1>${title}</h1>
          ${[description, ...terms].map((paragraph) => html`<p>${paragraph}</p>`)}
        </body>
      </html>`,
  );
});
