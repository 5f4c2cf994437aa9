import { scanFromURLAsync } from 'expo-camera';

import { codeKinds, type ScannedCode } from '@/contract/codes';

/** The first code in a picture of this device; nothing when there is none that the device can read. */
export async function readCode(uri: string): Promise<ScannedCode | undefined> {
  const [found] = await scanFromURLAsync(uri, codeKinds);
  return found && { data: found.data, type: found.type };
}
