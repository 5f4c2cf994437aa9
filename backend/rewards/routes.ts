/*
 * Serves campaigns to the signed-in user: new rewards, entering a campaign, the coupon list,
 * draws, and the address and survey forms. The handlers check the request and find the coupon,
 * then leave the change to the campaign and coupon functions. A coupon is looked up among the
 * user's own, so the id of somebody else's is answered as unknown. Pending pop-ups are read before
 * that search, because they seed coupons it has to find.
 */
import { type Context, Hono } from 'hono';

import { FormValues } from '@/contract/forms';
import {
  type CampaignEntry,
  type CouponAnswers,
  CouponStatus,
  type DrawRequest,
  type Holder,
  type Participation,
  type StatusUpdate,
} from '@/contract/rewards';

import { surprisesOf } from '../home/surprises';
import { body, type Fields, flag, id, number, oneOf, optional, query } from '../read';
import { onlyIn } from '../shared/markets';
import { replyAsOnePage } from '../shared/paging';
import { ApiError, reply } from '../shared/replies';
import { checkOwner } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { draw, takeAddress, takeNewRewards, takeSurvey } from './campaigns';
import { couponRecord, detailsRecord } from './couponRecords';
import { type Coupon, couponsOf, reenter } from './coupons';

const waitingFor = (c: Context<SignedIn>) => surprisesOf(c.var.programme, c.var.session.user);

/** The signed-in user's coupons. `waitingFor` first seeds the coupons of pending pop-ups. */
function ownCoupons(c: Context<SignedIn>): Coupon[] {
  waitingFor(c);
  return couponsOf(c.var.programme, c.var.session.user);
}

/**
 * Both keys are numbers, so the caller must name the one that the request carries. A record id
 * searched for as `id` finds nothing or a different coupon.
 */
function own(c: Context<SignedIn>, key: 'id' | 'recordId', value?: number): Coupon {
  const coupon = ownCoupons(c).find((one) => one[key] === value);
  if (!coupon) throw new ApiError(7001, 'This coupon is not known.');
  return coupon;
}

/**
 * Shared by the requests that name a participator. Both ids may be missing, but the type has to be
 * 2.
 */
const holder: Fields<Holder> = {
  accountId: optional(number),
  participatorId: optional(number),
  participatorType: oneOf<2>(2),
};

export const campaignRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/campaign/participate/records', (c) => {
    query(c, {
      customerId: number,
      campaignId: number,
    });
    return reply(c, takeNewRewards(c.var.programme, c.var.session.user));
  })
  .post('/account/:accountId/campaign/participate', onlyIn('IN'), async (c) => {
    const { campaignId, registrationItemId } = await body<CampaignEntry>(c, {
      accountId: id,
      campaignId: id,
      participatorId: id,
      participatorType: oneOf<2>(2),
      registrationItemId: optional(id),
    });
    // Entering a registration in a campaign is accepted, but wins nothing.
    if (registrationItemId !== undefined) return reply(c, null);
    const { prizes } = waitingFor(c);
    // The prizes are keyed by number, hence the conversion here and in the deletion below, which
    // must use the same key.
    const prize = prizes.get(Number(campaignId));
    if (!prize) throw new ApiError(7004, 'This campaign has no place left for you.');
    // Takes the prize out so that it is won once: another request for the same campaign finds none
    // and is refused with 7004.
    prizes.delete(Number(campaignId));
    return reply<Participation>(c, prize);
  })
  .post('/account/:accountId/campaign/coupon/list', async (c) => {
    const { participatorId } = await body<Holder>(c, holder);
    // Checks the participator that the request names, although the list below is read for the
    // session's user and not for that id.
    checkOwner(c.var.session, { customerId: participatorId });
    const coupons = ownCoupons(c).map((coupon) => couponRecord(c, coupon));
    return replyAsOnePage(c, coupons);
  })
  .get('/account/:accountId/campaign/participate/details', (c) => {
    const { recordId } = query(c, { recordId: number });
    return reply(c, detailsRecord(c, own(c, 'recordId', recordId)));
  })
  .get('/account/:accountId/campaign/participator/config', (c) => {
    const { couponId } = query(c, { couponId: number });
    // Sends just the rewards from the same record that the details route returns, so a change to
    // `detailsRecord` affects both.
    return reply(c, { rewards: detailsRecord(c, own(c, 'id', couponId)).rewards });
  })
  .post('/account/:accountId/campaign/coupon/redeem/reward', async (c) => {
    const { couponId } = await body<DrawRequest>(c, { ...holder, couponId: number });
    // The ids in the body don't choose the user. The coupon must be among those of the session's
    // user, or `own` throws before anything is drawn.
    return reply(c, draw(c.var.programme, c.var.session.user, own(c, 'id', couponId)));
  })
  .post('/account/:accountId/campaign/coupon/status/update', async (c) => {
    // `REENTER` is the one status accepted, so a request can't put a coupon into any other state
    // through this route.
    const { couponId, participatorId } = await body<StatusUpdate>(c, {
      ...holder,
      couponId: number,
      status: oneOf(CouponStatus.REENTER),
      useTemplate: flag,
    });
    checkOwner(c.var.session, { customerId: participatorId });
    reenter(c.var.programme, own(c, 'id', couponId));
    return reply(c, null);
  })
  .post('/account/:accountId/campaign/participator/address/update', async (c) => {
    // `answered` finishes first, so an invalid body or an unknown coupon changes nothing. Just the
    // coupon is passed on: the submitted values are checked but not handed over.
    takeAddress(c.var.programme, c.var.session.user, await answered(c));
    return reply(c, null);
  })
  .post('/account/:accountId/campaign/participator/survey/save', async (c) => {
    // Works like the address route, except that `takeSurvey` isn't given the user.
    takeSurvey(c.var.programme, await answered(c));
    return reply(c, null);
  });

/**
 * Returns the coupon that a form was submitted for. `customField` is optional because IN sends the
 * address in separate fields.
 */
async function answered(c: Context<SignedIn>): Promise<Coupon> {
  const { couponId } = await body<Partial<CouponAnswers>>(c, {
    accountId: optional(number),
    couponId: number,
    customField: optional(FormValues),
  });
  return own(c, 'id', couponId);
}
