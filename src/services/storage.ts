import AsyncStorage from '@react-native-async-storage/async-storage';

import { adoptStoredToken, removeToken, tokenChangedInOtherTab } from '@/platform/tokenStore';

type Listener = (json: string) => void;

const listeners = new Map<string, Set<Listener>>();

/**
 * The JSON text of each key as this tab last read or wrote it; null for an absent key. A browser's
 * tabs share one store, and a page must send what it has shown, whatever another tab writes or removes.
 */
const ownValues = new Map<string, string | null>();

let last: Promise<unknown> = Promise.resolve();

/**
 * Operations complete in the order in which they were asked for: a wizard's keys are removed, the
 * wizard is opened at once, and it must find them gone. None of them ever fails for its caller.
 */
function inOrder<T>(operation: () => Promise<T>): Promise<T | undefined> {
  const result = last.then(operation).catch(() => undefined);
  last = result;
  return result;
}

/**
 * Keeps a value across restarts. Nothing (null or undefined) leaves the earlier value in place. Once
 * another tab has signed in or out the store belongs to that tab, and changes stay in memory.
 */
export async function storeData(key: string, value: unknown): Promise<void> {
  if (value === null || value === undefined) return;
  const json = JSON.stringify(value);
  await inOrder(async () => {
    ownValues.set(key, json);
    if (!tokenChangedInOtherTab()) await AsyncStorage.setItem(key, json);
    listeners.get(key)?.forEach((tell) => tell(json));
  });
}

/** The value that this tab last stored or read; nothing when there is none or it can't be read. */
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

/** Erases all that the app has stored on the device, the session included. */
export async function clearStore(): Promise<void> {
  await inOrder(() => {
    ownValues.clear();
    // The rest is erased also when the device's secure store fails.
    return Promise.allSettled([removeToken(), AsyncStorage.clear()]);
  });
}

/** This tab goes on with the stored session, and drops the values that it kept for another one. */
export async function adoptStore(): Promise<void> {
  await inOrder(async () => {
    if (tokenChangedInOtherTab()) ownValues.clear();
    adoptStoredToken();
  });
}

/** Calls back with the JSON text at every later write of the key; returns the way to end it. */
export function addAsyncStorageListener(key: string, callback: Listener): () => void {
  const callbacks = listeners.get(key) ?? new Set();
  listeners.set(key, callbacks.add(callback));
  return () => callbacks.delete(callback);
}

/** The one text that is stored raw: the service has denied access, and the start screen says so. */
const accessDenied = 'access_deny';

export const noteAccessDenied = () =>
  void inOrder(() => AsyncStorage.setItem(accessDenied, 'deny'));

export const accessWasDenied = async () =>
  (await inOrder(() => AsyncStorage.getItem(accessDenied))) === 'deny';

/**
 * A record that outlives its screen, behind the one place that spells its key. All tabs share it: it
 * is always read from the device, so it is not for what one page hands to the next.
 */
export const storedRecord = <T>(key: string) => ({
  key,
  read: (): Promise<T | undefined> =>
    inOrder(async () => parse<T>(await AsyncStorage.getItem(key)) ?? undefined),
  write: (value: T) => storeData(key, value),
  remove: () => removeItems([key]),
});
