import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showFailure } from '@/services/prompt';
import { outcomeOf } from '@/services/refusal';
import { checkSmsCode } from '@/services/smsCode';

import { showFault } from '../forms/rules';

/** Says at the code's field that it isn't the one that was sent. */
export const showWrongCode = () => showFault({ field: 'code', message: t('sms.invalid_code') });

/** Whether the service takes the code for this number. If not, the user has been told why. */
export async function isProved(phone: string, code: string): Promise<boolean> {
  const { data: right, refusal } = await outcomeOf(withLoading(checkSmsCode(phone, code)));
  if (refusal) showFailure(refusal);
  else if (!right) showWrongCode();
  return right === true;
}
