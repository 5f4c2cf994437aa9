/*
 * Turns a stored coupon into the records of an API response, where the details wrap the plain
 * record and add what depends on the coupon's kind. A coupon does not know its holder, so the
 * account and customer ids come from the session, and callers have to check that the coupon
 * belongs to that user.
 */
import { type Context } from 'hono';

import { type HeldCoupon, type RewardSetting } from '@/contract/rewards';

import { type Programme } from '../shared/programme';
import { type SignedIn } from '../shared/sessions';
import { campaignTexts } from './campaignTexts';
import { type Coupon, type Kind, kinds } from './coupons';
import { couponTexts } from './couponTexts';
import { addressForm, surveyForm } from './forms';
import { pictureAddress } from './pictures';

/**
 * Copies the log entries, because the stored ones must keep picture names and not URLs.
 */
export function couponRecord(c: Context<SignedIn>, { id, status, code, log }: Coupon): HeldCoupon {
  const { account, customer } = c.var.session.user;
  return {
    id,
    status,
    accountId: account.id,
    participatorId: customer?.id,
    couponCode: code,
    couponStatusLogs: log.map((entry) => ({
      ...entry,
      pictures: entry.pictures && pictureAddress(c, entry.pictures),
      orderCode: entry.orderCode && pictureAddress(c, entry.orderCode),
    })),
  };
}

/** Builds a `CouponDetails` response, in which the settings are JSON strings. */
export function detailsRecord(c: Context<SignedIn>, coupon: Coupon) {
  const { campaign, reward } = kinds[coupon.kind];
  const setting = settingOf(c.var.programme, coupon.kind);
  // Null for a kind without settings, such as a voucher.
  const customSetting = setting ? JSON.stringify(setting) : null;
  return {
    records: { coupon: couponRecord(c, coupon) },
    campaigns: { type: campaign, customField: coupon.kind === 'survey' ? customSetting : null },
    rewards: { type: reward, customSetting },
  };
}

function settingOf(programme: Programme, kind: Kind): RewardSetting | undefined {
  const { market } = programme;
  switch (kind) {
    case 'ticket':
    case 'blank':
      return { LUCKY_WHEEL: { config: campaignTexts[market].wheel } };
    case 'mug':
      return addressForm(programme);
    case 'survey':
      // Placed after the spread, so that it replaces any title of the form.
      return { ...surveyForm(programme), title: couponTexts[market].answered };
    case 'lottery':
      // Fits reenter, which accepts a lottery coupon that was not drawn.
      return { invalid: { reenter: { show: true } } };
    default:
      return undefined;
  }
}
