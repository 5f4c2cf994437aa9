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
import { toRequestError, toResult } from '@/services/requestError';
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

/** A customer as he is on file: for himself, and for a retailer who serves him. */
export const customerInfo = query(
  (customerId: Id) => get(inAccount`customer/${customerId}/info`, CustomerInfo),
  { shows: ['profile'] },
);

/** For the page that follows a confirmation of his facts, which have only just been asked for. */
export const confirmedCustomer = (customerId: Id) => ({
  ...customerInfo(customerId),
  staleTime: 5 * aMinute,
});

/** Of the user's store: an employee gets his retailer's. */
export const retailerProfile = query(
  () => get(inAccount`retailer/profile?id=${storeId()}`, RetailerProfile),
  { shows: ['profile'], gcTime: Infinity },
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
  { staleTime: anHour, retryUntilLoaded: true },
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
    const profile = await get(addresses[role], profileReaders[role]);
    await keepInLogin({ ...profile, phone: profile.linkedPhone });
    return profile;
  },
  { shows: ['profile'], gcTime: Infinity },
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
    await post(inAccount`customer/${userId()}/update/profile`, request, anything, {
      successField: 'code',
    });
    await keepInLogin(changes);
  },
  { changes: ['profile'] },
);

export const updateRetailer = action(
  async (request: RetailerUpdate) => {
    await post(inAccount`retailer/update`, request, anything, { successField: 'code' });
    await keepInLogin(request);
  },
  { changes: ['profile'] },
);

/** By the retailer, or by the employee himself. */
export const updateEmployee = action(
  async (changes: Omit<EmployeeUpdate, 'retailerId'>) => {
    const request: EmployeeUpdate = { ...changes, retailerId: storeId() };
    await post(inAccount`retailer/sub/update`, request, anything, { successField: 'success' });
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

/** Whether an account has this number already. */
export function isPhoneTaken(phone: string): Promise<boolean> {
  const request: ValidatePhoneRequest = { ...appCredentials(), phone };
  return post('account/credential/validate', request, flag);
}

/** Links a number to the dealer account of the retailer. The session goes on with the reply's token. */
export const bindMobile = action(
  async (entries: Omit<BindMobileRequest, 'retailerId'>): Promise<true> => {
    const retailerId = login()?.retailer?.retailerId ?? '';
    const request: BindMobileRequest = { ...entries, retailerId, ...deviceInfo() };
    const reply = await post(inAccount`retailer/bind/mobile`, request, optional(Bound), {
      successField: 'success',
    });
    const record = login();
    if (record && reply?.token) setLogin({ ...record, token: reply.token });
    await Promise.all([keepInLogin(entries), saveLogin()]);
    return true;
  },
  { changes: ['profile'] },
);

const lastPoints = createUserStore<PointsInfo>();

/** A success without data changes nothing: the points stay as they were, empty at first. */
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

// Leaving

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

/**
 * The session ends with the request's success. Who stays signed in gets his notifications back.
 * `confirmed` is false if there was no answer but the session is over, which can also be an expiry.
 */
async function leave(request: () => Promise<unknown>): Promise<{ confirmed: boolean }> {
  // First, since it needs the session: else his notifications would go on coming to this phone.
  await releasePushToken();
  const { error } = await toResult(request());
  if (error && !(error.mayHaveArrived && (await sessionIsOver()))) {
    void bindPushToken();
    throw error;
  }
  await endSession();
  return { confirmed: !error };
}

/** Tells whether a leave that got no answer has arrived. Any request of his would do. */
const sessionIsOver = () =>
  get(inAccount`language/list`, anything, { timeoutMs: 5000, expectsSessionEnd: true }).then(
    () => false,
    (error: unknown) => toRequestError(error).sessionEnded,
  );
