import { useLastSend } from '@/flow/useLastSend';
import { useTexts } from '@/i18n/useTexts';

/** Sends something for a coupon. Whatever the service refuses here gets the default error text. */
export function useCouponSend(): ReturnType<typeof useLastSend> {
  const { t } = useTexts();
  const sendOnce = useLastSend();
  const errorPrompt = () => ({ message: t('common.error_messages.default') });
  return (request) => sendOnce({ errorPrompt, ...request });
}
