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

/** What a campaign shows a customer, with all that its pop-up needs. */
export type Reward =
  | { kind: 'prize'; texts: RewardTexts }
  | { kind: 'wheel'; couponId: number; texts?: WheelTexts }
  | { kind: 'drawn'; drawn: DrawnReward }
  | { kind: 'form'; asks: 'address' | 'survey'; couponId: number; config: FormConfig }
  | { kind: 'address'; title?: string; description?: string; couponId?: number };

/** How a record is to be shown; undefined for one that has nothing, or nothing more, to show. */
export function rewardOf(record: ParticipationRecord): Reward | undefined {
  const { rewards, records, campaigns, drawRewardResponse } = record;
  if (!rewards) return undefined;
  // A reward whose configuration can't be read still has its own texts.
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

/** IN: what a campaign shows that has just taken the customer. */
export function participationReward(participation: Participation): Reward | undefined {
  const { campaigns, records, coupon } = participation;
  const { type, name, title, description } = campaigns ?? {};
  if (type === 2) return { kind: 'prize', texts: { name, title, description } };
  if (type !== 1) return undefined;
  // Only a prize that has been won is sent somewhere.
  const won = records?.coupon?.status === CouponStatus.REDEEMED;
  return { kind: 'address', title, description, couponId: won ? coupon?.id : undefined };
}
