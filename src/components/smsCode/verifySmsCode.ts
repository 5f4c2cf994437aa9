import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';
import { toResult } from '@/services/requestError';
import { checkSmsCode } from '@/services/smsCode';

import { showFieldError } from '../forms/rules';

/** Says at the code's field that it isn't the one that was sent. */
export const showWrongCode = () =>
  showFieldError({ field: 'code', message: t('sms.invalid_code') });

/** Whether the service takes the code for this number. If not, the user has been told why. */
export async function verifySmsCode(phone: string, code: string): Promise<boolean> {
  const { data: right, error } = await toResult(withLoading(checkSmsCode(phone, code)));
  if (error) showError(error);
  else if (!right) showWrongCode();
  return right === true;
}
