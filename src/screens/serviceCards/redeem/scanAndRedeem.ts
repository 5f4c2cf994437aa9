import { redeemServiceCard } from '@/api/serviceCards';
import { label } from '@/i18n/labels';
import { scanCode } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { goHome, goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { toResult } from '@/services/requestError';

/** Scans a card's QR code and redeems one use. The result opens directly above the home screen. */
export async function scanAndRedeem() {
  const code = await scanCode();
  if (!code) return;
  // Close the previous customer's result, so that it can't be mistaken for this one.
  goHome();
  const { data: card, error } = await toResult(
    withLoading(redeemServiceCard(code.data), { blocking: true }),
  );
  if (card) {
    goTo('RetailerVerificationResult', card);
  } else if (error?.mayHaveArrived) {
    showPrompt({ message: label('mayBeRedeemed'), confirm: {}, cancel: false });
  } else if (!error?.sessionEnded) {
    goTo('RetailerVerificationFail', { code: error?.code });
  }
}
