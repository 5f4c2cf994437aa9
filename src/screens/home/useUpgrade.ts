import { useEffect, useEffectEvent, useState } from 'react';

import { type Envelope } from '@/contract/envelope';
import { type LatestVersion } from '@/contract/home';
import { type Settings } from '@/contract/settings';
import { config } from '@/services/markets';
import { ignoredVersion, ignoreVersion } from '@/services/session';
import { readSettings } from '@/services/settings';
import { isOlder, latestVersion } from '@/services/version';

export interface Upgrade {
  version: string;
  notes: string[];
  downloadUrl: string;
  /** This version may not go on without it. */
  forced: boolean;
}

/** The upgrade that a reply asks for, if it asks for one. */
export function upgradeDue(
  installed: string,
  { version, requiredVersion, downloadUrl, releaseNotes }: LatestVersion,
  dismissed?: string,
): Upgrade | undefined {
  const forced = Boolean(requiredVersion) && isOlder(installed, requiredVersion!);
  const wanted = isOlder(installed, version) && (!dismissed || isOlder(dismissed, version));
  return forced || wanted
    ? { version, notes: readNotes(releaseNotes), downloadUrl, forced }
    : undefined;
}

function readNotes(json: string): string[] {
  try {
    const notes: unknown = JSON.parse(json);
    return Array.isArray(notes) ? notes.map(String) : [];
  } catch {
    return [];
  }
}

/**
 * Looks at every refresh of the home whether the app is to be upgraded. `onFree` is called when the
 * rewards may be shown: nothing is due, or the upgrade's pop-up has been closed.
 */
export function useUpgrade(pass: number, onFree: () => void) {
  const [upgrade, setUpgrade] = useState<Upgrade>();
  const [allowed, setAllowed] = useState(true);

  const take = useEffectEvent(
    (setting?: Settings['app_setting'], reply?: Envelope<LatestVersion | null>) => {
      const nowAllowed = setting ? setting.version_update_popup === true : allowed;
      setAllowed(nowAllowed);
      if (reply?.code !== 0 || !reply.data?.version) return;
      const due = upgradeDue(config().appVersion, reply.data, ignoredVersion());
      setUpgrade(due);
      if (!due || !nowAllowed) onFree();
    },
  );
  useEffect(() => {
    if (pass === 0) return;
    const answers = [readSettings('app_setting'), latestVersion().catch(() => undefined)] as const;
    void Promise.all(answers).then(([setting, reply]) => take(setting, reply));
  }, [pass]);

  const close = () => {
    if (upgrade) ignoreVersion(upgrade.version);
    setUpgrade(undefined);
    onFree();
  };
  return { upgrade: allowed ? upgrade : undefined, close };
}
