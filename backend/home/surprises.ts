import { type Notice } from '@/contract/messages';
import {
  CouponStatus,
  type DrawnReward,
  type Participation,
  PopupType,
  type RewardPopup,
} from '@/contract/rewards';

import { questionNotice, rainNotice } from '../messages/notices';
import { campaignTexts } from '../rewards/campaignTexts';
import { type Coupon, give, type Holder } from '../rewards/coupons';
import { type User, userByPhone } from '../shared/people';
import { perMarket, type Programme } from '../shared/programme';
import { phones } from '../shared/users';

const { ACTIVE, REDEEMED, WAIT_DRAW } = CouponStatus;

/** The pending pop-ups of a user's home screen. */
interface Surprises {
  rewards: Announcement[];
  /** IN only: prizes by campaign id. */
  prizes: Map<number, Participation>;
  notices: Notice[];
}

/** A pop-up for a coupon. It is dropped once the coupon's status differs from `status`. */
interface Announcement {
  popup: RewardPopup;
  coupon: Coupon;
  status: number;
}

const surprises = perMarket((programme) => {
  const all = new Map<number, Surprises>();
  // Only these two users start with pop-ups, so that other users aren't interrupted.
  const { winner, reader } = phones[programme.market];
  for (const phone of [winner, reader]) {
    const user = userByPhone(programme, phone);
    if (user) all.set(user.account.id, surprisesFor(programme, user));
  }
  return all;
});

export function surprisesOf(programme: Programme, { account }: Holder): Surprises {
  const all = surprises(programme);
  const own = all.get(account.id) ?? { rewards: [], prizes: new Map(), notices: [] };
  all.set(account.id, own);
  return own;
}

/** Queues every pop-up that the user's role can get, for testing. */
export const surprise = (programme: Programme, user: User) =>
  void surprises(programme).set(user.account.id, surprisesFor(programme, user));

function surprisesFor(programme: Programme, user: User): Surprises {
  const { welcome, wheel, won } = campaignTexts[programme.market];
  if (user.role !== 'CUSTOMER') {
    const notices = [rainNotice(programme), questionNotice(programme)];
    return { rewards: [], prizes: new Map(), notices };
  }
  const prizes = new Map<number, Participation>();
  if (programme.market === 'IN') {
    prizes.set(601, sentPrize(won, give(programme, user, 'mug', REDEEMED)));
    prizes.set(602, { campaigns: { type: 2, ...welcome, description: balancing } });
  }
  return {
    rewards: [
      announce(
        { popup: PopupType.POPUP_LUCKY_DRAWN_TYPE, config: welcome },
        give(programme, user, 'voucher', ACTIVE),
      ),
      announce(
        {
          popup: PopupType.POPUP_LUCKY_WHEEL,
          popupConfig: { POPUP_LUCKY_WHEEL: { config: wheel } },
        },
        give(programme, user, 'ticket', WAIT_DRAW),
      ),
    ],
    prizes,
    notices: [],
  };
}

/** The description of IN's reward that comes without a coupon. */
const balancing = 'Take 10% off the next time your wheels are balanced.';

export const announce = (popup: RewardPopup, coupon: Coupon): Announcement => ({
  popup,
  coupon,
  status: coupon.status,
});

const sentPrize = ({ name, title, description }: DrawnReward, { id, status }: Coupon) => ({
  campaigns: { type: 1, name, title: `${title} ${name}`, description },
  records: { coupon: { status } },
  coupon: { id },
});
