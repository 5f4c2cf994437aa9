import { type TextKey } from '@/i18n';
import { type Translate } from '@/i18n/useTexts';

/** The send button's labels before, during and after the countdown. */
export interface SendLabels {
  first: TextKey;
  counting: TextKey;
  /** The unit shown after the remaining seconds. Without it, the seconds are hidden. */
  unit?: TextKey;
  /** Adds a space before the seconds. */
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
  /** The retailer sends the code to a customer who is in the shop. */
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

/** Returns the send button's label. `sentBefore` is true once a countdown has finished. */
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
