import { Asset } from 'expo-asset';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

import { decoderOptions, firstCode, type ScannedCode } from '@/contract/camera';

let loaded: Promise<unknown> | undefined;

/** Fetches the decoder, once. A scanner asks for it while the user is still aiming. */
export function loadDecoder(): Promise<unknown> {
  const load = async () => {
    const response = await fetch(Asset.fromModule(decoder).uri);
    if (!response.ok) throw new Error(`The decoder can't be loaded: ${response.status}`);
    const wasmBinary = await response.arrayBuffer();
    await prepareZXingModule({ overrides: { wasmBinary }, fireImmediately: true });
  };
  loaded ??= load().catch((fault) => {
    loaded = undefined;
    throw fault;
  });
  return loaded;
}

export async function readPixels(picture: Blob | ImageData): Promise<ScannedCode | undefined> {
  await loadDecoder();
  return firstCode(await readBarcodes(picture, decoderOptions));
}

export const readCode = async (uri: string) => readPixels(await (await fetch(uri)).blob());
