/** Whether a URL is http or https. Other schemes could run code with the app's privileges. */
export const isWebAddress = (url?: string): url is string => /^https?:\/\//i.test(url ?? '');

/** Returns the scheme, host and port of a web URL, or undefined for any other string. */
export function originOf(url?: string): string | undefined {
  try {
    return isWebAddress(url) ? new URL(url).origin : undefined;
  } catch {
    return undefined;
  }
}
