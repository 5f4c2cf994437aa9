import { type RetailerInfo } from '@/contract/locator';
import { country } from '@/services/markets';
import { pageRequests } from '@/services/pageRequests';

import { locatorOf } from './markets';

/** The retailer fields that the card shows. */
export type ShownRetailer = Partial<
  Pick<RetailerInfo, 'name' | 'displayName' | 'telPhone' | 'address1' | 'postalCode'>
>;

export const chooserRequests = pageRequests<{ current?: ShownRetailer }, RetailerInfo>();

/**
 * Opens the screen where the customer chooses a retailer to replace `current`. Resolves when it
 * closes, with the chosen retailer or undefined.
 */
export const chooseRetailer = (current?: ShownRetailer) =>
  chooserRequests.open('ConsumerSelectRetailer', { current });

/** The pickers resolve with a dealer code. */
export const pickerRequests = pageRequests<object, string>();

export const pickFromList = () => pickerRequests.open(locatorOf(country()).listPicker, {});
export const pickOnMap = () => pickerRequests.open('SelectRetailerNear', {});
