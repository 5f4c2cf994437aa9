import { type Position } from '@/contract/locator';
import { openWithSystem, showUrl } from '@/platform/browser';
import { isWebAddress } from '@/platform/webAddress';

const storeAddress = /^market:\/\//i;

const isPageOrStore = (address: string) => isWebAddress(address) || storeAddress.test(address);

/**
 * Opens a page or a store outside the app; says whether there was something to open. Addresses come
 * with the service's data, and other kinds could run scripts beside the session or start other apps.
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

/** The same where only a page of the web is meant, and no store. */
export const openWebPage = async (address?: string): Promise<boolean> =>
  isWebAddress(address?.trim()) && openExternalUrl(address);

/** Leaves the app for the browser, or for the app that owns the address. */
export function openInSystem(address?: string | null) {
  const trimmed = address?.trim() ?? '';
  if (isPageOrStore(trimmed)) openWithSystem(trimmed).catch(() => undefined);
}

/** Hands a telephone number to the device's dialler. */
export const dial = (number: string) =>
  void openWithSystem(`tel:${number.replace(/[^\d+]/g, '')}`).catch(() => undefined);

/** Shows the way to a place in Google Maps: in its app where that is installed, else on the web. */
export function showDirections({ latitude, longitude }: Position, title: string) {
  const place = encodeURIComponent(`${latitude},${longitude} (${title.replace(/[()]/g, '')})`);
  openWithSystem(`https://www.google.com/maps?daddr=${place}`).catch(() => undefined);
}
