import { list, readOrNothing, record, text } from '@/contract/read';
import { config } from '@/services/markets';
import { fetchJson } from '@/services/requests';

/** IN: some tyres carry a QR code in place of their serial number: "QR" and ten digits. */
export const isTyreQrCode = (code: string): boolean => /^QR\d{10}$/i.test(code);

/**
 * The serial number behind a tyre's QR code, from the maker's own look-up; undefined when there is
 * none. Fails after 20 s, and when there is no answer that can be read. Builds that
 * are told no address of it know no serial number of a QR code.
 */
export async function serialNumberOfQrCode(code: string): Promise<string | undefined> {
  const { barcodeGateway: gateway } = config();
  if (!gateway) return undefined;
  const { url, user, password } = gateway;
  if (password && !url.startsWith('https://')) throw new Error('The address must be https.');
  const headers = password ? { Authorization: `Basic ${btoa(`${user}:${password}`)}` } : undefined;
  const answer = await fetchJson(url + encodeURIComponent(code), { headers }, 20_000);
  return readOrNothing(list(record({ Barcode: text })), answer)?.[0]?.Barcode;
}
