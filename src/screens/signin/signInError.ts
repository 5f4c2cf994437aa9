import { t, type TextKey } from '@/i18n';
import { showError, showPrompt } from '@/services/prompt';
import { isRefused } from '@/services/requestError';

/** `errorTexts` word those whose own words wouldn't help. */
export function showSignInError(error: unknown, errorTexts?: Partial<Record<number, TextKey>>) {
  if (!isRefused(error)) return showPrompt({ message: t('error_messages.common_error_tip') });
  const own = error.code !== undefined && errorTexts?.[error.code];
  return own ? showPrompt({ message: t(own) }) : showError(error);
}
