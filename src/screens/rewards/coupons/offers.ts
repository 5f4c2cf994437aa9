import { type FormConfig } from '@/contract/forms';
import { type Id } from '@/contract/read';
import {
  type CouponConfig,
  type CouponDetails,
  CouponStatus,
  type HeldCoupon,
  type LogEntry,
  PopupType,
  RewardType,
  type WheelTexts,
} from '@/contract/rewards';
import { type TextKey } from '@/i18n';

const { BENEFIT, INVALID, LOCKED, QUESTIONNAIRE, REDEEMED, REENTER, USED, WAIT_DRAW, WAITING } =
  CouponStatus;

/** What an opened coupon shows, and what the customer can do with it. */
export interface Offer {
  /** With a lucky wheel, only the entry's shipment is shown. */
  entry?: LogEntry;
  wheel?: { texts?: WheelTexts };
  form?: { asks: 'address' | 'survey'; config: FormConfig; headed: boolean };
  reenter?: 'open' | 'done';
}

/** Whether the coupon is still waiting for the customer's action or for a draw. */
export const isToBeDrawn = (status?: number): boolean =>
  [LOCKED, WAITING, QUESTIONNAIRE, WAIT_DRAW, REENTER].some((waiting) => waiting === status);

export function badgeOf(status?: number): TextKey | undefined {
  if (isToBeDrawn(status)) return undefined;
  if (status === INVALID) return 'notWin';
  return status === BENEFIT ? 'coupon_detail.trailer_service' : 'win';
}

/** Returns what a coupon shows in the list, based on its current status. */
export function offerInList(coupon: HeldCoupon, { rewards }: CouponConfig = {}): Offer {
  const { status } = coupon;
  const setting = rewards?.customSetting ?? {};
  if (status === WAIT_DRAW) return { wheel: wheelOf({ rewards }) ?? {} };

  const entry = coupon.couponStatusLogs.at(-1);
  if (!entry) return {};
  const asks = status === LOCKED ? 'survey' : status === REDEEMED ? 'address' : undefined;
  return {
    entry,
    form: asks && { asks, config: setting, headed: !entry.subTitle && !entry.instruction },
    reenter: mayReenter(entry, { rewards }) ? (status === REENTER ? 'done' : 'open') : undefined,
  };
}

/** Whether the list needs the coupon's config, for a form or the re-enter button. */
export function needsConfig(coupon: HeldCoupon): boolean {
  const { entry, form } = offerInList(coupon);
  return form !== undefined || entry?.couponStatus === INVALID;
}

/**
 * Returns what a coupon shows when opened from a message: the log entry that the message announced,
 * and the actions that are still available.
 */
export function offerInMessage(details: CouponDetails, messageType?: Id): Offer {
  const { coupon } = details.records;
  const { status } = coupon;
  const announced = Number(messageType);
  // Once a wheel ticket is used, its message shows the result instead.
  const entry = entryOf(coupon, announced === WAIT_DRAW && status === USED ? USED : announced);
  const wheel = status === WAIT_DRAW ? wheelOf(details) : undefined;
  if (wheel) return { entry, wheel };

  const offer: Offer = { entry };
  if (status === LOCKED && details.campaigns?.type === PopupType.POPUP_DYNAMIC_FORM) {
    offer.form = { asks: 'survey', config: details.campaigns.customField ?? {}, headed: false };
  }
  if (status === REDEEMED && announced === REDEEMED) {
    offer.form = { asks: 'address', config: details.rewards?.customSetting ?? {}, headed: false };
  }
  if (mayReenter(entry, details) && (status === INVALID || status === REENTER)) {
    offer.reenter = status === INVALID ? 'open' : 'done';
  }
  return offer;
}

/** Returns the last log entry with this status, or the last entry if none has it. */
export const entryOf = ({ couponStatusLogs: log }: HeldCoupon, status?: Id) =>
  log.findLast(({ couponStatus }) => couponStatus === Number(status)) ?? log.at(-1);

const wheelOf = ({ rewards }: CouponConfig) =>
  rewards?.type === RewardType.WHEEL_TICKET
    ? { texts: rewards.customSetting?.LUCKY_WHEEL?.config }
    : undefined;

const mayReenter = (entry: LogEntry | undefined, { rewards }: CouponConfig) =>
  entry?.couponStatus === INVALID && rewards?.customSetting?.invalid?.reenter?.show === true;
