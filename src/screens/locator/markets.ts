import { type NearbyRetailer, shownName } from '@/contract/locator';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

/** The market-specific settings of the location tab and the retailer pickers. */
export interface LocatorMarket {
  listPicker: 'ConsumerSelectYourRetailer' | 'TWConsumerSelectYourRetailer';
  /** The lines of an address in the tab's rows. */
  address: ('address1' | 'city' | 'postalCode')[];
  /** Returns the destination's name for the maps app. If omitted, directions are not offered. */
  directionsTo?: (retailer: NearbyRetailer) => string;
  /** Whether the tab highlights retailers that have the badge. */
  badges?: boolean;
  /** Shows a distance of 0 as "0m" instead of "Unknown". */
  zeroIsNear?: boolean;
  /** Shown above the tab's rows. */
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
