import * as Device from 'expo-device';
import { Platform } from 'react-native';

import { type LatestVersion, type StoreLinks } from '@/contract/home';
import { t } from '@/i18n';

import { openOutside } from './outside';
import { showPrompt } from './prompt';
import { get, path } from './requests';
import { accountId } from './session';

export const latestVersion = () =>
  get<LatestVersion | null>(path`account/${accountId()}/app/version/latest`);

/**
 * Whether version `a` comes before `b`, part by part as numbers. Where one has fewer parts and they
 * are all equal, it is the older: "1.4" comes before "1.4.0".
 */
export function isOlder(a: string, b: string): boolean {
  const [own, other] = [a.split('.').map(Number), b.split('.').map(Number)];
  for (let i = 0; i < Math.min(own.length, other.length); i++) {
    if (own[i] < other[i]) return true;
    if (own[i] > other[i]) return false;
  }
  return own.length < other.length;
}

/** Leads to the app's page in the store that suits the device, or says where to look for it. */
export async function openStorePage(downloadUrl?: string): Promise<void> {
  const { HUAWEI, Android, IOS } = storeLinks(downloadUrl);
  const ios = Platform.OS === 'ios';
  const ownStore = /^(huawei|honor)$/i.test(Device.brand ?? '') ? HUAWEI : undefined;
  const opened = ios
    ? await openOutside(IOS)
    : (await openOutside(ownStore)) || (await openOutside(Android));
  if (!opened) showPrompt({ message: t(ios ? 'install_tip.ios' : 'install_tip.android') });
}

function storeLinks(json?: string): StoreLinks {
  try {
    return (JSON.parse(json ?? '') as StoreLinks | null) ?? {};
  } catch {
    return {};
  }
}
