const key = 'session_token';

/** The stored token as this tab last wrote or adopted it: null for none, undefined before that. */
let ownToken: string | null | undefined;

/** Browsers have no secure store, so the token goes in `localStorage` to survive a reload. */
export async function saveToken(token: string) {
  localStorage.setItem(key, token);
  ownToken = token;
}

export const readToken = async (): Promise<string | null> => storedToken();

export async function removeToken() {
  localStorage.removeItem(key);
  ownToken = null;
}

/** Whether another tab has signed in or out, so that the stored session is no longer this tab's. */
export const tokenChangedInOtherTab = (): boolean =>
  ownToken !== undefined && ownToken !== storedToken();

/** Makes the currently stored token, or its absence, this tab's own. */
export function adoptStoredToken(): void {
  ownToken = storedToken();
}

function storedToken(): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null; // the browser blocks storage for this site
  }
}
