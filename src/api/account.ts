import {
  CustomerInfo,
  type CustomerUpdate,
  type EmployeeUpdate,
  FrequentQuestion,
  type NewEmployee,
  PointsInfo,
  type Profile,
  profileReaders,
  RetailerProfile,
  type RetailerUpdate,
} from '@/contract/account';
import { anything, flag, type Id, list, nullable, optional, readOrNothing } from '@/contract/read';
import { type LoginRecord, RetailerSubAccount } from '@/contract/session';
import { type BindMobileRequest, Bound, type ValidatePhoneRequest } from '@/contract/signin';
import { deviceInfo } from '@/services/device';
import { getLanguages } from '@/services/language';
import { appCredentials } from '@/services/markets';
import { bindPushToken, releasePushToken } from '@/services/pushToken';
import { toResult } from '@/services/requestError';
import {
  accountId,
  createUserStore,
  login,
  saveLogin,
  setLogin,
  storeId,
  userId,
} from '@/services/session';
import { endSession } from '@/services/sessionEnd';
import { storedRecord } from '@/services/storage';

import { action, aMinute, anHour, get, inAccount, inOwnAccount, post, query } from './define';
import { latestVersion } from './home';
import { readSettings } from './settings';

/** A customer's profile, fetched by that customer or by a retailer who serves them. */
export const customerInfo = query(
  (customerId: Id) => get(inAccount`customer/${customerId}/info`, CustomerInfo),
  { shows: ['profile'] },
);

/** Like `customerInfo`, but reuses the data that the confirmation page has just fetched. */
export const confirmedCustomer = (customerId: Id) => ({
  ...customerInfo(customerId),
  staleTime: 5 * aMinute,
});

/** The profile of the user's store. An employee gets their retailer's. */
export const retailerProfile = query(
  async () => {
    const store = await get(inAccount`retailer/profile?id=${storeId()}`, RetailerProfile);
    const record = login();
    // Registrations are sent with the name in the login record, which may be from an old sign-in.
    if (record?.retailer && store.name && store.name !== record.retailer.name) {
      setLogin({ ...record, retailer: { ...record.retailer, name: store.name } });
      await saveLogin();
    }
    return store;
  },
  { shows: ['profile'], gcTime: Infinity },
);

/** Whether the retailer has left the programme. False while the profile isn't loaded. */
export const isNonParticipatorRetailer = (profile?: RetailerProfile) =>
  profile?.participateStatus === 1;

/** KR: for how long a customer's personal information may be kept. */
export const retentionPeriods = query(
  async () => {
    const { expiration_type: periods = [] } = await readSettings('user_setting');
    return periods.map(({ code, desc }) => ({ id: code, name: desc }));
  },
  { staleTime: anHour, retryUntilLoaded: true },
);

/** Whether the signed-in user's profile has this mobile number by now. */
export const isOwnMobile = async (phone: string) =>
  (await ownProfile().load()).linkedPhone === phone;

const linkedPhone = storedRecord<string>('userPhone');

/** Whether the signed-in customer has a phone number. */
export const hasPhone = async () => Boolean(login()?.customer?.phone || (await linkedPhone.read()));

/** Adds a verified mobile number to the profile of a customer who had none. */
export async function linkMobile(changes: CustomerChanges & { phone: string }) {
  await updateCustomer(changes);
  await linkedPhone.write(changes.phone);
}

// The user's own profile

/** The signed-in user's profile. Fetching it also updates the login record. */
export const ownProfile = query(
  async () => {
    const role = login()?.role ?? 'CUSTOMER';
    const addresses = {
      CUSTOMER: inAccount`customer/${userId()}/info`,
      RETAILER: inAccount`retailer/profile?id=${userId()}`,
      SUBACCOUNT: inAccount`retailer/sub/profile?id=${userId()}`,
    };
    const profile = await get(addresses[role], profileReaders[role]);
    await updateLogin({ ...profile, phone: profile.linkedPhone });
    return profile;
  },
  { shows: ['profile'], gcTime: Infinity },
);

/** The profile data in the login record, for use until `ownProfile` has loaded. */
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
    await post(inAccount`customer/${userId()}/update/profile`, request, anything, {
      successField: 'code',
    });
    await updateLogin(changes);
  },
  { changes: ['profile'] },
);

export const updateRetailer = action(
  async (request: RetailerUpdate) => {
    await post(inAccount`retailer/update`, request, anything, { successField: 'code' });
    await updateLogin(request);
  },
  { changes: ['profile'] },
);

/** Updates an employee. Used by the retailer, and by employees for their own profile. */
export const updateEmployee = action(
  async (changes: Omit<EmployeeUpdate, 'retailerId'>) => {
    const request: EmployeeUpdate = { ...changes, retailerId: storeId() };
    await post(inAccount`retailer/sub/update`, request, anything, { successField: 'success' });
    if (login()?.role === 'SUBACCOUNT') await updateLogin(changes);
  },
  { changes: ['profile', 'employees'] },
);

