import { useState } from 'react';

import { useTexts } from '@/i18n/useTexts';
import { config } from '@/services/markets';
import { checkThenSend, type CodeRequest } from '@/services/smsCode';

import { sendLabel, type SendLabels } from './sendLabels';
import { useResendCountdown } from './useResendCountdown';

/** The options in which the screens that verify a mobile number differ. */
export interface SmsFlow extends CodeRequest {
  labels: SendLabels;
  /** Whether the countdown starts when the code is requested, or only once the request succeeds. */
  countsFrom?: 'request' | 'reply';
}

export interface SmsCode {
  /** What the user has typed so far. */
  code: string;
  setCode: (code: string) => void;
  /** The send button's label. */
  label: string;
  canSend: boolean;
  /** When a code was last sent to this number. */
  sentAt?: number;
  /** Resolves with true if a code was sent. Otherwise shows the error and resolves with false. */
  send: () => Promise<boolean>;
  /** The code that was sent. Only set in test builds. */
  shownCode?: string;
  hideCode: () => void;
}

/** State and actions for verifying a mobile number with a four-digit SMS code. */
export function useSmsCode(
  { labels, countsFrom = 'request', ...request }: SmsFlow,
  phone: string,
): SmsCode {
  const { t } = useTexts();
  const [typed, setTyped] = useState<{ code: string; sentTo?: string }>({ code: '' });
  const [lastRequest, setLastRequest] = useState<{ phone: string; sentAt?: number }>();
  const [shownCode, setShownCode] = useState<string>();
  const { secondsLeft, ranOut, start, cancel } = useResendCountdown();

  // The countdown applies per number, so a user who corrects a typo doesn't have to wait.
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
    // A code is cleared when the number changes. A dealer's password wasn't sent, so it stays.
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
