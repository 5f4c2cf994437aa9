import { redeemServiceCard } from '@/api/serviceCards';
import { label } from '@/i18n/labels';
import { scanCode } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { goHome, goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { toResult } from '@/services/requestError';

/** Reads a card's code and takes one use off it. The result lies directly on the home. */
export async function scanAndRedeem() {
  const code = await scanCode();
  if (!code) return;
  // The last customer's result must not pass for this one's, nor be found by going back.
  goHome();
  const { data: card, error } = await toResult(
    withLoading(redeemServiceCard(code.data), { lastSend: true }),
  );
  if (card) {
    goTo('RetailerVerificationResult', card);
  } else if (error?.mayHaveArrived) {
    showPrompt({ message: label('mayBeRedeemed'), confirm: {}, cancel: false });
  } else if (!error?.sessionEnded) {
    goTo('RetailerVerificationFail', { code: error?.code });
  }
}
