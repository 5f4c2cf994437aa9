import { useEffect } from 'react';

import { t } from '@/i18n';
import { redeemServiceCard } from '@/services/home';
import { rootNavigation } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';

/** Uses up one use of the service card whose code the home was opened with. */
export function useRedeem(qrcode?: string) {
  useEffect(() => {
    if (qrcode) void redeem(qrcode);
  }, [qrcode]);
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
