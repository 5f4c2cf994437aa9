/** Not a header, because the service would have to allow that for other sites. */
export const uncached = (init: RequestInit): RequestInit => ({ ...init, cache: 'no-store' });
