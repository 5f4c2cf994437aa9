import { readFile } from 'node:fs/promises';

import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { decoderOptions, firstCode, type ScannedCode } from '@/contract/camera';

import { type Photo } from '../shared/photos';

let loaded: Promise<unknown> | undefined;

async function load() {
  const wasmBinary = await readFile(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  await prepareZXingModule({ overrides: { wasmBinary }, fireImmediately: true });
}

/** The first bar code or QR code in a photo, if there is one. */
export async function codeIn({ bytes }: Photo): Promise<ScannedCode | undefined> {
  await (loaded ??= load());
  return firstCode(await readBarcodes(bytes, decoderOptions));
}
