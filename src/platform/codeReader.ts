import { type BarcodeScanningResult, scanFromURLAsync } from 'expo-camera';

import { codeKinds, type ScannedCode } from '@/contract/camera';

/** Returns the first barcode in a local image, or undefined if the device can't read any. */
export async function readCode(uri: string): Promise<ScannedCode | undefined> {
  const [found] = await scanFromURLAsync(uri, codeKinds);
  return found && codeOf(found);
}

/** Prefers `raw`, because on Android `data` is a display value that may omit part of the code. */
export const codeOf = ({ data, raw, type }: BarcodeScanningResult): ScannedCode => ({
  data: raw ?? data,
  type,
});
