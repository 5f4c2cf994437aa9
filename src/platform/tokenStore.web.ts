const key = 'session_token';

/** Browsers have no safe; the page's own storage is what survives a reload. */
export const keepToken = async (token: string) => localStorage.setItem(key, token);

export const readToken = async (): Promise<string | null> => localStorage.getItem(key);

export const forgetToken = async () => localStorage.removeItem(key);
