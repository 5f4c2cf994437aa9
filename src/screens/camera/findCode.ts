import { readCodeByService } from '@/api/camera';
import { type ScannedCode } from '@/contract/camera';
import { readCode } from '@/platform/codeReader';

/** Reads a code from a picture, with the service's help where the device finds none. */
export const findCode = async (uri: string): Promise<ScannedCode | undefined> =>
  (await readCode(uri).catch(() => undefined)) ?? readCodeByService(uri);
