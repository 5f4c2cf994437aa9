import { useEffect } from 'react';

import { redeemServiceCard } from '@/api/serviceCards';
import { t } from '@/i18n';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { outcomeOf } from '@/services/refusal';

/** Uses up one use of the service card whose code the home was opened with. */
export function useRedeem(qrcode?: string) {
  useEffect(() => {
    if (qrcode) void redeem(qrcode);
  }, [qrcode]);
}

async function redeem(qrcode: string) {
  const { data: card, refusal } = await outcomeOf(redeemServiceCard(qrcode));
  if (card) {
    goTo('RetailerVerificationResult', card);
  } else if (refusal.mayHaveArrived) {
    // Nobody knows whether the card was used, so nothing is claimed.
    showPrompt({ message: t('error_messages.common_error_tip'), confirm: {}, cancel: false });
  } else if (!refusal.sessionEnded) {
    const { code, words: message, data } = refusal;
    goTo('RetailerVerificationFail', { code, message, data });
  }
}
