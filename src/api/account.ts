import {
  CustomerInfo,
  type CustomerUpdate,
  type EmployeeUpdate,
  FrequentQuestion,
  PointsInfo,
  type Profile,
  profileReaders,
  RetailerProfile,
  type RetailerUpdate,
} from '@/contract/account';
import { anything, type Id, list, readOrNothing } from '@/contract/read';
import { type LoginRecord } from '@/contract/session';
import { getLanguages } from '@/services/language';
import { bindPushToken, releasePushToken } from '@/services/pushToken';
import { accountId, login, saveLogin, setLogin, userId, whoIsSignedIn } from '@/services/session';
import { endSession } from '@/services/sessionEnd';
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

/** Links a proven mobile number to the profile of a customer who had none. */
export async function linkMobile(changes: CustomerChanges & { phone: string }) {
  await updateCustomer(changes);
  await linkedPhone.write(changes.phone);
}

// The user's own record

/** That of whoever is signed in. What it says anew goes into the login record too. */
export const ownProfile = query(
  async () => {
    const role = login()?.role ?? 'CUSTOMER';
    const addresses = {
      CUSTOMER: inAccount`customer/${userId()}/info`,
      RETAILER: inAccount`retailer/profile?id=${userId()}`,
      SUBACCOUNT: inAccount`retailer/sub/profile?id=${userId()}`,
    };
    const asker = whoIsSignedIn();
    const profile = await get(addresses[role], profileReaders[role]);
    if (asker === whoIsSignedIn()) await keepInLogin({ ...profile, phone: profile.linkedPhone });
    return profile;
  },
  { shows: ['profile'], remembered: 'always' },
);

/** What the login record knows of it, for as long as the service hasn't answered. */
export const profileInLogin = (record?: LoginRecord) =>
  record &&
  readOrNothing(
    profileReaders[record.role],
    record.retailerSubAccount ?? record.retailer ?? record.customer,
  );

type CustomerChanges = Omit<CustomerUpdate, 'accountId'>;

export const updateCustomer = action(
  async (changes: CustomerChanges) => {
    const request: CustomerUpdate = { ...changes, accountId: accountId() };
    await post(inAccount`customer/${userId()}/update/profile`, request, anything, { by: 'code' });
    await keepInLogin(changes);
  },
  { changes: ['profile'] },
);

export const updateRetailer = action(
  async (request: RetailerUpdate) => {
    await post(inAccount`retailer/update`, request, anything, { by: 'code' });
    await keepInLogin(request);
  },
  { changes: ['profile'] },
);

/** By the retailer, or by the employee himself. */
export const updateEmployee = action(
  async (changes: Omit<EmployeeUpdate, 'retailerId'>) => {
    const request: EmployeeUpdate = { ...changes, retailerId: login()?.retailer?.id };
    await post(inAccount`retailer/sub/update`, request, anything, { by: 'success' });
    if (login()?.role === 'SUBACCOUNT') await keepInLogin(changes);
  },
  { changes: ['profile', 'employees'] },
);

/** The service takes a picture only together with the rest, so `profile` must be up to date. */
export function changeAvatar(profile: Profile, avatar: string): Promise<void> {
  const { name, email, linkedPhone: phone, retailerId = '' } = profile;
  const person = { avatar, email, name, phone };
  switch (login()?.role) {
    case 'RETAILER':
      return updateRetailer({ ...person, retailerId, verifyCode: '', needVerify: false });
    case 'SUBACCOUNT':
      return updateEmployee({ ...person, subAccountId: userId(), code: '' });
    default:
      return updateCustomer(person);
  }
}

/** Tyres are registered, and an account is deleted, with what the login record says of its user. */
async function keepInLogin({ name, email, phone }: Pick<Profile, 'name' | 'email' | 'phone'>) {
  const record = login();
  if (!record) return;
  const changed = { ...record };
  if (changed.role === 'CUSTOMER') {
    changed.customer = { ...changed.customer, name, email, phone };
  } else if (changed.role === 'RETAILER') {
    changed.retailer = { ...changed.retailer, ralloMobile: phone };
  } else {
    const own = { name, email, phone, ralloMobile: phone };
    changed.retailerSubAccount = { ...changed.retailerSubAccount, ...own };
  }
  if (JSON.stringify(changed) === JSON.stringify(record)) return;
  setLogin(changed);
  await saveLogin();
}

export const pointsInfo = query(
  () => post(inAccount`point/user/info`, {}, PointsInfo, { by: 'success' }),
  { shows: ['points', 'registrations'], remembered: 'always' },
);

// Settings and help

export const languages = query(getLanguages, { fresh: anHour });

export const frequentQuestions = query(() =>
  get(inAccount`question/list`, list(FrequentQuestion), { by: 'code' }),
);

// Leaving

export const signOut = () =>
  leave(() => get('account/credential/logout', anything, { by: 'code' }));

/** The session ends with the request's success. Who stays signed in gets his notifications back. */
async function leave(request: () => Promise<unknown>): Promise<void> {
  const released = releasePushToken();
  try {
    await request();
  } catch (failure) {
    void released.then(() => bindPushToken());
    throw failure;
  }
  await endSession();
}
