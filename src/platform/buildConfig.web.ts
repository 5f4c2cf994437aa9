import { type BuildConfig } from '@/services/markets';

declare global {
  var __BUILD_CONFIG__: BuildConfig | undefined;
}

/**
 * One browser build serves every market: the page that carries it also carries its configuration.
 * While developing, the bundler's page can't, and the configuration comes with the code.
 */
export const buildConfig = (): BuildConfig =>
  globalThis.__BUILD_CONFIG__ ?? JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? '{}');
