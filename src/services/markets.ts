import { type BuildConfig } from '@/contract/build';
import { buildConfig } from '@/platform/buildConfig';

import { type Market, type MarketRow, marketTable } from './marketTable';

export { type Market } from './marketTable';

let build: BuildConfig | undefined;

/** The configuration of this build. */
export const config = (): BuildConfig => (build ??= buildConfig());

/** What requests name that come before a sign-in. */
export const appCredentials = () => {
  const { accessId, accessKey } = config();
  return { accessId, accessKey };
};

/** The market of this build. Screens that stand for one market are told it by their route instead. */
export const country = (): Market => config().country;

/** The facts of the build's market, or of the one named. */
export const market = (code: Market = country()): MarketRow => marketTable[code];

/** For tests: runs on as a build with this configuration. */
export function setBuild(changes: Partial<BuildConfig>) {
  build = { ...config(), ...changes };
}
