import { useState } from 'react';

import { useTexts } from '@/i18n/useTexts';
import { config } from '@/services/markets';
import { checkThenSend, type CodeRequest } from '@/services/smsCode';

import { sendLabel, type SendLabels } from './sendLabels';
import { useResendCountdown } from './useResendCountdown';

/** All in which the screens that prove a mobile number differ. */
export interface SmsFlow extends CodeRequest {
  labels: SendLabels;
  /** When the countdown starts: with the request for a code, or only with its success. */
  countsFrom?: 'request' | 'reply';
}

export interface SmsCode {
  /** What the user has typed so far. */
  code: string;
  setCode: (code: string) => void;
  /** What the button says that sends a code. */
  label: string;
  canSend: boolean;
  /** When the last code went on its way to this number. */
  sentAt?: number;
  /** Resolves with whether a code is on its way; the user has been told if not. */
  send: () => Promise<boolean>;
  /** The code itself, in builds made for testing. */
  shownCode?: string;
  hideCode: () => void;
}

/** The four digits that are sent to a mobile number to prove that it is the user's. */
export function useSmsCode(
  { labels, countsFrom = 'request', ...request }: SmsFlow,
  phone: string,
): SmsCode {
  const { t } = useTexts();
  const [typed, setTyped] = useState<{ code: string; sentTo?: string }>({ code: '' });
  const [lastRequest, setLastRequest] = useState<{ phone: string; sentAt?: number }>();
  const [shownCode, setShownCode] = useState<string>();
  const { secondsLeft, ranOut, start, cancel } = useResendCountdown();

  // Who has mistyped the number needn't wait for a code that went elsewhere.
  const sameNumber = lastRequest?.phone === phone;
  const wait = sameNumber ? secondsLeft : 0;

  const send = async () => {
    if (!sameNumber) cancel();
    setLastRequest({ phone });
    const onAccepted = countsFrom === 'request' ? start : undefined;
    const response = await checkThenSend(phone, request, onAccepted);
    if (!response) {
      cancel();
      return false;
    }
    if (countsFrom === 'reply') start();
    if (config().showVerificationCodePopup) setShownCode(response.code);
    setLastRequest({ phone, sentAt: Date.now() });
    return true;
  };

  return {
    // A code proves the number that it went to. A dealer's password went nowhere, and stays.
    code: (typed.sentTo ?? phone) === phone ? typed.code : '',
    setCode: (code) => setTyped({ code, sentTo: sameNumber ? phone : undefined }),
    label: sendLabel(labels, wait, sameNumber && ranOut, t),
    canSend: wait === 0,
    sentAt: sameNumber ? lastRequest.sentAt : undefined,
    send,
    shownCode,
    hideCode: () => setShownCode(undefined),
  };
}
