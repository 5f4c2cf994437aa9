import { anyText, orElse, type Read, record, text } from './read';

/** A bar code or QR code that was read, on the device or by the service. */
export const ScannedCode = record({
  data: text,
  /** The kind of code, by the phones' names: "qr", "code128". */
  type: orElse(anyText, ''),
});
export type ScannedCode = Read<typeof ScannedCode>;

/** The kinds of codes that are read, by the phones' names and by those of the decoder library. */
const kinds = {
  aztec: 'Aztec',
  codabar: 'Codabar',
  code39: 'Code39',
  code93: 'Code93',
  code128: 'Code128',
  datamatrix: 'DataMatrix',
  ean8: 'EAN8',
  ean13: 'EAN13',
  itf14: 'ITF',
  pdf417: 'PDF417',
  qr: 'QRCode',
  upc_a: 'UPCA',
  upc_e: 'UPCE',
} as const;

type CodeKind = keyof typeof kinds;

export const codeKinds = Object.keys(kinds) as CodeKind[];

/** What the decoder library is asked for: one code, and patience with a poor picture. */
export const decoderOptions = {
  formats: Object.values(kinds),
  maxNumberOfSymbols: 1,
  tryHarder: true,
};

/** What the decoder library has found; it knows variants of some kinds ("QRCodeModel2"). */
export function firstCode(
  found: { text: string; format: string; isValid: boolean }[],
): ScannedCode | undefined {
  // Of a picture that it can't open it tells by an entry that isn't valid.
  const code = found.find(({ isValid }) => isValid);
  if (!code) return undefined;
  const { text, format } = code;
  const kind = codeKinds.find((name) => format.startsWith(kinds[name]));
  return { data: text, type: kind ?? format.toLowerCase() };
}
