import { isTyreQrCode, serialNumberOfQrCode } from '@/api/barcodeGateway';
import { t } from '@/i18n';
import { scanCode } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { showError, showPrompt } from '@/services/prompt';

import { type TyreEntry } from './types';

/** Scans a serial number. Returns undefined if the user cancelled or an error was shown. */
export async function scanSerial({ scansQrCodes }: TyreEntry): Promise<string | undefined> {
  const code = (await scanCode())?.data;
  return code && scansQrCodes ? serialOfScan(code) : code;
}

/** IN: converts a QR code to a serial number; a barcode is used as is. Both must be ten digits. */
async function serialOfScan(code: string): Promise<string | undefined> {
  try {
    const serial = isTyreQrCode(code) ? await withLoading(serialNumberOfQrCode(code)) : code;
    if (serial && /^\d{10}$/.test(serial)) return serial;
    showPrompt({ message: t('register_tyre.tips.invalid_scan_return_value') });
  } catch (error) {
    showError(error);
  }
  return undefined;
}
