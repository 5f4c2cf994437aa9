import { type BuildConfig } from '@/contract/build';
import { buildConfig } from '@/platform/buildConfig';

import { type Market, type MarketRow, marketTable } from './marketTable';

export { type Market } from './marketTable';

let build: BuildConfig | undefined;

/** The configuration of this build. */
export const config = (): BuildConfig => (build ??= buildConfig());

/** The app's own credentials, for requests that are made before sign-in. */
export const appCredentials = () => {
  const { accessId, accessKey } = config();
  return { accessId, accessKey };
};

/** The market of this build. Market-specific screens get theirs from the route table instead. */
export const country = (): Market => config().country;

/** The settings of the given market, by default the build's. */
export const market = (code: Market = country()): MarketRow => marketTable[code];

/** Whether customers may use this warranty programme. Not all use the extended warranty (EW). */
export const isForCustomers = ({ type }: { type?: string }, code?: Market): boolean =>
  type !== 'EW' || market(code).customersUseExtendedWarranty;

/** For tests: overrides the build configuration. */
export function setBuild(changes: Partial<BuildConfig>) {
  build = { ...config(), ...changes };
}
