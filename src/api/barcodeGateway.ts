import { list, readOrNothing, record, text } from '@/contract/read';
import { config } from '@/services/markets';
import { fetchJson } from '@/services/requests';

/** IN: some tyres carry a QR code in place of their serial number: "QR" and ten digits. */
export const isTyreQrCode = (code: string): boolean => /^QR\d{10}$/i.test(code);

/**
 * Looks up the serial number for a tyre's QR code at the maker's gateway. Returns undefined if
 * there is none, or if the build has no gateway. Throws after 20 seconds, or if the response isn't
 * JSON.
 */
export async function serialNumberOfQrCode(code: string): Promise<string | undefined> {
  const { barcodeGateway: gateway } = config();
  if (!gateway) return undefined;
  const { url, user, password } = gateway;
  if (password && !url.startsWith('https://')) throw new Error('The gateway URL must use https.');
  const headers = password ? { Authorization: `Basic ${btoa(`${user}:${password}`)}` } : undefined;
  const response = await fetchJson(url + encodeURIComponent(code), { headers }, 20_000);
  return readOrNothing(list(record({ Barcode: text })), response)?.[0]?.Barcode;
}
