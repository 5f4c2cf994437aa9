import { create } from 'zustand';

import { readOrNothing } from '@/contract/read';
import { LoginRecord } from '@/contract/session';
import { saveToken, readToken, tokenChangedInOtherTab } from '@/platform/tokenStore';
import { clearUserData } from '@/platform/userData';

import { clearStore, storedRecord } from './storage';

type Credentials = Partial<Pick<LoginRecord, 'account' | 'token'>>;

interface Session {
  login?: LoginRecord;
  /** What an Apple sign-in has been given before it is finished. Nobody is signed in by it. */
  pending?: Credentials;
  /** The version whose optional upgrade the user has closed. */
  ignoredVersion?: string;
}

const useSession = create<Session>(() => ({}));

/** Who is signed in, for code outside the screens; nobody before sign-in. */
export const login = (): LoginRecord | undefined => useSession.getState().login;

/** Who is signed in, for screens that show it. */
export const useLogin = (): LoginRecord | undefined => useSession((session) => session.login);

/** Replaces the login record in memory; `saveLogin` makes it survive a restart. */
export const setLogin = (record: LoginRecord | undefined) =>
  useSession.setState({ login: record, pending: undefined });

/** Also drops an earlier sign-in that was left unfinished, whose account the requests must not carry. */
export const setPendingCredentials = (pending: Credentials | undefined) =>
  useSession.setState({ pending, login: undefined });

/** The account and the token that requests carry. */
export const credentials = (): Credentials | undefined => login() ?? useSession.getState().pending;

/** Calls back when somebody else, or nobody, is signed in. */
export const onUserChange = (tell: () => void) =>
  useSession.subscribe((now, before) => {
    if (nameOf(now.login) !== nameOf(before.login)) tell();
  });

/** A store for what the app remembers of one user while it runs: the next finds it empty. */
export function createUserStore<State extends object>() {
  const store = create<Partial<State>>(() => ({}));
  onUserChange(() => store.setState({}, true));
  return store;
}

/** Tells one user from another, and gives no secret away. */
export const currentUserKey = () => nameOf(login());

const nameOf = (record?: LoginRecord) => [record?.account?.id, record?.role, idOf(record)].join();

/** The account in every path of the service; 1 while there is none. */
export const accountId = (): number => credentials()?.account?.id ?? 1;

/** Some requests of an employee go to the account of his store. */
export const storeAccountId = (): number => login()?.retailer?.accountId || 1;

/** Others go to the account in the user's own record: a customer's, or the store's. */
export const ownAccountId = (fallback = accountId()): number =>
  (login()?.retailer ?? login()?.customer)?.accountId || fallback;

/** How the request for a list names whose it is: a customer's own, or a store's. */
export function listOwner(): { customerId: number } | { retailerId?: number } {
  const record = login();
  return record?.customer
    ? { customerId: record.customer.id }
    : { retailerId: record?.retailer?.id };
}

/** The user's own id: a customer's, a retailer's or an employee's. */
export const userId = (): number | undefined => idOf(login());

/** The id of the retailer, for himself and for his employees; not his dealer code. */
export const storeId = (): number | undefined => login()?.retailer?.id;

const idOf = (record?: LoginRecord) =>
  (record?.retailerSubAccount ?? record?.retailer ?? record?.customer)?.id;

export const ignoredVersion = () => useSession.getState().ignoredVersion;
export const ignoreVersion = (version: string) => useSession.setState({ ignoredVersion: version });

const stored = storedRecord<LoginRecord>('accountInfo');

/**
 * Where the token can't be stored the session still holds, until the app is started again. The same
 * goes when another tab has signed in or out since: its session, or its sign-out, must not be undone.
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

/** Reads back who was signed in at the last run; a record without its token or its user is none. */
export async function storedLogin(): Promise<LoginRecord | undefined> {
  const [record, token] = await Promise.all([stored.read(), readToken().catch(() => null)]);
  return readOrNothing(LoginRecord, { ...record, token });
}

/** Whether the stored session is that of somebody else than this tab's user. */
export async function otherUserIsStored(): Promise<boolean> {
  const record = await storedLogin();
  return record !== undefined && nameOf(record) !== currentUserKey();
}

/**
 * Ends the session on this device: nothing of it stays, in memory or stored. With `keepStorage` it ends
 * in this tab only, because the store holds the session of another tab.
 */
export async function forgetSession({ keepStorage = false } = {}): Promise<void> {
  useSession.setState({}, true);
  await Promise.all([keepStorage || clearStore(), clearUserData()]);
}
