import { type ScannedCode } from '@/contract/codes';
import { readCode } from '@/platform/codeReader';
import { upload } from '@/services/requests';

/** Reads a code from a picture, with the service's help where the device finds none. */
export async function findCode(uri: string): Promise<ScannedCode | undefined> {
  const own = await readCode(uri).catch(() => undefined);
  if (own) return own;
  const reply = await upload<ScannedCode>('account/zxing/parse', { uri }).catch(() => undefined);
  return reply?.code === 0 && typeof reply.data !== 'string' ? reply.data : undefined;
}
