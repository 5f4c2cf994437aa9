import { type FormConfig, type FormValues } from './forms';

/**
 * Campaigns and what customers win in them, and the notices that open over the home screen. Paths
 * stand below `account/{accountId}/`.
 */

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

export interface Coupon {
  id: number;
  status?: number;
  /** One that begins with "dummy_" is never shown with that beginning. */
  couponCode?: string | null;
}

/** An entry of POST `campaign/participate/records?customerId=&campaignId=`: something to show once. */
export interface ParticipationRecord {
  rewards?: {
    name?: string;
    title?: string;
    description?: string;
    /** JSON text of `RewardPopup`. */
    popupConfig?: string | null;
    useCouponInpopup?: boolean;
  };
  records?: { coupon?: Coupon };
  campaigns?: { type?: number };
  drawRewardResponse?: DrawnReward | null;
}

/** How a reward is to be shown. `config` is what its kind asks for: texts or a form. */
export interface RewardPopup {
  popup?: number | string;
  config?: (RewardTexts & FormConfig) | null;
  popupConfig?: { POPUP_LUCKY_WHEEL?: { config?: WheelTexts } };
}

export interface RewardTexts {
  name?: string;
  title?: string;
  reward?: string;
  /** "{couponCode}" stands for the coupon's code. */
  description?: string;
}

export interface WheelTexts {
  title?: string;
  name?: string;
  description?: string;
}

/** How a draw went: the `data` of POST `campaign/coupon/redeem/reward`. */
export interface DrawnReward {
  /** 2001: nothing was won. */
  popup?: number | string;
  title?: string;
  subTitle?: string;
  name?: string;
  description?: string;
}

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
export interface Participation {
  campaigns?: { type?: number; title?: string; name?: string; description?: string };
  records?: { coupon?: { status?: number } };
  coupon?: { id: number };
}

/** An entry of GET `adv/check/popup?receiverId=&type=`. */
export interface Notice {
  /** 10100 and 10200: a text; 20100 and 20200: a form. 10200 and 20100 have a picture at the top. */
  popup: number;
  popupConfig?: {
    image1?: string;
    interactive?: FormConfig;
    /** `content` is HTML. */
    richText?: { content?: string | null; hasButton?: boolean };
  } | null;
  /** What "Read more" opens: 30000 an address outside the app, anything else the message's page. */
  details?: number | null;
  detailsConfig?: { url?: string; interactive?: FormConfig } | null;
  /** The notice is a message too, with this id. */
  messageRecordId: number;
  /** What the message's page says, in HTML. */
  textContent?: string | null;
}

/** POST `adv/update?messageRecordId=`: 0 closed, 1 the message's page opened, 2 the form sent. */
export interface NoticeReport {
  accountId: number;
  status: 0 | 1 | 2;
  submitData?: FormValues;
}

/** A notice as the message's page is given it. */
export interface NoticeMessage extends Pick<Notice, 'textContent'> {
  id: number;
  notification: Pick<Notice, 'details' | 'detailsConfig'>;
}
