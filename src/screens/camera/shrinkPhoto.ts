import { compressPhoto, type PickedPhoto } from '@/platform/photoLibrary';

/** A decoder needs no more pixels than these; an upload should have about so many bytes. */
const pixelsToDecode = 250_000;
const bytesToUpload = 600_000;

/**
 * The photo's file, or a smaller copy where it is larger than its purpose asks for. One whose size
 * in bytes isn't known keeps its pixels and is only compressed.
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
  // A photo that can't be made smaller is still better than none.
  return compressPhoto(uri, 0.3, Math.floor(width * Math.sqrt(share))).catch(() => uri);
}
