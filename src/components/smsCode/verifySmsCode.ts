import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';
import { toResult } from '@/services/requestError';
import { checkSmsCode } from '@/services/smsCode';
import { withTimeout } from '@/services/timeout';

import { type FieldError, showFieldError } from '../forms/rules';

/** The "invalid code" error of the code field. */
export const wrongCode = (): FieldError => ({ field: 'code', message: t('sms.invalid_code') });

export const showWrongCode = () => showFieldError(wrongCode());

/** Checks the code with the service. On failure, shows the error and resolves with false. */
export async function verifySmsCode(phone: string, code: string): Promise<boolean> {
  const { data: right, error } = await toResult(
    withLoading(withTimeout(checkSmsCode(phone, code))),
  );
  if (error) showError(error);
  else if (!right) showWrongCode();
  return right === true;
}
