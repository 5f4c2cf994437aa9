import { readCodeByService } from '@/api/camera';
import { type ScannedCode } from '@/contract/camera';
import { readCode } from '@/platform/codeReader';

/** Reads a code from a picture on the device, falling back to the service. */
export const findCode = async (uri: string): Promise<ScannedCode | undefined> =>
  (await readCode(uri).catch(() => undefined)) ?? readCodeByService(uri);
