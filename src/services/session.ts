import { create } from 'zustand';

import { readOrNothing } from '@/contract/read';
import { LoginRecord } from '@/contract/session';
import { readToken, saveToken, tokenChangedInOtherTab } from '@/platform/tokenStore';
import { clearUserData } from '@/platform/userData';

import { clearStore, removeOldTokens, storedRecord } from './storage';

type Credentials = Partial<Pick<LoginRecord, 'account' | 'token'>>;

interface Session {
  login?: LoginRecord;
  /** The credentials of an unfinished Apple sign-in. They don't count as being signed in. */
  pending?: Credentials;
  /** The version whose optional upgrade prompt the user has dismissed. */
  ignoredVersion?: string;
}

const useSession = create<Session>(() => ({}));

/** The signed-in user's login record, if any, for code outside components. */
export const login = (): LoginRecord | undefined => useSession.getState().login;

/** Like `login`, but re-renders the component when the record changes. */
export const useLogin = (): LoginRecord | undefined => useSession((session) => session.login);

/** Replaces the login record in memory; `saveLogin` makes it survive a restart. */
export const setLogin = (record: LoginRecord | undefined) =>
  useSession.setState({ login: record, pending: undefined });

/** Also clears the login of an earlier, unfinished sign-in, so requests don't use its account. */
export const setPendingCredentials = (pending: Credentials | undefined) =>
  useSession.setState({ pending, login: undefined });

/** The account and token that are sent with requests. */
export const credentials = (): Credentials | undefined => login() ?? useSession.getState().pending;

/** Calls the listener when a user signs in or out, or another user takes over. */
export const onUserChange = (listener: () => void) =>
  useSession.subscribe((now, before) => {
    if (userKeyOf(now.login) !== userKeyOf(before.login)) listener();
  });

/** Creates an in-memory Zustand store that is emptied when the user changes. */
export function createUserStore<State extends object>() {
  const store = create<Partial<State>>(() => ({}));
  onUserChange(() => store.setState({}, true));
  return store;
}

/** A string that identifies the signed-in user and contains no secret. */
export const currentUserKey = () => userKeyOf(login());

const userKeyOf = (record?: LoginRecord) =>
  [record?.account?.id, record?.role, idOf(record)].join();

/** The account id for request paths. Defaults to 1 before sign-in. */
export const accountId = (): number => credentials()?.account?.id ?? 1;

/** The account id of the store, which some of an employee's requests use. */
export const storeAccountId = (): number => login()?.retailer?.accountId || 1;

/** The account id from the customer's or the retailer's own record. */
export const ownAccountId = (fallback = accountId()): number =>
  (login()?.retailer ?? login()?.customer)?.accountId || fallback;

/** The parameter that tells a list request whose list to return: a customer's or a store's. */
export function listOwner(): { customerId: number } | { retailerId?: number } {
  const record = login();
  return record?.customer
    ? { customerId: record.customer.id }
    : { retailerId: record?.retailer?.id };
}

/** The user's own id: a customer's, a retailer's or an employee's. */
export const userId = (): number | undefined => idOf(login());

/** The id (not the dealer code) of the signed-in retailer, or of an employee's retailer. */
export const storeId = (): number | undefined => login()?.retailer?.id;

const idOf = (record?: LoginRecord) =>
  (record?.retailerSubAccount ?? record?.retailer ?? record?.customer)?.id;

export const ignoredVersion = () => useSession.getState().ignoredVersion;
export const ignoreVersion = (version: string) => useSession.setState({ ignoredVersion: version });

const stored = storedRecord<LoginRecord>('accountInfo');

/**
 * Persists the session. If the token can't be stored, the session lasts until the app restarts.
 * Nothing is stored if another tab has signed in or out since, because that must not be undone.
 */
export async function saveLogin(): Promise<void> {
  const record = login();
  if (!record || tokenChangedInOtherTab()) return;
  const { token, ...rest } = record;
  await Promise.all([
    saveToken(token).catch(() => undefined),
    stored.write({ ...rest, token: '' } as LoginRecord),
  ]);
}

/** Reads the stored session. Returns undefined if its token or user is missing. */
export async function storedLogin(): Promise<LoginRecord | undefined> {
  const [record, token] = await Promise.all([stored.read(), readToken().catch(() => null)]);
  return readOrNothing(LoginRecord, { ...record, token: record?.token || token });
}

/**
 * Moves the token out of plain storage, where earlier versions of the app kept it. The login record
 * loses it last, so that the next start can finish what this one couldn't.
 */
export async function secureOldToken(): Promise<void> {
  const record = await stored.read();
  if (!record?.token) return;
  const saved = await saveToken(record.token).then(
    () => true,
    () => false,
  );
  if (saved && (await removeOldTokens())) await stored.write({ ...record, token: '' });
}

/** Whether the stored session belongs to a different user than this tab's. */
export async function otherUserIsStored(): Promise<boolean> {
  const record = await storedLogin();
  return record !== undefined && userKeyOf(record) !== currentUserKey();
}

/**
 * Removes the session from memory and storage. With `keepStorage` it ends in this tab only, for
 * when storage contains another tab's session.
 */
export async function forgetSession({ keepStorage = false } = {}): Promise<void> {
  useSession.setState({}, true);
  await Promise.all([keepStorage || clearStore(), clearUserData()]);
}
