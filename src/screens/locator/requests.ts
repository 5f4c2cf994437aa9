import { type RetailerInfo } from '@/contract/locator';
import { country } from '@/services/markets';
import { pageRequests } from '@/services/pageRequests';

import { locatorOf } from './markets';

/** What the card tells of a retailer. */
export type ShownRetailer = Partial<
  Pick<RetailerInfo, 'name' | 'displayName' | 'telPhone' | 'address1' | 'postalCode'>
>;

export const chooserRequests = pageRequests<{ current?: ShownRetailer }, RetailerInfo>();

/**
 * Lets the customer name another retailer than the `current` one, on a page of its own. Resolves when
 * that has closed, with nothing when he has left it without one.
 */
export const chooseRetailer = (current?: ShownRetailer) =>
  chooserRequests.open('ConsumerSelectRetailer', { current });

/** The pickers answer with a dealer code. */
export const pickerRequests = pageRequests<object, string>();

export const pickFromList = () => pickerRequests.open(locatorOf(country()).listPicker, {});
export const pickOnMap = () => pickerRequests.open('SelectRetailerNear', {});
