import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';

/** Like `useSubmitOnce`, but shows the default error message whenever the service rejects. */
export function useCouponSubmit(form: string): ReturnType<typeof useSubmitOnce> {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce(form);
  const errorPrompt = () => ({ message: t('common.error_messages.default') });
  return (request) => submitOnce({ errorPrompt, ...request });
}
