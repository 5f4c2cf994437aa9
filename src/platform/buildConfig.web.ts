import { type BuildConfig } from '@/contract/build';

declare global {
  var __BUILD_CONFIG__: BuildConfig | undefined;
}

/**
 * One browser build serves every market, so our server injects the configuration into the page. The
 * dev server and static hosts can't do that; there the bundled configuration is used.
 */
export const buildConfig = (): BuildConfig =>
  globalThis.__BUILD_CONFIG__ ?? JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? '{}');
