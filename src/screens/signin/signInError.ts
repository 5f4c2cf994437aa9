import { t, type TextKey } from '@/i18n';
import { showError, showPrompt } from '@/services/prompt';
import { isRefused } from '@/services/requestError';

/** Shows a sign-in error. `errorTexts` replaces the service's message for specific error codes. */
export function showSignInError(error: unknown, errorTexts?: Partial<Record<number, TextKey>>) {
  if (!isRefused(error)) return showPrompt({ message: t('error_messages.common_error_tip') });
  const own = error.code !== undefined && errorTexts?.[error.code];
  return own ? showPrompt({ message: t(own) }) : showError(error);
}
