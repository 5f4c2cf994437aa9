import { t, type TextKey } from '@/i18n';
import { showPrompt } from '@/services/prompt';

import { type ConsentPart, type PolicyPage } from './ConsentBox';

const terms: ConsentPart = { text: 'policy.terms_condition', opens: 'ConsumerTermsCondition' };
const privacy: ConsentPart = { text: 'policy.privacy_policy', opens: 'ConsumerPrivacyPolicy' };
const and: ConsentPart = { text: 'policy.and' };

const withDetails = (text: TextKey, opens: PolicyPage): ConsentPart[] => [
  { text },
  ' ',
  { text: 'policy.show_detail', opens },
];

/** The consent labels, assembled from the markets' texts. */
export const consentTexts = {
  communication: [{ text: 'policy.policy_one' }],
  privacy: [{ text: 'policy.policy_two' }, ' ', privacy],
  termsAndPrivacy: [{ text: 'policy.policy_two' }, ' ', terms, and, privacy],
  /** The Thai texts include their own spaces. */
  termsAndPrivacyTH: [{ text: 'policy.policy_two' }, terms, and, privacy],
  communicationKR: withDetails('policy.policy_one', 'ConsumerTermsCondition'),
  privacyKR: withDetails('policy.policy_two', 'ConsumerPrivacyPolicy'),
  marketingKR: withDetails('policy.policy_three', 'ConsumerPiiPolicy'),
} satisfies Record<string, ConsentPart[]>;

/** KR: marketing consent is optional, but a user who hasn't given it is prompted once more. */
export const recommendMarketing = (agree: () => void, goOn: () => unknown) =>
  showPrompt({
    message: t('pii_agreement_tip'),
    confirm: { text: t('goback'), action: agree },
    cancel: { text: t('continue'), action: () => void goOn() },
  });
