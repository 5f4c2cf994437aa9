import { type BuildConfig } from '@/contract/build';

import { originOf } from './webAddress';

/**
 * The Content Security Policy of the browser build. The page stores the session and renders HTML
 * from the service, so it may only run the app's own code plus `scripts`, and only connect to its
 * own services.
 */
export function contentPolicy({ apiUrl, barcodeGateway }: BuildConfig, scripts: string[]): string {
  const services = [apiUrl, barcodeGateway?.url].flatMap((address) => originOf(address) ?? []);
  const sources = {
    'default-src': ["'self'"],
    'script-src': ["'self'", "'wasm-unsafe-eval'", ...scripts],
    'style-src': ["'self'", "'unsafe-inline'"],
    // A photo is fetched from its blob or data URL before it is uploaded.
    'connect-src': ["'self'", 'blob:', 'data:', ...new Set(services)],
    // The service's images and pages can be on any host.
    'img-src': ['http:', 'https:', 'blob:', 'data:'],
    'frame-src': ['http:', 'https:'],
    'object-src': ["'none'"],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
  };
  return Object.entries(sources)
    .map(([kind, allowed]) => `${kind} ${allowed.join(' ')}`)
    .join('; ');
}
