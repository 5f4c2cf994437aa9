import { type BuildConfig } from '@/contract/build';

import { originOf } from './webAddress';

/**
 * What the app's page may load in a browser. The session lies in its storage and the service's HTML
 * is shown in it: only the app's own code runs, with `scripts` besides, and it asks its services alone.
 */
export function contentPolicy({ apiUrl, barcodeGateway }: BuildConfig, scripts: string[]): string {
  const services = [apiUrl, barcodeGateway?.url].flatMap((address) => originOf(address) ?? []);
  const sources = {
    'default-src': ["'self'"],
    'script-src': ["'self'", "'wasm-unsafe-eval'", ...scripts],
    'style-src': ["'self'", "'unsafe-inline'"],
    // A photo is read from the page's own memory before it is sent.
    'connect-src': ["'self'", 'blob:', 'data:', ...new Set(services)],
    // The service names pictures and pages anywhere on the web.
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
