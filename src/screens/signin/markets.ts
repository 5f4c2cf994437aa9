import { type ConsentPart } from '@/components/forms/ConsentBox';
import { consentTexts } from '@/components/forms/consents';
import { type SendLabels, sendLabels } from '@/components/smsCode/sendLabels';
import { type Consents } from '@/contract/signin';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

export type ConsentId = keyof Consents;

export interface Consent {
  id: ConsentId;
  parts: ConsentPart[];
}

/** A market's consents and sign-in layout. */
interface SignInMarket {
  title?: TextKey;
  consents: Consent[];
  /** Boxes that must be ticked before a code is sent, and before anybody is signed in. */
  neededToSend: ConsentId[];
  neededToSignIn: ConsentId[];
  /** If this box is unticked, a prompt recommends it before the code is sent. */
  recommended?: ConsentId;
  /** `inline`: the consents come last. `wide`: they are above the button that sends the code. */
  form: 'inline' | 'wide';
  labels: SendLabels;
}

const communication: Consent = { id: 'readCommunication', parts: consentTexts.communication };
const privacy = (parts: ConsentPart[]): Consent => ({ id: 'readPrivacyPolicy', parts });

const both: ConsentId[] = ['readCommunication', 'readPrivacyPolicy'];

const usual: SignInMarket = {
  consents: [communication, privacy(consentTexts.privacy)],
  neededToSend: both,
  neededToSignIn: both,
  form: 'inline',
  labels: sendLabels.usual,
};

export const signInMarkets: Record<Market, SignInMarket> = {
  AU: usual,
  IN: usual,
  JP: usual,
  MY: { ...usual, consents: [communication, privacy(consentTexts.termsAndPrivacy)] },
  TW: { ...usual, form: 'wide', labels: sendLabels.signInTW },
  KR: {
    title: 'policy.title',
    consents: [
      { id: 'readCommunication', parts: consentTexts.communicationKR },
      privacy(consentTexts.privacyKR),
      { id: 'readPiiPolicy', parts: consentTexts.marketingKR },
    ],
    neededToSend: both,
    neededToSignIn: both,
    recommended: 'readPiiPolicy',
    form: 'wide',
    labels: sendLabels.signInKR,
  },
  TH: {
    consents: [communication, privacy(consentTexts.termsAndPrivacyTH)],
    neededToSend: [],
    neededToSignIn: ['readPrivacyPolicy'],
    form: 'wide',
    labels: sendLabels.signInTH,
  },
};
