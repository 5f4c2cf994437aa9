import AsyncStorage from '@react-native-async-storage/async-storage';

import { forgetToken } from '@/platform/tokenStore';

type Listener = (json: string) => void;

const listeners = new Map<string, Set<Listener>>();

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

/** Keeps a value across restarts. Nothing (null or undefined) leaves the earlier value in place. */
export async function storeData(key: string, value: unknown): Promise<void> {
  if (value === null || value === undefined) return;
  const json = JSON.stringify(value);
  await inOrder(async () => {
    await AsyncStorage.setItem(key, json);
    listeners.get(key)?.forEach((tell) => tell(json));
  });
}

/** The value last stored; nothing when there is none or it can't be read. */
export async function getStoreData<T>(key: string): Promise<T | null | undefined> {
  return inOrder(async () => {
    const json = await AsyncStorage.getItem(key);
    return json === null ? null : (JSON.parse(json) as T);
  });
}

export function removeItems(keys: readonly string[]): void {
  if (keys.length > 0) void inOrder(() => AsyncStorage.multiRemove([...keys]));
}

/** Erases all that the app has stored on the device, the session included. */
export async function clearStore(): Promise<void> {
  // The rest is erased also when the device's secure store fails.
  await inOrder(() => Promise.allSettled([forgetToken(), AsyncStorage.clear()]));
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

/** A record that outlives its screen, behind the one place that spells its key. */
export const storedRecord = <T>(key: string) => ({
  key,
  read: async (): Promise<T | undefined> => (await getStoreData<T>(key)) ?? undefined,
  write: (value: T) => storeData(key, value),
  remove: () => removeItems([key]),
});
