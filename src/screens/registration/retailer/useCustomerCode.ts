import { type SmsCode, useSmsCode } from '@/components/smsCode/useSmsCode';

import { type CustomerStep as Step } from './markets/types';

/**
 * The code that proves the customer's number. The wizard keeps it, so that a step back costs none;
 * with another number, typed or come with another plate, it is gone.
 */
export function useCustomerCode({ sendLabels }: Step, phone = ''): SmsCode {
  return useSmsCode(
    {
      labels: sendLabels,
      owner: 'customer',
      rejectedText: 'register_tyre.step_two.account_exist_as_retailer_tip',
      smsType: 2,
    },
    phone,
  );
}
