/** Other kinds of address could run inside the app, with its rights. */
export const isWebAddress = (url?: string): url is string => /^https?:\/\//i.test(url ?? '');

/** Scheme, host and port of a web address; nothing for any other text. */
export function originOf(url?: string): string | undefined {
  try {
    return isWebAddress(url) ? new URL(url).origin : undefined;
  } catch {
    return undefined;
  }
}
