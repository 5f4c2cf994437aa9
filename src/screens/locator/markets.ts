import { type NearbyRetailer, shownName } from '@/contract/locator';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

/** What the location tab and the choice of a retailer are like in a market. */
export interface LocatorMarket {
  listPicker: 'ConsumerSelectYourRetailer' | 'TWConsumerSelectYourRetailer';
  /** The lines of an address in the tab's rows. */
  address: ('address1' | 'city' | 'postalCode')[];
  /** What the place is called in the app that shows the way; without it, there are no directions. */
  directionsTo?: (retailer: NearbyRetailer) => string;
  /** The tab marks the retailers who have the badge. */
  badges?: boolean;
  /** A distance of 0 is one, and doesn't stand for "unknown". */
  zeroIsNear?: boolean;
  /** Stands above the tab's rows. */
  reminder?: TextKey;
}

const common: LocatorMarket = {
  listPicker: 'ConsumerSelectYourRetailer',
  address: ['address1', 'city'],
  directionsTo: shownName,
};

const differences: Partial<Record<Market, Partial<LocatorMarket>>> = {
  JP: { address: ['postalCode', 'city', 'address1'] },
  KR: { directionsTo: undefined, reminder: 'select_retailer_reminder' },
  TW: {
    listPicker: 'TWConsumerSelectYourRetailer',
    address: ['city', 'address1'],
    directionsTo: ({ name }) => name,
    badges: true,
    zeroIsNear: true,
  },
};

export const locatorOf = (market: Market): LocatorMarket => ({ ...common, ...differences[market] });
