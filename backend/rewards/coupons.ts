/*
 * Keeps the coupons of each account in memory, separately for each market, and moves them from
 * status to status. New coupons come from newCoupon, which runs every starting status through
 * advance, so status and log agree from the beginning. The lists and coupons handed out are the
 * stored objects, and changes to them last. Since advance accepts any status that has a text, the
 * rules about which step may follow which belong to its callers, such as reenter here and draw in
 * campaigns.ts.
 */
import { MessageKind } from '@/contract/messages';
import { CouponStatus, type LogEntry, PopupType, RewardType } from '@/contract/rewards';

import { notify } from '../messages/news';
import { seededUser, type User } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { ApiError } from '../shared/replies';
import { campaignTexts } from './campaignTexts';
import { couponTexts } from './couponTexts';

const { ACTIVE, BENEFIT, DELIVERED, EXPIRED, INVALID, LOCKED, PACKING, QUESTIONNAIRE } =
  CouponStatus;
const { RECEIVED, REDEEMED, REENTER, REISSUED, USED, WAIT_DRAW, WAITING } = CouponStatus;

/** The campaign type and the reward type of each kind of coupon. */
export const kinds = {
  voucher: { campaign: PopupType.POPUP_LUCKY_DRAWN_TYPE, reward: RewardType.COUPONS },
  thanks: { campaign: PopupType.POPUP_LUCKY_DRAWN_TYPE, reward: RewardType.COUPONS },
  ticket: { campaign: PopupType.POPUP_LUCKY_WHEEL, reward: RewardType.WHEEL_TICKET },
  /** A ticket that will win nothing. */
  blank: { campaign: PopupType.POPUP_LUCKY_WHEEL, reward: RewardType.WHEEL_TICKET },
  mug: { campaign: PopupType.POPUP_DYNAMIC_FORM_ADDRESS, reward: RewardType.DELIVER_REWARD },
  survey: { campaign: PopupType.POPUP_DYNAMIC_FORM, reward: RewardType.LOTTERY_TICKETS },
  question: { campaign: PopupType.POPUP_DYNAMIC_FORM_SURVEY, reward: RewardType.LOTTERY_TICKETS },
  lottery: { campaign: PopupType.POPUP_ANIMATED_LUCKY_DRAW, reward: RewardType.PRIZE_POOL_REWARD },
  towing: { campaign: PopupType.POPUP_LUCKY_DRAWN, reward: RewardType.ENTRANCE_TICKET },
};

export type Kind = keyof typeof kinds;

export interface Coupon {
  id: number;
  /** The id that messages use to refer to the coupon. */
  recordId: number;
  kind: Kind;
  /**
   * Equals the couponStatus of the last log entry, so change it through advance.
   */
  status: number;
  code: string;
  /** The status history. Its pictures are names, which `couponRecord` turns into URLs. */
  log: LogEntry[];
}

/**
 * The callback needs examples and pictures, constants defined further down, so it must not run
 * before this module has finished loading.
 */
const couponsByAccount = perMarket((programme) => {
  const all = new Map<number, Coupon[]>();
  for (const who of ['customer', 'winner'] as const) {
    const coupons = examples.map(([kind, ...statuses]) => newCoupon(programme, kind, statuses));
    all.set(seededUser(programme, who).account.id, coupons);
  }
  return all;
});

/** The seeded coupons, covering every status: each row is a kind and its status history. */
const examples: [Kind, ...number[]][] = [
  ['ticket', WAIT_DRAW],
  ['mug', REDEEMED],
  ['survey', LOCKED],
  ['lottery', WAITING, INVALID],
  ['blank', WAIT_DRAW],
  ['voucher', ACTIVE],
  ['towing', BENEFIT],
  ['mug', REDEEMED, PACKING],
  ['mug', REDEEMED, PACKING, DELIVERED],
  ['mug', REDEEMED, PACKING, DELIVERED, REISSUED],
  ['mug', REDEEMED, PACKING, DELIVERED, RECEIVED],
  ['lottery', WAITING],
  ['lottery', WAITING, INVALID, REENTER],
  ['question', QUESTIONNAIRE],
  ['ticket', WAIT_DRAW, USED],
  ['voucher', ACTIVE, EXPIRED],
];

