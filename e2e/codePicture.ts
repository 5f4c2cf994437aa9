/*
 * Draws and reads barcodes with zxing's WebAssembly modules. Each direction reads its wasm file
 * from the installed package and hands it over before the first call, so zxing doesn't have to
 * fetch it.
 */
import { readFile } from 'node:fs/promises';

import sharp from 'sharp';
import { prepareZXingModule as prepareReader, readBarcodes } from 'zxing-wasm/reader';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

/** Returns a picture of a label with a code, slightly tilted and blurred like a camera image. */
export async function codePicture(format: 'Code128' | 'QRCode', text: string): Promise<Buffer> {
  const wasmBinary = await readFile(require.resolve('zxing-wasm/writer/zxing_writer.wasm'));
  prepareZXingModule({ overrides: { wasmBinary } });
  const { image } = await writeBarcode(text, { format, scale: format === 'QRCode' ? 10 : 4 });
  if (!image) throw new Error(`"${text}" can't be written as ${format}`);
  const margin = { top: 60, bottom: 60, left: 60, right: 60 };
  // The white margin is rendered first, because sharp runs the steps of one pipeline in its own
  // order, and the grey corners of the tilt must stay outside the margin.
  const label = await sharp(await image.arrayBuffer())
    .extend({ ...margin, background: '#fff' })
    .png()
    .toBuffer();
  return sharp(label).rotate(4, { background: '#777' }).blur(0.6).png().toBuffer();
}

/** Decodes all codes in a picture file. */
export async function codesIn(file: string): Promise<string[]> {
  const wasmBinary = await readFile(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareReader({ overrides: { wasmBinary } });
  return (await readBarcodes(await readFile(file))).map(({ text }) => text);
}
