import { type Notice } from '@/contract/messages';
import {
  CouponStatus,
  type DrawnReward,
  type Participation,
  type ParticipationRecord,
  PopupType,
  type RewardPopup,
} from '@/contract/rewards';

import { type User, userByPhone } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { Refusal } from '../shared/replies';
import { phones } from '../shared/users';
import { advance, type Coupon, give, type Holder, tellOf } from './coupons';
import { addressForm, surveyForm } from './forms';
import { campaignWords } from './words';

const { ACTIVE, INVALID, LOCKED, PACKING, REDEEMED, USED, WAIT_DRAW, WAITING } = CouponStatus;

/** What waits for somebody until he has seen it. */
interface Surprises {
  rewards: Announcement[];
  /** IN: by campaign. */
  prizes: Map<number, Participation>;
  notices: Notice[];
}

/** A pop-up for a coupon. It is out of date once the coupon has another status. */
interface Announcement {
  popup: RewardPopup;
  coupon: Coupon;
  status: number;
}

const surprises = perMarket((programme) => {
  const all = new Map<number, Surprises>();
  // They are for people of their own, so that everybody else can work undisturbed.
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

/** A customer's first registration earns a voucher. His home shows it, and a message tells of it. */
export function welcome(programme: Programme, customer: Holder) {
  const config = campaignWords[programme.market].welcome;
  const voucher = give(programme, customer, 'voucher', ACTIVE);
  const { rewards, prizes } = surprisesOf(programme, customer);
  rewards.push(announce({ popup: PopupType.POPUP_LUCKY_DRAWN_TYPE, config }, voucher));
  if (programme.market === 'IN') {
    const description = config.description?.replace('{couponCode}', voucher.code);
    prizes.set(602, { campaigns: { type: 2, ...config, description } });
  }
  tellOf(programme, customer, voucher);
}

/** For people who try the app: everything that a user of this role can be shown, once more. */
export const surprise = (programme: Programme, user: User) =>
  void surprises(programme).set(user.account.id, surprisesFor(programme, user));

function surprisesFor(programme: Programme, user: User): Surprises {
  const { welcome, wheel, won } = campaignWords[programme.market];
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

/** Only IN words this reward without a coupon. */
const balancing = 'Take 10% off the next time your wheels are balanced.';

const announce = (popup: RewardPopup, coupon: Coupon): Announcement => ({
  popup,
  coupon,
  status: coupon.status,
});

const sentPrize = ({ name, title, description }: DrawnReward, { id, status }: Coupon) => ({
  campaigns: { type: 1, name, title: `${title} ${name}`, description },
  records: { coupon: { status } },
  coupon: { id },
});

/** Whoever has been told of a reward isn't told again: the app asks until there is nothing new. */
export const takeNewRewards = (programme: Programme, user: User): ParticipationRecord[] =>
  surprisesOf(programme, user)
    .rewards.splice(0)
    .filter(({ coupon, status }) => coupon.status === status)
    .map(({ popup, coupon: { id, status, code } }) => ({
      rewards: { popupConfig: JSON.stringify(popup) },
      records: { coupon: { id, status, couponCode: `dummy_${code}` } },
      campaigns: { type: Number(popup.popup) },
    }));

/** Spends a ticket on the wheel. Its prize is a coupon of its own, which asks for an address next. */
export function draw(programme: Programme, user: User, ticket: Coupon): DrawnReward {
  if (ticket.status !== WAIT_DRAW) throw new Refusal(7002, 'This coupon has been used.');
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
  return { popup: PopupType.POPUP_NEW_LUCKY_DRAWN_WIN, ...campaignWords[programme.market].won };
}

/** Who has told where his prize goes is asked one question more. While it is packed he may tell it anew. */
export function takeAddress(programme: Programme, user: User, coupon: Coupon) {
  if (coupon.status === PACKING) return;
  if (coupon.status !== REDEEMED) {
    throw new Refusal(7003, 'There is nothing to be sent for this coupon.');
  }
  advance(programme, coupon, PACKING);
  surprisesOf(programme, user).rewards.push(
    announce({ popup: PopupType.POPUP_DYNAMIC_FORM_SURVEY, config: surveyForm(programme) }, coupon),
  );
}

/** The answers unlock a coupon for the next draw. */
export function takeSurvey(programme: Programme, coupon: Coupon) {
  if (coupon.status === LOCKED) advance(programme, coupon, WAITING);
}

/** Its picture is a path here; whoever sends it puts the host before it. */
function rainNotice(programme: Programme): Notice {
  const { title, text, points, more } = campaignWords[programme.market].notice;
  const list = points.map((point) => `<li>${point}</li>`).join('');
  return {
    popup: 10200,
    popupConfig: {
      image1: '/pictures/wet-track.jpg',
      richText: { content: `<h3>${title}</h3><p>${text}</p><ul>${list}</ul>`, hasButton: true },
    },
    details: 10100,
    messageRecordId: newId(programme),
    textContent: `<h3>${title}</h3>${more.map((words) => `<p>${words}</p>`).join('')}`,
  };
}

const questionNotice = (programme: Programme): Notice => ({
  popup: 20200,
  popupConfig: { interactive: surveyForm(programme) },
  messageRecordId: newId(programme),
});
