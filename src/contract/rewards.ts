import { FormConfig, type FormValues } from './forms';
import {
  flag,
  type Id,
  json,
  list,
  number,
  optional,
  type Read,
  record,
  text,
  type Timestamp,
} from './read';

/** Campaigns, their rewards, and invitations. Paths are relative to `account/{accountId}/`. */

/** How a reward is shown: `popup` of its configuration, or else the `type` of its campaign. */
export const PopupType = {
  POPUP_LUCKY_DRAWN: 2,
  POPUP_DYNAMIC_FORM: 5,
  POPUP_LUCKY_WHEEL: 1001,
  POPUP_ANIMATED_LUCKY_DRAW: 1002,
  POPUP_NEW_LUCKY_DRAWN_WIN: 2000,
  POPUP_NEW_LUCKY_DRAWN_NOT_WIN: 2001,
  POPUP_LUCKY_DRAWN_TYPE: 3000,
  POPUP_DYNAMIC_FORM_ADDRESS: 4000,
  POPUP_DYNAMIC_FORM_SURVEY: 5000,
} as const;

export const CouponStatus = {
  ACTIVE: 0,
  LOCKED: 1,
  INVALID: 2,
  REDEEMED: 3,
  EXPIRED: 4,
  USED: 5,
  PACKING: 6,
  DELIVERED: 7,
  REISSUED: 8,
  RECEIVED: 9,
  /** The coupon is entered in a future draw. */
  WAITING: 10,
  /** The coupon is for a service that the customer can use, not for a prize. */
  BENEFIT: 12,
  QUESTIONNAIRE: 20,
  /** The coupon's prize has yet to be drawn on the lucky wheel. */
  WAIT_DRAW: 100,
  REENTER: 200,
} as const;

export const RewardType = {
  REAL_GIFT: 1,
  LOTTERY_TICKETS: 2,
  COUPONS: 3,
  ENTRANCE_TICKET: 4,
  MYSTERY_BOX: 5,
  WHEEL_TICKET: 10001,
  DELIVER_REWARD: 10002,
  PRIZE_POOL_REWARD: 10003,
} as const;

export const Coupon = record({
  id: number,
  status: optional(number),
  couponCode: optional(text),
});
export type Coupon = Read<typeof Coupon>;

/** The coupon code to display, without any "dummy_" prefix. */
export const shownCode = (coupon?: Partial<Coupon>) =>
  coupon?.couponCode?.replace(/^dummy_/i, '') ?? '';

const textFields = { name: optional(text), title: optional(text), description: optional(text) };

/** In the description, "{couponCode}" is a placeholder for the coupon's code. */
export const RewardTexts = record({ ...textFields, reward: optional(text) });
export type RewardTexts = Read<typeof RewardTexts>;

export const WheelTexts = record(textFields);
export type WheelTexts = Read<typeof WheelTexts>;

/** How to show a reward. `config` contains texts or a form, depending on `popup`. */
export const RewardPopup = record({
  popup: optional(number),
  config: optional(record({ ...RewardTexts.fields, ...FormConfig.fields })),
  popupConfig: optional(
    record({ POPUP_LUCKY_WHEEL: optional(record({ config: optional(WheelTexts) })) }),
  ),
});
export type RewardPopup = Read<typeof RewardPopup>;

/** The result of a draw: the `data` of POST `campaign/coupon/redeem/reward`. */
export const DrawnReward = record({
  ...textFields,
  /** 2001: nothing was won. */
  popup: optional(number),
  subTitle: optional(text),
});
export type DrawnReward = Read<typeof DrawnReward>;

export const isPrize = (drawn?: DrawnReward | null) =>
  drawn?.popup !== PopupType.POPUP_NEW_LUCKY_DRAWN_NOT_WIN;

/**
 * An entry of POST `campaign/participate/records?customerId=&campaignId=`: a reward to show once.
 */
export const ParticipationRecord = record({
  rewards: optional(
    record({
      ...textFields,
      /** `RewardPopup` as a JSON string. */
      popupConfig: optional(text),
      useCouponInpopup: optional(flag),
    }),
  ),
  /** The coupon's id is optional here, since it isn't needed just to show a prize. */
  records: optional(
    record({ coupon: optional(record({ ...Coupon.fields, id: optional(number) })) }),
  ),
  campaigns: optional(record({ type: optional(number) })),
  drawRewardResponse: optional(DrawnReward),
});
export type ParticipationRecord = Read<typeof ParticipationRecord>;

