import {
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY,
} from 'expo-secure-store';

const key = 'session_token';

/** The session's token is a secret: on phones it lives in the system's own safe, and in no backup. */
export const saveToken = (token: string): Promise<void> =>
  setItemAsync(key, token, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY });

export const readToken = (): Promise<string | null> => getItemAsync(key);

export const removeToken = (): Promise<void> => deleteItemAsync(key);

/** Only a browser has tabs that share a store: see `tokenStore.web.ts`. */
export const tokenChangedInOtherTab = (): boolean => false;

export const adoptStoredToken = (): void => undefined;
