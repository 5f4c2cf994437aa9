import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

const key = 'session_token';

/** The session's token is a secret: on phones it lives in the system's own safe. */
export const keepToken = (token: string): Promise<void> => setItemAsync(key, token);

export const readToken = (): Promise<string | null> => getItemAsync(key);

export const forgetToken = (): Promise<void> => deleteItemAsync(key);
