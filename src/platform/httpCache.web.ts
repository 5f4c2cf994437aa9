/**
 * Not a header, because the service would have to allow that for other sites. To another site, a
 * browser then sends a preflight with each request, so use this only where a response can be cached.
 */
export const uncached = (init: RequestInit): RequestInit => ({ ...init, cache: 'no-store' });
