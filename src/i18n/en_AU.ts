/*
 * Patches `en` for the `en_AU` locale. Only differing texts are listed, since lookup tries this
 * table first and then `en`.
 */
import { en } from './en';
import type { Patch } from './types';

/**
 * A list replaces the one in `en` whole, so unchanged notices are repeated, picked by position.
 */
const [signIn, history, coupons, orders] = en.accountCancellationDetails.notices;

const texts: Patch = {
  common: {
    placeholder: { vehicleInfo: { vehiclePlateNumber: 'Scan/input vehicle plate number' } },
  },
  // Ends the sentence "Please add at least 2 …".
  consumer_register_tyre: { tyre_info: 'tyre(s) information' },
  coupon_detail: {
    submit_address: 'Well received your information. We are in the midst of arranging your prize.',
  },
  accountCancellationDetails: {
    notices: [signIn, history, coupons, `${orders} The points for them are forfeited`],
  },
};

export default texts;
