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

/** In which the two sides of the sign-in differ; employees come in on the retailers'. */
interface SignInRole {
  placeholder: (t: Translate) => string;
  inputMode: TextInputProps['inputMode'];
  filterPhone: (text: string) => string;
  /** Explains, until it is closed, with what to sign in at first. */
  tip?: TextKey;
  code: CodeRequest;
  signIn: (proof: Parameters<typeof signInCustomer>[0]) => Promise<LoginRecord>;
  /** What is said of a refusal whose own words wouldn't help. */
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
    // Letters too: the account ids of the dealer system start with some.
    inputMode: 'text',
    filterPhone: filterRetailerPhone,
    tip: 'sign_in.retailer_login_tip',
    code: { owner: 'retailer', rejectedText: 'sign_in.no_access_tip' },
    signIn: signInRetailer,
    errorTexts: { 9003: 'sign_in.no_access_tip' },
    apple: false,
  },
};
