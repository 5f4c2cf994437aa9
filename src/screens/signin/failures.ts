/*
 * Words a failed sign-in for the user: a general text if the service didn't refuse it, or else the
 * caller's text for the code, or the failure's own.
 */
import { t, type TextKey } from '@/i18n';
import { showFailure, showPrompt } from '@/services/prompt';
import { isRefused } from '@/services/refusal';

/** `refusals` word those whose own words wouldn't help. */
export function showSignInFailure(failure: unknown, refusals?: Partial<Record<number, TextKey>>) {
  if (!isRefused(failure)) return showPrompt({ message: t('error_messages.common_error_tip') });
  const own = failure.code !== undefined && refusals?.[failure.code];
  return own ? showPrompt({ message: t(own) }) : showFailure(failure);
}
