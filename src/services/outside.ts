import { showAddress } from '@/platform/browser';

const webAddress = /^https?:\/\//i;
const storeAddress = /^market:\/\//i;

/** Pictures and pages that the service names are only ever fetched from the web. */
export const isWebAddress = (address?: string | null): address is string =>
  webAddress.test(address?.trim() ?? '');

/**
 * Opens a page or a store outside the app; says whether there was something to open. Addresses come
 * with the service's data, and other kinds could run scripts beside the session or start other apps.
 */
export async function openOutside(address?: string | null): Promise<boolean> {
  const trimmed = address?.trim() ?? '';
  if (!webAddress.test(trimmed) && !storeAddress.test(trimmed)) return false;
  try {
    await showAddress(trimmed);
    return true;
  } catch {
    return false;
  }
}
