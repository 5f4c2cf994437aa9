import { type Settings, type SettingsReply } from '@/contract/settings';

import { get, type GetOptions, path } from './requests';
import { accountId } from './session';

/** The programme's settings of a type; undefined when there is no answer that can be read. */
export async function readSettings<T extends keyof Settings>(
  type: T,
  options?: GetOptions,
): Promise<Settings[T] | undefined> {
  try {
    const { success, data } = await get<SettingsReply | null>(
      path`account/${accountId()}/setting/details?type=${type}`,
      options,
    );
    const settings: Settings[T] | null = success && data?.settings && JSON.parse(data.settings);
    return settings || undefined;
  } catch {
    return undefined;
  }
}