/**
 * The account is enough, since its id is the key of the coupon lists.
 */
export type Holder = Pick<User, 'account'>;

export function couponsOf(programme: Programme, { account }: Holder): Coupon[] {
  const coupons = couponsByAccount(programme).get(account.id) ?? [];
  // Stores the list even when it was just created. Otherwise a coupon that give adds to a new
  // account's list would be lost.
  couponsByAccount(programme).set(account.id, coupons);
  return coupons;
}

export function give(
  programme: Programme,
  user: Holder,
  kind: Kind,
  status: number,
  { below }: { below?: Coupon } = {},
): Coupon {
  const coupons = couponsOf(programme, user);
  const coupon = newCoupon(programme, kind, [status]);
  // Puts the coupon at the top, or right after the one given as below: with that one at index 2,
  // the new coupon goes to index 3. If it is not in the list, indexOf gives -1 and the coupon goes
  // to the top.
  coupons.splice(below ? coupons.indexOf(below) + 1 : 0, 0, coupon);
  return coupon;
}

/** Sends the holder a message with the coupon's current status and a link to it. */
export function notifyOfCoupon(
  programme: Programme,
  { account }: Holder,
  { recordId, log }: Coupon,
) {
  // Needs at least one log entry, which a coupon from give has.
  const { title = '', instruction = '', couponStatus } = log.at(-1)!;
  notify(programme, account.id, {
    templateType: MessageKind.coupon,
    referenceId: recordId,
    messageType: couponStatus,
    title,
    content: instruction,
  });
}

function newCoupon(programme: Programme, kind: Kind, statuses: number[]): Coupon {
  const id = newId(programme);
  // Vouchers share one code, while other coupons get their own: id 57 becomes MR57.
  const code = kind === 'voucher' ? 'RAIN10' : `MR${id}`;
  const coupon = { id, recordId: newId(programme), kind, status: 0, code, log: [] };
  statuses.forEach((status) => advance(programme, coupon, status));
  return coupon;
}

/**
 * Repeating the request changes nothing. A lottery coupon that is still WAITING is refused, as is
 * a blank that is INVALID.
 */
export function reenter(programme: Programme, coupon: Coupon) {
  if (coupon.status === REENTER) return;
  if (coupon.status !== INVALID || coupon.kind !== 'lottery') {
    throw new ApiError(7005, 'This coupon cannot take part again.');
  }
  advance(programme, coupon, REENTER);
}

/** Moves a coupon to a new status, and adds an entry to its log. */
export function advance({ market }: Programme, coupon: Coupon, status: number): LogEntry {
  const { titles, statuses, sorry } = couponTexts[market];
  const { welcome, wheel, won, survey } = campaignTexts[market];
  const { kind } = coupon;
  const [statusDesc, instruction] = statuses[status];
  // Both statuses mean a win, so even a used ticket shows the mug, though its kind has no picture.
  const prize = status === REDEEMED || status === USED;
  const entry: LogEntry = {
    couponStatus: status,
    title: {
      ...titles,
      voucher: welcome.title,
      ticket: wheel.title,
      blank: wheel.title,
      mug: won.name,
      question: survey.title,
    }[kind],
    statusDesc,
    subTitle: prize ? won.title : status === INVALID ? sorry : undefined,
    instruction: instruction.replace('{code}', coupon.code),
    pictures: prize ? 'mug' : pictures[kind],
    orderNumber: status === DELIVERED || status === RECEIVED ? `RP${coupon.id}4815` : undefined,
    orderCode: status === REISSUED ? 'shipment' : undefined,
  };
  // Status and log change together. The entry is returned because draw builds the answer for a
  // blank from it.
  coupon.status = status;
  coupon.log.push(entry);
  return entry;
}

/**
 * Kinds left out, such as towing, get no picture unless the status is a win.
 */
const pictures: Partial<Record<Kind, string>> = {
  voucher: 'voucher',
  thanks: 'voucher',
  mug: 'mug',
  blank: 'star',
  lottery: 'star',
};
