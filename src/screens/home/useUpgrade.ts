import { useEffect, useEffectEvent, useState } from 'react';

import { latestVersion } from '@/api/home';
import { readSettings } from '@/api/settings';
import { type LatestVersion } from '@/contract/home';
import { json, list, readOrNothing, text } from '@/contract/read';
import { type Settings } from '@/contract/settings';
import { config } from '@/services/markets';
import { ignoredVersion, ignoreVersion } from '@/services/session';
import { isOlder } from '@/services/version';

export interface Upgrade {
  version: string;
  notes: string[];
  downloadUrl: string;
  /** The installed version is older than the minimum required version. */
  forced: boolean;
}

/** Returns the upgrade to show, or undefined if the app is current or the offer was dismissed. */
export function upgradeDue(
  installed: string,
  { version, requiredVersion, downloadUrl, releaseNotes }: LatestVersion,
  dismissed?: string,
): Upgrade | undefined {
  const forced = Boolean(requiredVersion) && isOlder(installed, requiredVersion!);
  const wanted = isOlder(installed, version) && (!dismissed || isOlder(dismissed, version));
  return forced || wanted
    ? { version, notes: readOrNothing(json(list(text)), releaseNotes) ?? [], downloadUrl, forced }
    : undefined;
}

/**
 * Checks for an upgrade on every refresh of the home screen. Calls `onDone` when rewards may be
 * shown: there is no upgrade to show, or its pop-up has been closed.
 */
export function useUpgrade(refreshes: number, onDone: () => void) {
  const [upgrade, setUpgrade] = useState<Upgrade>();
  const [allowed, setAllowed] = useState(true);

  const handleResponses = useEffectEvent(
    (setting?: Settings['app_setting'], latest?: LatestVersion) => {
      const nowAllowed = setting ? setting.version_update_popup === true : allowed;
      setAllowed(nowAllowed);
      if (!latest) return;
      const due = upgradeDue(config().appVersion, latest, ignoredVersion());
      setUpgrade(due);
      if (!due || !nowAllowed) onDone();
    },
  );
  useEffect(() => {
    if (refreshes === 0) return;
    const requests = [
      readSettings('app_setting').catch(() => undefined),
      latestVersion().catch(() => undefined),
    ] as const;
    void Promise.all(requests).then(([setting, latest]) => handleResponses(setting, latest));
  }, [refreshes]);

  const close = () => {
    if (upgrade) ignoreVersion(upgrade.version);
    setUpgrade(undefined);
    onDone();
  };
  return { upgrade: allowed ? upgrade : undefined, close };
}
