import { type ConsentPiece, type PolicyPage } from '@/components/forms/ConsentBox';
import { type SendLabels, sendLabels } from '@/components/smsCode/sendLabels';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';
import { type Consents } from '@/services/signIn';

export type ConsentId = keyof Consents;

export interface Consent {
  id: ConsentId;
  words: ConsentPiece[];
}

/** What a market asks of everybody who signs in. */
export interface SignInMarket {
  title?: TextKey;
  consents: Consent[];
  /** Boxes that must be ticked before a code is sent, and before anybody is signed in. */
  neededToSend: ConsentId[];
  neededToSignIn: ConsentId[];
  /** Left unticked, this box is asked about once more before a code is sent. */
  recommended?: ConsentId;
  /** `inline`: the consents come last. `wide`: they stand above the button that sends the code. */
  form: 'inline' | 'wide';
  labels: SendLabels;
}

const terms = { text: 'policy.terms_condition', opens: 'ConsumerTermsCondition' } as const;
const privacy = { text: 'policy.privacy_policy', opens: 'ConsumerPrivacyPolicy' } as const;
const details = (opens: PolicyPage): ConsentPiece => ({ text: 'policy.show_detail', opens });

const communication: Consent = { id: 'readCommunication', words: [{ text: 'policy.policy_one' }] };
const privacyWith = (...links: ConsentPiece[]): Consent => ({
  id: 'readPrivacyPolicy',
  words: [{ text: 'policy.policy_two' }, ...links],
});

const both: ConsentId[] = ['readCommunication', 'readPrivacyPolicy'];

const usual: SignInMarket = {
  consents: [communication, privacyWith(' ', privacy)],
  neededToSend: both,
  neededToSignIn: both,
  form: 'inline',
  labels: sendLabels.usual,
};

export const signInMarkets: Record<Market, SignInMarket> = {
  AU: usual,
  IN: usual,
  JP: usual,
  MY: { ...usual, consents: [communication, privacyWith(' ', terms, ' and ', privacy)] },
  TW: { ...usual, form: 'wide', labels: sendLabels.signInTW },
  KR: {
    title: 'policy.title',
    consents: [
      {
        id: 'readCommunication',
        words: [{ text: 'policy.policy_one' }, ' ', details('ConsumerTermsCondition')],
      },
      privacyWith(' ', details('ConsumerPrivacyPolicy')),
      {
        id: 'readPiiPolicy',
        words: [{ text: 'policy.policy_three' }, ' ', details('ConsumerPiiPolicy')],
      },
    ],
    neededToSend: both,
    neededToSignIn: both,
    recommended: 'readPiiPolicy',
    form: 'wide',
    labels: sendLabels.signInKR,
  },
  TH: {
    // These texts bring their own blanks.
    consents: [communication, privacyWith(terms, { text: 'policy.and' }, privacy)],
    neededToSend: [],
    neededToSignIn: ['readPrivacyPolicy'],
    form: 'wide',
    labels: sendLabels.signInTH,
  },
};
