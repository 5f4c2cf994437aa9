import type { Patch } from './types';

const postalCode = 'Enter 5-digit postal code';
const getOtp = 'Get OTP';

/** English for the TH market: the texts that differ from `ms`. */
const texts: Patch = {
  name: 'en_TH',
  common: {
    placeholder: {
      postalCode,
      vehicleInfo: { vehiclePlateHead: 'กข', vehiclePlateEnd: '1234' },
    },
  },
  change_your_info: { postal_code_placeholder: postalCode },
  coupon: { address: { postal_code: { remind: postalCode } } },
  sign_in: { send: getOtp, resend: getOtp },
  register_tyre: { step_two: { send: getOtp, resend: getOtp } },
  // The consent line joins these texts without spaces.
  policy: { policy_two: 'Yes, I have read and accepted the ' },
  my_registartions: { list_details_status: { 7: 'Invalid' } },
  about_marvek_rallo: { website: { TH: 'Website: www.marvek.example/th' } },
  serviceCard: { ServiceCardDetail: { statusSelect: { 0: 'Active' } } },
};

export default texts;
