import { CustomerInfo, type LinkMobileRequest, RetailerProfile } from '@/contract/account';
import { anything, type Id } from '@/contract/read';
import { accountId, login, saveLogin, setLogin } from '@/services/session';
import { storedRecord } from '@/services/storage';

import { action, anHour, get, inAccount, post, query } from './define';
import { readSettings } from './settings';

/** A customer as he is on file: for himself, and for a retailer who serves him. */
export const customerInfo = query(
  (customerId: Id) => get(inAccount`customer/${customerId}/info`, CustomerInfo),
  { shows: ['profile'] },
);

/** Of the user's store: an employee gets his retailer's. */
export const retailerProfile = query(
  () => get(inAccount`retailer/profile?id=${login()?.retailer?.id}`, RetailerProfile),
  { shows: ['profile'], remembered: 'always' },
);

/** Whether the retailer has left the programme; not while that isn't known. */
export const isNonParticipatorRetailer = (profile?: RetailerProfile) =>
  profile?.participateStatus === 1;

/** KR: for how long a customer's personal information may be kept. */
export const retentionPeriods = query(
  async () => {
    const { expiration_type: periods = [] } = await readSettings('user_setting');
    return periods.map(({ code, desc }) => ({ id: code, name: desc }));
  },
  { fresh: anHour, untilThere: true },
);

const linkedPhone = storedRecord<string>('userPhone');

/** Whether the signed-in customer can be reached by phone. */
export const hasPhone = async () => Boolean(login()?.customer?.phone || (await linkedPhone.read()));

/**
 * Links a proven mobile number to the customer's profile, and to the login record: tyres are
 * registered with the number that stands there.
 */
export const linkMobile = action(
  async (profile: Omit<LinkMobileRequest, 'accountId'>) => {
    const request: LinkMobileRequest = { accountId: accountId(), ...profile };
    const address = inAccount`customer/${login()?.customer?.id}/update/profile`;
    await post(address, request, anything, { by: 'code' });
    const record = login();
    if (record?.role !== 'CUSTOMER') return;
    const { name, email, phone } = profile;
    setLogin({ ...record, customer: { ...record.customer, name, email, phone } });
    await Promise.all([saveLogin(), linkedPhone.write(phone)]);
  },
  { changes: ['profile'] },
);
