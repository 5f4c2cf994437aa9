import { type BuildConfig } from '@/contract/build';

declare global {
  var __BUILD_CONFIG__: BuildConfig | undefined;
}

/**
 * One browser build serves every market: the page that carries it also carries its configuration.
 * The bundler's page and a static server's can't: there the one that comes with the code holds.
 */
export const buildConfig = (): BuildConfig =>
  globalThis.__BUILD_CONFIG__ ?? JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? '{}');
