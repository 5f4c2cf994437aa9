import { Banner, LatestVersion, RetailerCounts, StrikeRecord } from '@/contract/home';
import { list } from '@/contract/read';
import { country } from '@/services/markets';
import { storeId } from '@/services/session';

import { aMinute, get, inAccount, query } from './define';

/** A home that opens again has them at once. */
export const banners = query(() => get(inAccount`banner/list`, list(Banner)), {
  remembered: 'always',
});

/** Of the whole store: an employee sees his retailer's. */
export const retailerCounts = query(
  () =>
    get(
      country() === 'JP'
        ? inAccount`retailer/jp/case-and-registration/count?retailerId=${storeId()}`
        : inAccount`retailer/case-and-registration/count?retailerId=${storeId()}`,
      RetailerCounts,
    ),
  { shows: ['registrations', 'cases'], remembered: 'always' },
);

export const retailerStrikes = query(
  () => get(inAccount`strike/config?retailerId=${storeId()}`, StrikeRecord),
  { fresh: 10 * aMinute, storedAs: () => 'strikes' },
);

export const latestVersion = (account = inAccount) =>
  get(account`app/version/latest`, LatestVersion, { by: 'code' });
