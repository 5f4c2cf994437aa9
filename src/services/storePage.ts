import * as Device from 'expo-device';
import { Platform } from 'react-native';

import { StoreLinks } from '@/contract/home';
import { json, readOrNothing } from '@/contract/read';
import { t } from '@/i18n';

import { openExternalUrl } from './externalLinks';
import { showPrompt } from './prompt';

/** Opens the app's page in the device's app store, or else shows a tip on where to find it. */
export async function openStorePage(
  downloadUrl?: string,
  { tipStays = false } = {},
): Promise<void> {
  const { HUAWEI, Android, IOS } = readOrNothing(json(StoreLinks), downloadUrl) ?? {};
  const ios = Platform.OS === 'ios';
  const ownStore = /^(huawei|honor)$/i.test(Device.brand ?? '') ? HUAWEI : undefined;
  const opened = ios
    ? await openExternalUrl(IOS)
    : (await openExternalUrl(ownStore)) || (await openExternalUrl(Android));
  if (opened) return;
  const message = t(ios ? 'install_tip.ios' : 'install_tip.android');
  showPrompt(tipStays ? { message, confirm: { text: 'OK' }, cancel: false } : { message });
}
