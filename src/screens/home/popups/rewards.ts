import { type FormConfig } from '@/contract/forms';
import { json, readOrNothing } from '@/contract/read';
import {
  CouponStatus,
  type DrawnReward,
  type Participation,
  type ParticipationRecord,
  PopupType,
  RewardPopup,
  type RewardTexts,
  shownCode,
  type WheelTexts,
} from '@/contract/rewards';

/** A campaign reward, with the data that its pop-up needs. */
export type Reward =
  | { kind: 'prize'; texts: RewardTexts }
  | { kind: 'wheel'; couponId: number; texts?: WheelTexts }
  | { kind: 'drawn'; drawn: DrawnReward }
  | { kind: 'form'; asks: 'address' | 'survey'; couponId: number; config: FormConfig }
  | { kind: 'address'; title?: string; description?: string; couponId?: number };

/** Converts a participation record to a reward, or undefined if there is nothing to show. */
export function rewardOf(record: ParticipationRecord): Reward | undefined {
  const { rewards, records, campaigns, drawRewardResponse } = record;
  if (!rewards) return undefined;
  // If the pop-up config can't be parsed, the reward's own texts are still shown.
  const popup = readOrNothing(json(RewardPopup), rewards.popupConfig);
  const config = popup?.config ?? {};
  const coupon = records?.coupon;
  const form = (asks: 'address' | 'survey'): Reward | undefined =>
    coupon?.id === undefined ? undefined : { kind: 'form', asks, couponId: coupon.id, config };

  switch (popup?.popup ?? (campaigns?.type || PopupType.POPUP_LUCKY_DRAWN)) {
    case PopupType.POPUP_LUCKY_DRAWN: {
      const { name: reward, title, description } = rewards;
      return { kind: 'prize', texts: { title, reward, description } };
    }
    case PopupType.POPUP_LUCKY_DRAWN_TYPE: {
      const code = shownCode(coupon);
      const { name, title, reward, description } = config;
      return {
        kind: 'prize',
        texts: {
          name,
          title,
          reward: rewards.useCouponInpopup ? code : reward,
          description: description?.replaceAll('{couponCode}', () => code) ?? '',
        },
      };
    }
    case PopupType.POPUP_DYNAMIC_FORM_ADDRESS:
      return form('address');
    case PopupType.POPUP_DYNAMIC_FORM_SURVEY:
      return form('survey');
    case PopupType.POPUP_LUCKY_WHEEL:
      return coupon?.id !== undefined && coupon.status === CouponStatus.WAIT_DRAW
        ? {
            kind: 'wheel',
            couponId: coupon.id,
            texts: popup?.popupConfig?.POPUP_LUCKY_WHEEL?.config,
          }
        : undefined;
    case PopupType.POPUP_ANIMATED_LUCKY_DRAW:
      return drawRewardResponse ? { kind: 'drawn', drawn: drawRewardResponse } : undefined;
    default:
      return undefined;
  }
}

/** IN: returns the reward to show after the customer has entered a campaign. */
export function participationReward(participation: Participation): Reward | undefined {
  const { campaigns, records, coupon } = participation;
  const { type, name, title, description } = campaigns ?? {};
  if (type === 2) return { kind: 'prize', texts: { name, title, description } };
  if (type !== 1) return undefined;
  // Only a prize that was won needs a delivery address.
  const won = records?.coupon?.status === CouponStatus.REDEEMED;
  return { kind: 'address', title, description, couponId: won ? coupon?.id : undefined };
}
