import { useEffect } from 'react';

import { t } from '@/i18n';
import { redeemServiceCard } from '@/services/home';
import { rootNavigation } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';

/** Homes that have redeemed their code. One that is drawn afresh must not use up the card again. */
const redeemedBy = new Set<string>();

/** Uses up one use of the service card whose code the home was opened with. */
export function useRedeem(home: string, qrcode?: string) {
  useEffect(() => {
    if (!qrcode || redeemedBy.has(home)) return;
    redeemedBy.add(home);
    void redeem(qrcode);
  }, [home, qrcode]);
}

async function redeem(qrcode: string) {
  const reply = await redeemServiceCard(qrcode).catch(() => undefined);
  // Without a reply nobody knows whether the card was used, so nothing is claimed.
  if (!reply) {
    showPrompt({ message: t('error_messages.common_error_tip'), confirm: {}, cancel: false });
  } else if (reply.code === 0 && reply.data) {
    rootNavigation.navigate('RetailerVerificationResult', reply.data);
  } else {
    rootNavigation.navigate('RetailerVerificationFail', reply);
  }
}
