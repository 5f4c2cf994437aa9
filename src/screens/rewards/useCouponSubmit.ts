import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';

/** Sends something for a coupon. Whatever the service refuses here gets the default error text. */
export function useCouponSubmit(): ReturnType<typeof useSubmitOnce> {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce();
  const errorPrompt = () => ({ message: t('common.error_messages.default') });
  return (request) => submitOnce({ errorPrompt, ...request });
}
