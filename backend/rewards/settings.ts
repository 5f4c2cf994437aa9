/*
 * Switches the mall on and lists the market's campaigns: 601, joined by 602 in IN.
 */
import { type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

export const rewardSettings = (market: Market) =>
  ({
    loyalty_setting: { points_mall: true, refresh_interval: 60 },
    campaign_setting: { campaign: market === 'IN' ? [601, 602] : [601] },
  }) satisfies Partial<Settings>;
