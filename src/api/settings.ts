import { json, record } from '@/contract/read';
import { settingReaders, type Settings } from '@/contract/settings';
import { type QueryDefinition } from '@/services/defineQuery';
import { aMinute } from '@/services/timeout';

import { get, inAccount } from './define';

/** The programme's settings of a type, as they are now. A type that has none is a failure. */
export async function readSettings<Type extends keyof Settings>(type: Type, account = inAccount) {
  const reply = record<{ settings: Settings[Type] }>({ settings: json(settingReaders[type]) });
  return (await get(account`setting/details?type=${type}`, reply)).settings;
}

/**
 * Settings as they are when a screen opens. Its steps share them, and so does a page that it opens.
 * A failed request is repeated, since the screen's defaults are only a guess at the rules.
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
