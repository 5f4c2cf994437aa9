/*
 * Overrides part of the texts in `en` through a `Patch`; a key left out here falls back to `en`.
 * Most entries are plain literals, but the cancellation notices reuse the strings of `en`, so a
 * change of wording there carries over to this table.
 */
import { en } from './en';
import type { Patch } from './types';

/**
 * Picks the notices by position, so reordering them in `en` would attach the extra sentence below
 * to a different notice. A list in a `Patch` needs as many entries as in `en`, so all four are
 * restated just to extend the last.
 */
const [signIn, history, coupons, orders] = en.accountCancellationDetails.notices;

/** English for the MY market. `ms_MY` and `en_TH` build on it. */
const texts: Patch = {
  common: {
    placeholder: {
      vehicleInfo: {
        vehiclePlateNumber: 'Scan/input vehicle plate number',
        serialNumber: 'Scan or type tyre barcode',
      },
    },
  },
  register_tyre: {
    step_three: { cartyre: { serial_number_placeholder: 'Scan or type tyre barcode' } },
  },
  normal_warranty: {
    and_more: '... and %{counts} more',
    previous_tyre: 'Previous',
    next_tyre: 'Next',
  },
  validate: {
    skip_validation_confirm:
      'The DOT required further validation. Please proceed with the photo upload first.\nNote: parallel import or OE tires will fail in DOT validation.',
  },
  policy: {
    policy_one: 'Yes, I agree to accept electronic communication from Marvek',
    policy_two: 'Yes, I have read and accepted the',
    privacy_policy: 'Data Protection Notice',
  },
  coupon_detail: {
    submit_address: 'Well received your information. We are in the midst of arranging your prize.',
  },
  accountCancellationDetails: {
    notices: [
      signIn,
      history,
      coupons,
      `${orders} The equity points of those cashbacks are regarded as automatically abandoned.`,
    ],
  },
  NewMyProfile: {
    levelInfo: { title: 'Exclusive' },
    addressManagement: 'Shipping Address',
    pointsInfo: { describe: 'Total number of tyres registered this year' },
  },
};

export default texts;
