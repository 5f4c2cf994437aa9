import { Banner, LatestVersion, RetailerCounts, StrikeRecord } from '@/contract/home';
import { list } from '@/contract/read';
import { country } from '@/services/markets';
import { storeId } from '@/services/session';

import { aMinute, get, inAccount, query } from './define';

/** Stays cached, so the home screen shows the banners at once when it opens again. */
export const banners = query(() => get(inAccount`banner/list`, list(Banner)), {
  gcTime: Infinity,
});

/** The counts of the whole store. An employee sees their retailer's. */
export const retailerCounts = query(
  () =>
    get(
      country() === 'JP'
        ? inAccount`retailer/jp/case-and-registration/count?retailerId=${storeId()}`
        : inAccount`retailer/case-and-registration/count?retailerId=${storeId()}`,
      RetailerCounts,
    ),
  { shows: ['registrations', 'cases'], gcTime: Infinity },
);

export const retailerStrikes = query(
  () => get(inAccount`strike/config?retailerId=${storeId()}`, StrikeRecord),
  { staleTime: 10 * aMinute, storageKey: () => 'strikes' },
);

export const latestVersion = (account = inAccount) =>
  get(account`app/version/latest`, LatestVersion, { successField: 'code' });
