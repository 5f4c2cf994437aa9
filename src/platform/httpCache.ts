/**
 * Keeps a response out of the HTTP cache, where it would survive signing out. Expo's `fetch` ignores
 * the `cache` option, but Android's HTTP client obeys this header.
 */
export const uncached = ({ headers, ...init }: RequestInit): RequestInit => ({
  ...init,
  headers: { ...headers, 'Cache-Control': 'no-cache, no-store' },
});
