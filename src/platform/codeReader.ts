import { type BarcodeScanningResult, scanFromURLAsync } from 'expo-camera';

import { codeKinds, type ScannedCode } from '@/contract/camera';

/** The first code in a picture of this device; nothing when there is none that the device can read. */
export async function readCode(uri: string): Promise<ScannedCode | undefined> {
  const [found] = await scanFromURLAsync(uri, codeKinds);
  return found && codeOf(found);
}

/** Android's `data` is made for reading and may lack some of what the code says. */
export const codeOf = ({ data, raw, type }: BarcodeScanningResult): ScannedCode => ({
  data: raw ?? data,
  type,
});
