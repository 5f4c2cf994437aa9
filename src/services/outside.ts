import { showAddress } from '@/platform/browser';
import { isWebAddress } from '@/platform/webAddress';

const storeAddress = /^market:\/\//i;

/**
 * Opens a page or a store outside the app; says whether there was something to open. Addresses come
 * with the service's data, and other kinds could run scripts beside the session or start other apps.
 */
export async function openOutside(address?: string | null): Promise<boolean> {
  const trimmed = address?.trim() ?? '';
  if (!isWebAddress(trimmed) && !storeAddress.test(trimmed)) return false;
  try {
    await showAddress(trimmed);
    return true;
  } catch {
    return false;
  }
}
