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
  /** When the last code went on its way. */
  sentAt?: number;
  /** Resolves with whether a code is on its way; the user has been told if not. */
  send: (phone: string) => Promise<boolean>;
  /** The code itself, in builds made for testing. */
  shownCode?: string;
  hideCode: () => void;
}

/** The four digits that are sent to a mobile number to prove that it is the user's. */
export function useSmsCode({ labels, countsFrom = 'request', ...request }: SmsFlow): SmsCode {
  const { t } = useTexts();
  const [code, setCode] = useState('');
  const [sentAt, setSentAt] = useState<number>();
  const [shownCode, setShownCode] = useState<string>();
  const { secondsLeft, ranOut, start, cancel } = useResendCountdown();

  const send = async (phone: string) => {
    const onAccepted = countsFrom === 'request' ? start : undefined;
    const reply = await checkThenSend(phone, request, onAccepted);
    if (!reply) {
      cancel();
      return false;
    }
    if (countsFrom === 'reply') start();
    if (config().showVerificationCodePopup) setShownCode(reply.data ?? undefined);
    setSentAt(Date.now());
    return true;
  };

  return {
    code,
    setCode,
    label: sendLabel(labels, secondsLeft, ranOut, t),
    canSend: secondsLeft === 0,
    sentAt,
    send,
    shownCode,
    hideCode: () => setShownCode(undefined),
  };
}
