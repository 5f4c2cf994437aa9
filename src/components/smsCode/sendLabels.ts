import { type TextKey } from '@/i18n';
import { type Translate } from '@/i18n/useTexts';

/** What the button says that sends a code: at first, while nobody may ask again, and afterwards. */
export interface SendLabels {
  first: TextKey;
  counting: TextKey;
  /** The word for seconds, shown with those left. Without it they aren't shown. */
  unit?: TextKey;
  /** A blank before the seconds. */
  apart?: boolean;
  again: TextKey;
}

const usual = {
  first: 'register_tyre.step_two.send',
  counting: 'register_tyre.step_two.send',
  unit: 'register_tyre.step_two.second',
  again: 'register_tyre.step_two.resend',
} satisfies SendLabels;

export const sendLabels = {
  usual,
  signInTW: { ...usual, unit: 'sign_in.s', apart: true },
  signInKR: {
    ...usual,
    first: 'sign_in.send_kr',
    counting: 'sign_in.send_kr',
    unit: 'sign_in.s',
    apart: true,
  },
  signInTH: { ...usual, unit: 'sign_in.second', apart: true },
  /** The code goes to a customer who stands beside the retailer. */
  toCustomerTH: {
    ...usual,
    first: 'register_tyre.step_two.sendToConsumer',
    counting: 'register_tyre.step_two.sent',
    apart: true,
  },
  toCustomerTW: {
    first: 'register_tyre.step_two.sendToConsumer',
    counting: 'sign_in.sent',
    again: 'register_tyre.step_two.resend',
  },
  validation: {
    ...usual,
    first: 'sign_in.send',
    counting: 'sign_in.send',
    again: 'sign_in.resend',
  },
  validationTW: {
    first: 'sign_in.sendToConsumer',
    counting: 'sign_in.sent',
    again: 'sign_in.resend',
  },
  card: {
    ...usual,
    first: 'card.issue.cardholder.mobile.verification',
    counting: 'card.issue.cardholder.mobile.verification',
    again: 'card.issue.cardholder.mobile.verification',
  },
} satisfies Record<string, SendLabels>;

/** `sentBefore`: a first countdown has run out. */
export function sendLabel(
  labels: SendLabels,
  secondsLeft: number,
  sentBefore: boolean,
  t: Translate,
): string {
  if (secondsLeft === 0) return t(sentBefore ? labels.again : labels.first);
  if (!labels.unit) return t(labels.counting);
  return `${t(labels.counting)}${labels.apart ? ' ' : ''}(${secondsLeft}${t(labels.unit)})`;
}
