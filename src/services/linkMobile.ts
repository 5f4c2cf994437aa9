import { type LinkMobileRequest } from '@/contract/home';
import { t } from '@/i18n';

import { withLoading } from './loading';
import { path, post } from './requests';
import { accountId, login, saveLogin, setLogin } from './session';
import { checkSmsCode } from './smsCode';
import { storedRecord } from './storage';

const linkedPhone = storedRecord<string>('userPhone');

/** Whether the signed-in customer can be reached by phone. */
export const hasPhone = async () => Boolean(login()?.customer?.phone || (await linkedPhone.read()));

/**
 * Links a mobile number to the customer's profile, and to the login record: tyres are registered
 * with the number that stands there. Resolves with the words for a failure, if it was one.
 */
export const linkMobile = (
  profile: Omit<LinkMobileRequest, 'accountId'>,
  code: string,
): Promise<string | undefined> =>
  withLoading(async () => {
    const customer = login()?.customer;
    try {
      const checked = await checkSmsCode(profile.phone, code);
      if (!checked.success) return t('sms.invalid_code');
      const request: LinkMobileRequest = { accountId: accountId(), ...profile };
      const reply = await post(
        path`account/${accountId()}/customer/${customer?.id}/update/profile`,
        request,
      );
      if (reply.code !== 0) return reply.message || t('common.error_messages.default');
    } catch {
      return t('error_messages.common_error_tip');
    }
    const record = login();
    if (record?.role === 'CUSTOMER') {
      const { name, email, phone } = profile;
      setLogin({ ...record, customer: { ...record.customer, name, email, phone } });
      await Promise.all([saveLogin(), linkedPhone.write(phone)]);
    }
    return undefined;
  });