/** The texts for one status in a coupon's history. */
export const LogEntry = record({
  couponStatus: optional(number),
  title: optional(text),
  statusDesc: optional(text),
  subTitle: optional(text),
  instruction: optional(text),
  /** The URL of a single image. */
  pictures: optional(text),
  /** The order number of the prize's shipment. */
  orderNumber: optional(text),
  /** The URL of an image of the shipment's code. */
  orderCode: optional(text),
});
export type LogEntry = Read<typeof LogEntry>;

/** A row of POST `campaign/coupon/list` (body: `Holder`). The last log entry is the current one. */
export const HeldCoupon = record({
  ...Coupon.fields,
  accountId: optional(number),
  participatorId: optional(number),
  couponStatusLogs: list(LogEntry),
});
export type HeldCoupon = Read<typeof HeldCoupon>;

/** A reward's settings. The same object also defines its form: a delivery address or a survey. */
export const RewardSetting = record({
  ...FormConfig.fields,
  invalid: optional(record({ reenter: optional(record({ show: optional(flag) })) })),
  LUCKY_WHEEL: optional(record({ config: optional(WheelTexts) })),
});
export type RewardSetting = Read<typeof RewardSetting>;

/** GET `campaign/participator/config?couponId=`. */
export const CouponConfig = record({
  rewards: optional(
    record({ type: optional(number), customSetting: optional(json(RewardSetting)) }),
  ),
});
export type CouponConfig = Read<typeof CouponConfig>;

/** GET `campaign/participate/details?recordId=`. */
export const CouponDetails = record({
  ...CouponConfig.fields,
  records: record({ coupon: HeldCoupon }),
  campaigns: optional(record({ type: optional(number), customField: optional(json(FormConfig)) })),
});
export type CouponDetails = Read<typeof CouponDetails>;

/** The message fields that a coupon's page needs. */
export interface CouponMessage {
  title?: string;
  createDate?: Timestamp;
  /** The coupon status that the message announces. */
  messageType?: Id;
  /** The `recordId` of the coupon's details. */
  referenceId?: Id;
}

/** Identifies the customer who holds the coupons. */
export interface Holder {
  accountId?: number;
  participatorId?: number;
  participatorType: 2;
}

/** POST `campaign/coupon/redeem/reward`. */
export interface DrawRequest extends Holder {
  couponId: number;
}

/** POST `campaign/coupon/status/update`. */
export interface StatusUpdate extends Holder {
  couponId: number;
  status: typeof CouponStatus.REENTER;
  useTemplate: boolean;
}

/** POST `campaign/participator/address/update` and `campaign/participator/survey/save`. */
export interface CouponAnswers {
  accountId?: number;
  couponId: number;
  customField: FormValues;
}

/** POST `campaign/participator/address/update`, in IN. */
export interface CouponAddress {
  accountId: number;
  couponId: number;
  name: string;
  phone: string;
  email: string;
  address1: string;
  address2: string;
  postCode: string;
  city: string;
  state: string;
}

/** The response to POST `campaign/participate` (`CampaignEntry`) if the customer is accepted. */
export const Participation = record({
  campaigns: optional(record({ ...textFields, type: optional(number) })),
  records: optional(record({ coupon: optional(record({ status: optional(number) })) })),
  coupon: optional(record({ id: number })),
});
export type Participation = Read<typeof Participation>;

/** POST `campaign/participate`. */
export interface CampaignEntry {
  accountId: Id;
  campaignId: Id;
  participatorId: Id;
  participatorType: 2;
  /** The registration that qualifies the customer. Absent if they enter the campaign themselves. */
  registrationItemId?: Id;
}

/** POST `invite/validate`. */
export interface InvitationRequest {
  inviteCode: string;
  inviteeId?: number;
}

/** GET `invite/campaign/details/query?invitorId=&campaignId=`. */
export const Invitation = record({
  inviteCode: text,
  /** The URL of the card's background image. */
  image: optional(text),
  description: optional(text),
  /** The URL of the campaign's terms. */
  termAndConditions: optional(text),
});
export type Invitation = Read<typeof Invitation>;

/** POST `invite/history/query?page=&size=`, which returns a page of `Invitee`. */
export interface InviteesRequest {
  accountId: number;
  invitorId?: number;
  campaignId: Id;
}

export const Invitee = record({ avatar: optional(text), inviteeName: optional(text) });
export type Invitee = Read<typeof Invitee>;
