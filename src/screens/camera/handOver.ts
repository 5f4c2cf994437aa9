import { uploadPhoto } from '@/api/camera';
import { photoRequests } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { getErrorMessage } from '@/services/requestError';

/**
 * Gives a picture to the one who asked for it, after storing it where that was asked for too.
 * Resolves with words for the user when it couldn't be stored: the picture is then still wanted.
 */
export async function handOver(request: string, localURL: string): Promise<string | undefined> {
  const { upload = true, group = 'case' } = photoRequests.optionsOf(request) ?? {};
  try {
    const stored = upload && { httpURL: await withLoading(uploadPhoto(localURL, group)) };
    photoRequests.finish(request, { localURL, ...stored });
    return undefined;
  } catch (error) {
    return getErrorMessage(error);
  }
}
