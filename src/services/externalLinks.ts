import { type Position } from '@/contract/locator';
import { openWithSystem, showUrl } from '@/platform/browser';
import { isWebAddress } from '@/platform/webAddress';

const appStoreUrl = /^market:\/\//i;

const isPageOrStore = (address: string) => isWebAddress(address) || appStoreUrl.test(address);

/**
 * Opens a web page or app store link outside the app, and returns whether it was opened. Other URL
 * schemes are rejected: the URLs come from the service, and could run scripts with access to the
 * session or start other apps.
 */
export async function openExternalUrl(address?: string | null): Promise<boolean> {
  const trimmed = address?.trim() ?? '';
  if (!isPageOrStore(trimmed)) return false;
  try {
    await showUrl(trimmed);
    return true;
  } catch {
    return false;
  }
}

/** Like `openExternalUrl`, but for web pages only. */
export const openWebPage = async (address?: string): Promise<boolean> =>
  isWebAddress(address?.trim()) && openExternalUrl(address);

/** Opens a URL in the system browser, or in the app that is registered for it. */
export function openInSystem(address?: string | null) {
  const trimmed = address?.trim() ?? '';
  if (isPageOrStore(trimmed)) openWithSystem(trimmed).catch(() => undefined);
}

/** Opens the device's dialler with a phone number. */
export const dial = (number: string) =>
  void openWithSystem(`tel:${number.replace(/[^\d+]/g, '')}`).catch(() => undefined);

/** Opens directions to a place in the Google Maps app, or on the web if it isn't installed. */
export function showDirections({ latitude, longitude }: Position, title: string) {
  const place = encodeURIComponent(`${latitude},${longitude} (${title.replace(/[()]/g, '')})`);
  openWithSystem(`https://www.google.com/maps?daddr=${place}`).catch(() => undefined);
}
