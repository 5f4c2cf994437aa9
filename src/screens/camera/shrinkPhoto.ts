import { compressPhoto } from '@/platform/compressPhoto';
import { type PickedPhoto } from '@/platform/photoLibrary';

/** Target sizes: enough pixels to decode a code, and the approximate size of an upload. */
const pixelsToDecode = 250_000;
const bytesToUpload = 600_000;

/**
 * Returns the photo's URI, or that of a smaller copy if it is larger than its purpose needs. An
 * upload of unknown file size keeps its dimensions and is only compressed.
 */
export async function shrinkPhoto(photo: PickedPhoto, purpose: 'scan' | 'upload'): Promise<string> {
  const { uri, width, height, fileSize } = photo;
  if (!width || !height) return uri;
  const share =
    purpose === 'scan'
      ? pixelsToDecode / (width * height)
      : fileSize
        ? bytesToUpload / fileSize
        : 0;
  if (share >= 1) return uri;
  // If compression fails, use the original.
  return compressPhoto(uri, 0.3, Math.floor(width * Math.sqrt(share))).catch(() => uri);
}
