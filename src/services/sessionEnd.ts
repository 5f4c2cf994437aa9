import { t } from '@/i18n';
import { showAlert } from '@/platform/alert';
import { readToken } from '@/platform/tokenStore';

import { market } from './markets';
import { resetTo } from './navigation';
import { silencePrompts } from './prompt';
import { forgetSession, login, setLogin } from './session';
import { noteAccessDenied } from './storage';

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
    brandFace: market().brandText,
    onClose: async () => {
      expiryShown = false;
      silencePrompts(false);
      if (login() && login()?.token !== token) return;
      if (await isReplaced(token)) setLogin(undefined);
      else await forgetSession();
      resetTo('Splash');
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
