import { json, record } from '@/contract/read';
import { settingReaders, type Settings } from '@/contract/settings';
import { type QueryDefinition } from '@/services/defineQuery';
import { aMinute } from '@/services/timeout';

import { get, inAccount } from './define';

/** Fetches the programme's settings of one type. Throws if that type has no settings. */
export async function readSettings<Type extends keyof Settings>(type: Type, account = inAccount) {
  const reader = record<{ settings: Settings[Type] }>({ settings: json(settingReaders[type]) });
  return (await get(account`setting/details?type=${type}`, reader)).settings;
}

/**
 * A query for the settings at the time a screen opens, shared by its steps and by the pages it
 * opens. It retries after an error, because the screen's defaults may not match the real rules.
 */
export const currentSettings = <Type extends keyof Settings>(
  type: Type,
  account = inAccount,
): QueryDefinition<Settings[Type]> => ({
  key: ['current settings', type, account``],
  load: () => readSettings(type, account),
  staleTime: aMinute,
  gcTime: 0,
  retryUntilLoaded: true,
});
