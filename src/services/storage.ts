import AsyncStorage from '@react-native-async-storage/async-storage';

import { adoptStoredToken, removeToken, tokenChangedInOtherTab } from '@/platform/tokenStore';

type Listener = (json: string) => void;

const listeners = new Map<string, Set<Listener>>();

/**
 * The JSON of each key as this tab last read or wrote it, or null if the key is absent. Browser
 * tabs share one storage, and a page must submit the data it has shown, even if another tab changes
 * it.
 */
const ownValues = new Map<string, string | null>();

let last: Promise<unknown> = Promise.resolve();

/**
 * Runs storage operations in the order of their calls, so that a wizard that opens right after its
 * keys were removed doesn't read old values. A failed operation resolves to undefined.
 */
function inOrder<T>(operation: () => Promise<T>): Promise<T | undefined> {
  const result = last.then(operation).catch(() => undefined);
  last = result;
  return result;
}

/**
 * Persists a value. Null and undefined are ignored, so the earlier value stays. Once another tab
 * has signed in or out, storage belongs to that tab and changes are only kept in memory.
 */
export async function storeData(key: string, value: unknown): Promise<void> {
  if (value === null || value === undefined) return;
  const json = JSON.stringify(value);
  await inOrder(async () => {
    ownValues.set(key, json);
    if (!tokenChangedInOtherTab()) await AsyncStorage.setItem(key, json);
    listeners.get(key)?.forEach((listener) => listener(json));
  });
}

/** Returns the value that this tab last stored or read: null if absent, undefined on error. */
export async function getStoreData<T>(key: string): Promise<T | null | undefined> {
  return inOrder(async () => {
    if (!ownValues.has(key)) {
      ownValues.set(key, tokenChangedInOtherTab() ? null : await AsyncStorage.getItem(key));
    }
    return parse<T>(ownValues.get(key));
  });
}

const parse = <T>(json?: string | null) => (json ? (JSON.parse(json) as T) : null);

export function removeItems(keys: readonly string[]): void {
  if (keys.length === 0) return;
  void inOrder(async () => {
    keys.forEach((key) => ownValues.set(key, null));
    if (!tokenChangedInOtherTab()) await AsyncStorage.multiRemove([...keys]);
  });
}

/**
 * Removes the token's copies that earlier versions of the app have left: one of its own, and one in
 * the key of each cached response, such as "<token>:/account/1/banner/list?". Returns false on error.
 */
export const removeOldTokens = async (): Promise<boolean> =>
  (await inOrder(async () => {
    const keys = await AsyncStorage.getAllKeys();
    await AsyncStorage.multiRemove(
      keys.filter((key) => key === 'app-auth-token' || key.includes('/')),
    );
    return true;
  })) ?? false;

/** Erases all that the app has stored on the device, the session included. */
export async function clearStore(): Promise<void> {
  await inOrder(() => {
    ownValues.clear();
    // `allSettled`, so that a failing secure store doesn't stop the rest from being erased.
    return Promise.allSettled([removeToken(), AsyncStorage.clear()]);
  });
}

/** Switches this tab to the stored session, and drops the values cached for a different one. */
export async function adoptStore(): Promise<void> {
  await inOrder(async () => {
    if (tokenChangedInOtherTab()) ownValues.clear();
    adoptStoredToken();
  });
}

/** Calls back with the JSON on every later write of the key. Returns an unsubscribe function. */
export function addAsyncStorageListener(key: string, callback: Listener): () => void {
  const callbacks = listeners.get(key) ?? new Set();
  listeners.set(key, callbacks.add(callback));
  return () => callbacks.delete(callback);
}

/** Tells the start page that the service has denied access. The only value not stored as JSON. */
const accessDenied = 'access_deny';

export const noteAccessDenied = () =>
  void inOrder(() => AsyncStorage.setItem(accessDenied, 'deny'));

export const accessWasDenied = async () =>
  (await inOrder(() => AsyncStorage.getItem(accessDenied))) === 'deny';

/**
 * Typed access to one storage key. Reads always go to storage, which all browser tabs share, so
 * don't use it to pass data from one page to the next.
 */
export const storedRecord = <T>(key: string) => ({
  key,
  read: (): Promise<T | undefined> =>
    inOrder(async () => parse<T>(await AsyncStorage.getItem(key)) ?? undefined),
  write: (value: T) => storeData(key, value),
  remove: () => removeItems([key]),
});
