import { t } from '@/i18n';
import { showAlert } from '@/platform/alert';
import { readToken, tokenChangedInOtherTab } from '@/platform/tokenStore';

import { market } from './markets';
import { resetTo } from './navigation';
import { silencePrompts } from './prompt';
import { forgetSession, login, otherUserIsStored } from './session';
import { noteAccessDenied } from './storage';

/**
 * Ends the session, after a sign-out or an account deletion for example. Removes all of the user's
 * data and returns to the start page, which keeps the language until the next sign-in or start of the
 * app. A different user who has signed in in another tab stays signed in.
 */
export async function endSession(): Promise<void> {
  await leaveSession({ keepStorage: tokenChangedInOtherTab() && (await otherUserIsStored()) });
}

async function leaveSession(options: { keepStorage: boolean }) {
  // No `await` between these two, so no page renders without a user. The start page's reads are
  // queued after the clearing of storage.
  const forgotten = forgetSession(options);
  resetTo('Splash');
  await forgotten;
}

let expiryShown = false;

/** Handles an expired token: shows one alert, then returns to the start page. */
export function sessionExpired(token: string) {
  if (expiryShown) return;
  expiryShown = true;
  silencePrompts(true);
  showAlert({
    title: t('common.error_messages.token_alert_title'),
    message: t('common.error_messages.token_alert_msg'),
    button: t('confirm'),
    brandFont: market().brandText,
    onClose: async () => {
      expiryShown = false;
      silencePrompts(false);
      if (login() && login()?.token !== token) return;
      await leaveSession({ keepStorage: await isReplaced(token) });
    },
  });
}

/** Handles "access denied" by opening the start page, which reports it and ends the session. */
export async function accessDenied(token?: string) {
  if (!(await isReplaced(token))) noteAccessDenied();
  resetTo('Splash');
}

/** Whether another browser tab has signed in since, so that the stored session is that tab's. */
async function isReplaced(token?: string): Promise<boolean> {
  const storedToken = await readToken().catch(() => null);
  return Boolean(storedToken) && storedToken !== token;
}
