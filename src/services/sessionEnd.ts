import { t } from '@/i18n';
import { showAlert } from '@/platform/alert';

import { resetTo } from './navigation';
import { forgetSession } from './session';
import { noteAccessDenied } from './storage';

let expiryShown = false;

export function sessionExpired() {
  if (expiryShown) return;
  expiryShown = true;
  showAlert({
    title: t('common.error_messages.token_alert_title'),
    message: t('common.error_messages.token_alert_msg'),
    button: t('confirm'),
    onClose: async () => {
      expiryShown = false;
      await forgetSession();
      resetTo('Splash');
    },
  });
}

export function accessDenied() {
  noteAccessDenied();
  resetTo('Splash');
}
