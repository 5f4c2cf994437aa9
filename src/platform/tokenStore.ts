import {
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY,
} from 'expo-secure-store';

const key = 'session_token';

/** The token is a secret, so phones keep it in the secure store and exclude it from backups. */
export const saveToken = (token: string): Promise<void> =>
  setItemAsync(key, token, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY });

export const readToken = (): Promise<string | null> => getItemAsync(key);

export const removeToken = (): Promise<void> => deleteItemAsync(key);

/** Only browsers have tabs that share storage: see `tokenStore.web.ts`. */
export const tokenChangedInOtherTab = (): boolean => false;

export const adoptStoredToken = (): void => undefined;
