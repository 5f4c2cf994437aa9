import {
  CouponStatus,
  type DrawnReward,
  type ParticipationRecord,
  PopupType,
} from '@/contract/rewards';

import { announce, surprisesOf } from '../home/surprises';
import { type User } from '../shared/people';
import { type Programme } from '../shared/programme';
import { ApiError } from '../shared/replies';
import { campaignTexts } from './campaignTexts';
import { advance, type Coupon, give, type Holder, notifyOfCoupon } from './coupons';
import { addressForm, surveyForm } from './forms';

const { ACTIVE, INVALID, LOCKED, PACKING, REDEEMED, USED, WAIT_DRAW, WAITING } = CouponStatus;

/** Gives the voucher for a customer's first registration, with a pop-up and a message. */
export function welcome(programme: Programme, customer: Holder) {
  const config = campaignTexts[programme.market].welcome;
  const voucher = give(programme, customer, 'voucher', ACTIVE);
  const { rewards, prizes } = surprisesOf(programme, customer);
  rewards.push(announce({ popup: PopupType.POPUP_LUCKY_DRAWN_TYPE, config }, voucher));
  if (programme.market === 'IN') {
    const description = config.description?.replace('{couponCode}', voucher.code);
    prizes.set(602, { campaigns: { type: 2, ...config, description } });
  }
  notifyOfCoupon(programme, customer, voucher);
}

/** Returns each new reward only once, since the app repeats the request until none is left. */
export const takeNewRewards = (programme: Programme, user: User): ParticipationRecord[] =>
  surprisesOf(programme, user)
    .rewards.splice(0)
    .filter(({ coupon, status }) => coupon.status === status)
    .map(({ popup, coupon: { id, status, code } }) => ({
      rewards: { popupConfig: JSON.stringify(popup) },
      records: { coupon: { id, status, couponCode: `dummy_${code}` } },
      campaigns: { type: Number(popup.popup) },
    }));

/** Spends a ticket on the lucky wheel. A prize becomes a new coupon, with an address pop-up. */
export function draw(programme: Programme, user: User, ticket: Coupon): DrawnReward {
  if (ticket.status !== WAIT_DRAW) throw new ApiError(7002, 'This coupon has been used.');
  if (ticket.kind === 'blank') {
    const { subTitle: title, instruction: description } = advance(programme, ticket, INVALID);
    return { popup: PopupType.POPUP_NEW_LUCKY_DRAWN_NOT_WIN, title, description };
  }
  advance(programme, ticket, USED);
  surprisesOf(programme, user).rewards.push(
    announce(
      { popup: PopupType.POPUP_DYNAMIC_FORM_ADDRESS, config: addressForm(programme) },
      give(programme, user, 'mug', REDEEMED, { below: ticket }),
    ),
  );
  return { popup: PopupType.POPUP_NEW_LUCKY_DRAWN_WIN, ...campaignTexts[programme.market].won };
}

/**
 * Accepts a prize's address and queues a survey. It may be sent again while the prize is packed.
 */
export function takeAddress(programme: Programme, user: User, coupon: Coupon) {
  if (coupon.status === PACKING) return;
  if (coupon.status !== REDEEMED) {
    throw new ApiError(7003, 'There is nothing to be sent for this coupon.');
  }
  advance(programme, coupon, PACKING);
  surprisesOf(programme, user).rewards.push(
    announce({ popup: PopupType.POPUP_DYNAMIC_FORM_SURVEY, config: surveyForm(programme) }, coupon),
  );
}

/** Answering the survey enters a locked coupon in the next draw. */
export function takeSurvey(programme: Programme, coupon: Coupon) {
  if (coupon.status === LOCKED) advance(programme, coupon, WAITING);
}
