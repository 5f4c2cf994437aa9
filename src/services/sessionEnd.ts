import { setLocale, t } from '@/i18n';
import { showAlert } from '@/platform/alert';
import { readToken, tokenChangedInOtherTab } from '@/platform/tokenStore';

import { market } from './markets';
import { resetTo } from './navigation';
import { silencePrompts } from './prompt';
import { forgetSession, login, otherUserIsStored } from './session';
import { noteAccessDenied } from './storage';

/**
 * How every session ends, whether by signing out, with the account or by itself: nothing of the user
 * stays, his language included, and the start page is the only one left. Somebody else who has signed
 * in in another tab stays signed in.
 */
export async function endSession(): Promise<void> {
  await leaveSession({ keepStorage: tokenChangedInOtherTab() && (await otherUserIsStored()) });
}

async function leaveSession(options: { keepStorage: boolean }) {
  // In one go, so that no page is drawn for nobody. The start page reads the store once it is empty.
  const forgotten = forgetSession(options);
  resetTo('Splash');
  await Promise.allSettled([forgotten, setLocale(market().locale)]);
}

let expiryShown = false;

/** The service no longer knows this token. The user is told once, and led back to the start. */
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

/** The service has turned this token's user away; the start page says so and ends the session. */
export async function accessDenied(token?: string) {
  if (!(await isReplaced(token))) noteAccessDenied();
  resetTo('Splash');
}

/** Another page of the browser has signed in since: what the device keeps is that page's session. */
async function isReplaced(token?: string): Promise<boolean> {
  const kept = await readToken().catch(() => null);
  return Boolean(kept) && kept !== token;
}