/** The service only accepts an avatar along with the other fields, so `profile` must be current. */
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

/** Updates the login record, because tyre registration and account deletion read from it. */
async function updateLogin({ name, email, phone }: Pick<Profile, 'name' | 'email' | 'phone'>) {
  const record = login();
  if (!record) return;
  const changed = { ...record };
  if (changed.role === 'CUSTOMER') {
    const { customer } = changed;
    // Of these, only the e-mail can be removed.
    changed.customer = {
      ...customer,
      name: name || customer.name,
      phone: phone || customer.phone,
      email,
    };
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

/** Whether an account has this number already. */
export function isPhoneTaken(phone: string): Promise<boolean> {
  const request: ValidatePhoneRequest = { ...appCredentials(), phone };
  return post('account/credential/validate', request, flag);
}

/** Links a number to the retailer's dealer account, and switches to the token in the response. */
export const bindMobile = action(
  async (entries: Omit<BindMobileRequest, 'retailerId'>): Promise<true> => {
    const retailerId = login()?.retailer?.retailerId ?? '';
    const request: BindMobileRequest = { ...entries, retailerId, ...deviceInfo() };
    const response = await post(inAccount`retailer/bind/mobile`, request, optional(Bound), {
      successField: 'success',
    });
    const record = login();
    if (record && response?.token) setLogin({ ...record, token: response.token });
    await Promise.all([updateLogin(entries), saveLogin()]);
    return true;
  },
  { changes: ['profile'] },
);

const lastPoints = createUserStore<PointsInfo>();

/** The user's points. A successful response without data keeps the previous points. */
export const pointsInfo = query(
  async (): Promise<PointsInfo> => {
    const points = await post(inAccount`point/user/info`, {}, nullable(PointsInfo), {
      successField: 'success',
    });
    if (points) lastPoints.setState(points, true);
    return lastPoints.getState();
  },
  { shows: ['points', 'registrations'], gcTime: Infinity },
);

// A retailer's employees

export const employees = query(
  () =>
    get(inAccount`retailer/sub/list?retailerId=${userId()}`, list(RetailerSubAccount), {
      successField: 'success',
    }),
  { shows: ['employees'] },
);

export const addEmployee = action(
  (employee: Omit<NewEmployee, 'retailerId'>) => {
    const request: NewEmployee = { ...employee, retailerId: userId() };
    return post(inAccount`retailer/sub/add`, request, anything, { successField: 'success' });
  },
  { changes: ['employees'] },
);

const removeEmployee = (id?: number) =>
  post(inAccount`retailer/sub/delete?subAccountId=${id}`, undefined, anything, {
    successField: 'success',
  });

export const deleteEmployee = action(removeEmployee, { changes: ['employees'] });

// Settings and help

export const newestVersion = query(() => latestVersion(inOwnAccount), { gcTime: 0 });

export const languages = query(getLanguages, { staleTime: anHour });

export const frequentQuestions = query(() =>
  get(inOwnAccount`question/list`, list(FrequentQuestion), { successField: 'code' }),
);

// Signing out and deleting the account

export const signOut = () =>
  leave(() => get('account/credential/logout', anything, { successField: 'code' }));

export const deleteAccount = () =>
  leave(() => {
    const [id, options] = [userId(), { successField: 'success' } as const];
    switch (login()?.role) {
      case 'RETAILER':
        return get(inAccount`retailer/delete?retailerId=${id}`, anything, options);
      case 'SUBACCOUNT':
        return removeEmployee(id);
      default:
        return post(inAccount`customer/${id}/delete`, undefined, anything, options);
    }
  });

interface SessionEnded {
  /** False if the session is over but there was no response, since it may simply have expired. */
  confirmed: boolean;
}

/**
 * Sends the request and ends the session. On error the user stays signed in, and the push token is
 * registered again.
 */
async function leave(request: () => Promise<unknown>): Promise<SessionEnded> {
  // This needs a valid session, so it comes first. Otherwise notifications would keep arriving.
  await releasePushToken();
  const { error } = await toResult(request());
  if (error) {
    const ended = error.mayHaveArrived && (await leaveIfOver().catch(() => undefined));
    if (ended) return ended;
    void bindPushToken();
    throw error;
  }
  await endSession();
  return { confirmed: true };
}

/** Ends the session if the service has ended it. Rejects if the service doesn't respond. */
export async function leaveIfOver(): Promise<SessionEnded | undefined> {
  // Any authenticated request would do.
  const request = get(inAccount`language/list`, anything, {
    timeoutMs: 5000,
    expectsSessionEnd: true,
  });
  const { error } = await toResult(request);
  if (error?.mayHaveArrived) throw error;
  if (!error?.sessionEnded) return undefined;
  await endSession();
  return { confirmed: false };
}
