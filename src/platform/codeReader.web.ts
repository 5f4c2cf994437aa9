/*
 * Decodes barcodes with a WebAssembly module that is fetched on demand. `readCode` turns a URI
 * into a blob for `readPixels`, which waits for the shared `loaded` promise before it decodes.
 */
import { Asset } from 'expo-asset';
import type * as Reader from 'zxing-wasm/reader';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

import { decoderOptions, firstCode, type ScannedCode } from '@/contract/camera';

let loaded: Promise<typeof Reader> | undefined;

/** Loads the barcode decoder once. A scanner calls this early, while the user is still aiming. */
export function loadDecoder(): Promise<typeof Reader> {
  const load = async () => {
    const [reader, wasmBinary] = await Promise.all([import('zxing-wasm/reader'), fetchBinary()]);
    await reader.prepareZXingModule({ overrides: { wasmBinary }, fireImmediately: true });
    return reader;
  };
  // Keeping the promise lets simultaneous callers share one download. A failure clears it, so the
  // next call tries again.
  loaded ??= load().catch((error) => {
    loaded = undefined;
    throw error;
  });
  return loaded;
}

async function fetchBinary() {
  const response = await fetch(Asset.fromModule(decoder).uri);
  // `fetch` also resolves for error statuses, whose body isn't the decoder.
  if (!response.ok) throw new Error(`The decoder can't be loaded: ${response.status}`);
  return response.arrayBuffer();
}

export async function readPixels(picture: Blob | ImageData): Promise<ScannedCode | undefined> {
  const { readBarcodes } = await loadDecoder();
  return firstCode(await readBarcodes(picture, decoderOptions));
}

export const readCode = async (uri: string) => readPixels(await (await fetch(uri)).blob());
