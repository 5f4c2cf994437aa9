import { type TextInputProps } from 'react-native';

import { signInCustomer, signInRetailer } from '@/api/signin';
import { type LoginRecord } from '@/contract/session';
import { type TextKey } from '@/i18n';
import { type Translate } from '@/i18n/useTexts';
import { formatMobile } from '@/services/formats';
import { market } from '@/services/markets';
import { type CodeRequest } from '@/services/smsCode';

import { filterRetailerPhone } from './phone';

export type Role = 'customer' | 'retailer';

/** What differs between the customer and retailer sign-in. Employees use the retailer sign-in. */
interface SignInRole {
  placeholder: (t: Translate) => string;
  inputMode: TextInputProps['inputMode'];
  filterPhone: (text: string) => string;
  /** A dismissible tip that explains how to sign in for the first time. */
  tip?: TextKey;
  code: CodeRequest;
  signIn: (proof: Parameters<typeof signInCustomer>[0]) => Promise<LoginRecord>;
  /** Texts that replace the service's unhelpful error messages, by error code. */
  errorTexts?: Record<number, TextKey>;
  apple: boolean;
}

export const signInRoles: Record<Role, SignInRole> = {
  customer: {
    placeholder: (t) => market().mobileExample ?? t('sign_in.enter_mobile'),
    inputMode: 'numeric',
    filterPhone: formatMobile,
    code: { owner: 'customer', rejectedText: 'sign_in.consumer_account_exist' },
    signIn: signInCustomer,
    apple: true,
  },
  retailer: {
    placeholder: (t) => t('sign_in.retailer_enter_mobile'),
    // A text keyboard, because dealer account ids start with letters.
    inputMode: 'text',
    filterPhone: filterRetailerPhone,
    tip: 'sign_in.retailer_login_tip',
    code: { owner: 'retailer', rejectedText: 'sign_in.no_access_tip' },
    signIn: signInRetailer,
    errorTexts: { 9003: 'sign_in.no_access_tip' },
    apple: false,
  },
};
