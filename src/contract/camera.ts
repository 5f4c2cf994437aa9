import { anyText, orElse, type Read, record, text } from './read';

/** A bar code or QR code that was read, on the device or by the service. */
export const ScannedCode = record({
  data: text,
  /** The barcode type as expo-camera names it: "qr", "code128". */
  type: orElse(anyText, ''),
});
export type ScannedCode = Read<typeof ScannedCode>;

/** The supported barcode types: expo-camera's names, mapped to those of zxing-wasm. */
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

/** Options for zxing-wasm: find one code, and try harder on poor images. */
export const decoderOptions = {
  formats: Object.values(kinds),
  maxNumberOfSymbols: 1,
  tryHarder: true,
};

/** Returns the first valid zxing-wasm result. Its format may be a variant ("QRCodeModel2"). */
export function firstCode(
  found: { text: string; format: string; isValid: boolean }[],
): ScannedCode | undefined {
  // zxing-wasm reports an image that it can't open as an invalid entry.
  const code = found.find(({ isValid }) => isValid);
  if (!code) return undefined;
  const { text, format } = code;
  const kind = codeKinds.find((name) => format.startsWith(kinds[name]));
  return { data: text, type: kind ?? format.toLowerCase() };
}
