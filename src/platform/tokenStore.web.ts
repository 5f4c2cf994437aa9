const key = 'session_token';

/** The stored token as this tab last wrote or adopted it: null for none, undefined before that. */
let ownToken: string | null | undefined;

/** Browsers have no safe; the page's own storage is what survives a reload. */
export async function saveToken(token: string) {
  localStorage.setItem(key, token);
  ownToken = token;
}

export const readToken = async (): Promise<string | null> => storedToken();

export async function removeToken() {
  localStorage.removeItem(key);
  ownToken = null;
}

/** Whether another tab has signed in or out, so that the store no longer holds this tab's session. */
export const tokenChangedInOtherTab = (): boolean =>
  ownToken !== undefined && ownToken !== storedToken();

/** This tab goes on with the session that is stored now, or with none. */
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
