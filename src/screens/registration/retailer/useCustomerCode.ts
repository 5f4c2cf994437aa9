import { type SmsCode, useSmsCode } from '@/components/smsCode/useSmsCode';

import { type CustomerStep as Step } from './markets/types';

/**
 * The SMS code that verifies the customer's number. It lives in the wizard, so it survives going
 * back a step. It is reset when the number changes.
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
