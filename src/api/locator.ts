import { Dealer, NearbyRetailer, type NearbySearch, RetailerInfo } from '@/contract/locator';
import { list, paged, text } from '@/contract/read';
import { country } from '@/services/markets';

import { anHour, get, inAccount, pagedQuery, query, search } from './define';

/** Fetches a retailer by dealer code. The service rejects an unknown code with a message. */
export const retailerInfo = query(
  (code: string) => get(inAccount`retailer/info?retailerId=${code}`, RetailerInfo),
  { gcTime: 0 },
);

/** All retailers, by name. */
export const dealers = query(
  async () => (await get(inAccount`retailer/list`, paged(Dealer))).result,
);

/** The cities that have a retailer. */
export const retailerCities = query(() => get(inAccount`retailer/cities`, list(text)), {
  staleTime: anHour,
});

/** The search parameters. They are sent in the order of the object's keys. */
type Wanted = Omit<NearbySearch, 'page' | 'pageSize' | 'needDistance'>;

const nearbyRetailers = (address: () => string) =>
  pagedQuery(
    ({ page, size }, { nearBy, ...wanted }: Wanted) => {
      const values = { ...wanted, page, pageSize: size, needDistance: true, nearBy };
      return get(`${address()}?${search(values)}`, paged(NearbyRetailer), {
        successField: nearBy === undefined ? 'code' : 'success',
      });
    },
    { idOf: ({ retailerId }) => retailerId },
  );

const ofAllMarkets = () => inAccount`google-map/nearby/retailers`;

export const retailersToVisit = nearbyRetailers(ofAllMarkets);

/** The retailers that a customer can select. KR has its own endpoint for them. */
export const retailersToChoose = nearbyRetailers(() =>
  country() === 'KR' ? inAccount`google-map/kr/nearby/retailers` : ofAllMarkets(),
);
