import { uploadPhoto } from '@/api/camera';
import { photoRequests } from '@/services/camera';
import { getErrorMessage } from '@/services/requestError';

/**
 * Returns a picture to the caller of `takePhoto`, uploading it first unless the caller opted out.
 * If the upload fails, resolves with an error message and leaves the request open for a retry.
 * `isWanted` is asked once the upload has ended, since the user may have gone back to the camera.
 */
export async function handOver(
  request: string,
  localURL: string,
  isWanted = () => true,
): Promise<string | undefined> {
  const { upload = true, group = 'case' } = photoRequests.optionsOf(request) ?? {};
  try {
    const stored = upload && { httpURL: await uploadPhoto(localURL, group) };
    if (isWanted()) photoRequests.finish(request, { localURL, ...stored });
    return undefined;
  } catch (error) {
    return getErrorMessage(error);
  }
}
