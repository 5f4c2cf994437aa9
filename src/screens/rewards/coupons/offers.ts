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
  /** Under a wheel, only its shipment is shown. */
  entry?: LogEntry;
  wheel?: { texts?: WheelTexts };
  form?: { asks: 'address' | 'survey'; config: FormConfig; headed: boolean };
  reenter?: 'open' | 'done';
}

/** Whether the coupon still waits for the customer, or for its draw. */
export const isToBeDrawn = (status?: number): boolean =>
  [LOCKED, WAITING, QUESTIONNAIRE, WAIT_DRAW, REENTER].some((waiting) => waiting === status);

export function badgeOf(status?: number): TextKey | undefined {
  if (isToBeDrawn(status)) return undefined;
  if (status === INVALID) return 'notWin';
  return status === BENEFIT ? 'coupon_detail.trailer_service' : 'win';
}

/** In the list: the coupon as it stands now. */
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

/** Whether the list has more to show of a coupon once its configuration is there. */
export function needsConfig(coupon: HeldCoupon): boolean {
  const { entry, form } = offerInList(coupon);
  return form !== undefined || entry?.couponStatus === INVALID;
}

/** From a message: the coupon as that announced it, with what can still be done. */
export function offerInMessage(details: CouponDetails, messageType?: Id): Offer {
  const { coupon } = details.records;
  const { status } = coupon;
  const announced = Number(messageType);
  // The ticket's message tells what came of it.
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

/** The last entry of a status, else the last of all. */
export const entryOf = ({ couponStatusLogs: log }: HeldCoupon, status?: Id) =>
  log.findLast(({ couponStatus }) => couponStatus === Number(status)) ?? log.at(-1);

const wheelOf = ({ rewards }: CouponConfig) =>
  rewards?.type === RewardType.WHEEL_TICKET
    ? { texts: rewards.customSetting?.LUCKY_WHEEL?.config }
    : undefined;

const mayReenter = (entry: LogEntry | undefined, { rewards }: CouponConfig) =>
  entry?.couponStatus === INVALID && rewards?.customSetting?.invalid?.reenter?.show === true;
