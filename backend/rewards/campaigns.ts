import { type FormConfig, type FormField } from '@/contract/forms';
import { type Notice } from '@/contract/messages';
import {
  type Coupon,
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
import { campaignWords } from './words';

/** What waits for somebody until he has seen it. */
interface Surprises {
  rewards: ParticipationRecord[];
  /** IN: by campaign. */
  prizes: Map<number, Participation>;
  notices: Notice[];
  coupons: Map<number, Required<Pick<Coupon, 'status'>>>;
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

export const surprisesOf = (programme: Programme, { account }: User): Surprises =>
  surprises(programme).get(account.id) ?? {
    rewards: [],
    prizes: new Map(),
    notices: [],
    coupons: new Map(),
  };

/** For people who try the app: everything that a user of this role can be shown, once more. */
export const surprise = (programme: Programme, user: User) =>
  void surprises(programme).set(user.account.id, surprisesFor(programme, user));

function surprisesFor(programme: Programme, user: User): Surprises {
  const { welcome, wheel, won } = campaignWords[programme.market];
  const coupons: Surprises['coupons'] = new Map();
  const coupon = (status: number, couponCode?: string): Coupon => {
    const id = newId(programme);
    coupons.set(id, { status });
    return { id, status, couponCode };
  };
  if (user.role !== 'CUSTOMER') {
    const notices = [rainNotice(programme), questionNotice(programme)];
    return { rewards: [], prizes: new Map(), notices, coupons };
  }
  return {
    rewards: [
      reward(
        { popup: PopupType.POPUP_LUCKY_DRAWN_TYPE, config: welcome },
        coupon(0, 'dummy_RAIN10'),
      ),
      reward(
        {
          popup: PopupType.POPUP_LUCKY_WHEEL,
          popupConfig: { POPUP_LUCKY_WHEEL: { config: wheel } },
        },
        coupon(CouponStatus.WAIT_DRAW),
      ),
    ],
    prizes: new Map<number, Participation>([
      [601, sentPrize(won, coupon(CouponStatus.REDEEMED))],
      [602, { campaigns: { type: 2, ...welcome, description: balancing } }],
    ]),
    notices: [],
    coupons,
  };
}

/** Only IN words this reward without a coupon. */
const balancing = 'Take 10% off the next time your wheels are balanced.';

const reward = (popup: RewardPopup, coupon: Coupon): ParticipationRecord => ({
  rewards: { popupConfig: JSON.stringify(popup) },
  records: { coupon },
  campaigns: { type: Number(popup.popup) },
});

const sentPrize = ({ name, title, description }: DrawnReward, { id, status }: Coupon) => ({
  campaigns: { type: 1, name, title: `${title} ${name}`, description },
  records: { coupon: { status } },
  coupon: { id },
});

/** Spends a coupon on the wheel. A prize is sent to the customer, who is asked for his address next. */
export function draw(programme: Programme, user: User, couponId: number): DrawnReward {
  const { rewards } = surprisesOf(programme, user);
  const coupon = ownCoupon(programme, user, couponId);
  if (coupon.status !== CouponStatus.WAIT_DRAW) {
    throw new Refusal(7002, 'This coupon has been used.');
  }
  coupon.status = CouponStatus.REDEEMED;
  rewards.push(
    reward(
      { popup: PopupType.POPUP_DYNAMIC_FORM_ADDRESS, config: addressForm(programme) },
      { id: couponId, status: coupon.status },
    ),
  );
  return { popup: PopupType.POPUP_NEW_LUCKY_DRAWN_WIN, ...campaignWords[programme.market].won };
}

/** Takes the answers to a form. Who has told where his prize goes is asked one question more. */
export function takeAnswers(
  programme: Programme,
  user: User,
  couponId: number,
  form: 'address' | 'survey',
) {
  const coupon = ownCoupon(programme, user, couponId);
  if (form === 'survey') return;
  if (coupon.status !== CouponStatus.REDEEMED) {
    throw new Refusal(7003, 'There is nothing to be sent for this coupon.');
  }
  coupon.status = CouponStatus.PACKING;
  surprisesOf(programme, user).rewards.push(
    reward(
      { popup: PopupType.POPUP_DYNAMIC_FORM_SURVEY, config: surveyForm(programme) },
      { id: couponId, status: coupon.status },
    ),
  );
}

function ownCoupon(programme: Programme, user: User, couponId: number) {
  const coupon = surprisesOf(programme, user).coupons.get(couponId);
  if (!coupon) throw new Refusal(7001, 'This coupon is not known.');
  return coupon;
}

const required = ({ market }: Programme) => [
  { required: true, message: campaignWords[market].missing },
];

const sendButton = ({ market }: Programme) => [
  { type: 'submit', label: campaignWords[market].send, size: 'large' },
];

function addressForm(programme: Programme): FormConfig {
  const { title, description, ...labels } = campaignWords[programme.market].address;
  const fields = Object.entries(labels).map(([key, label]): FormField => ({
    component: 'input',
    key,
    label,
    validations: required(programme),
  }));
  return { title, description, fields, buttons: sendButton(programme) };
}

function surveyForm(programme: Programme): FormConfig {
  const { title, question, answers, comment } = campaignWords[programme.market].survey;
  return {
    title,
    fields: [
      {
        component: 'select',
        pickerType: 'MarvekHalfPicker',
        key: 'matters',
        label: question,
        options: answers.map((label, place) => ({ value: place + 1, label })),
        validations: required(programme),
      },
      { component: 'textarea', key: 'comment', label: comment },
    ],
    buttons: sendButton(programme),
  };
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
