import { FormConfig, type FormValues } from './forms';
import { flag, type Id, number, optional, type Read, record, text } from './read';

/** Campaigns, what customers win in them, and invitations. Paths stand below `account/{accountId}/`. */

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
  QUESTIONNAIRE: 20,
  /** Its prize is still to be drawn on the lucky wheel. */
  WAIT_DRAW: 100,
  REENTER: 200,
} as const;

export const Coupon = record({
  id: number,
  status: optional(number),
  /** One that begins with "dummy_" is never shown with that beginning. */
  couponCode: optional(text),
});
export type Coupon = Read<typeof Coupon>;

const words = { name: optional(text), title: optional(text), description: optional(text) };

/** In the description "{couponCode}" stands for the coupon's code. */
export const RewardTexts = record({ ...words, reward: optional(text) });
export type RewardTexts = Read<typeof RewardTexts>;

export const WheelTexts = record(words);
export type WheelTexts = Read<typeof WheelTexts>;

/** How a reward is to be shown. `config` is what its kind asks for: texts or a form. */
export const RewardPopup = record({
  popup: optional(number),
  config: optional(record({ ...RewardTexts.fields, ...FormConfig.fields })),
  popupConfig: optional(
    record({ POPUP_LUCKY_WHEEL: optional(record({ config: optional(WheelTexts) })) }),
  ),
});
export type RewardPopup = Read<typeof RewardPopup>;

/** How a draw went: the `data` of POST `campaign/coupon/redeem/reward`. */
export const DrawnReward = record({
  ...words,
  /** 2001: nothing was won. */
  popup: optional(number),
  subTitle: optional(text),
});
export type DrawnReward = Read<typeof DrawnReward>;

/** An entry of POST `campaign/participate/records?customerId=&campaignId=`: something to show once. */
export const ParticipationRecord = record({
  rewards: optional(
    record({
      ...words,
      /** JSON text of `RewardPopup`. */
      popupConfig: optional(text),
      useCouponInpopup: optional(flag),
    }),
  ),
  records: optional(record({ coupon: optional(Coupon) })),
  campaigns: optional(record({ type: optional(number) })),
  drawRewardResponse: optional(DrawnReward),
});
export type ParticipationRecord = Read<typeof ParticipationRecord>;

export interface DrawRequest {
  accountId?: number;
  couponId: number;
  participatorType: 2;
  participatorId?: number;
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

/** The reply to POST `campaign/participate` (`CampaignEntry`) when the campaign takes the customer. */
export const Participation = record({
  campaigns: optional(record({ ...words, type: optional(number) })),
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
  /** The registration that gives the customer his place; without it, he asks for one himself. */
  registrationItemId?: Id;
}

/** POST `invite/validate`. */
export interface InvitationRequest {
  inviteCode: string;
  inviteeId?: number;
}
