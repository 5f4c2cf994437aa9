import { withLoading } from '@/services/loading';
import { photoRequests, uploadPhoto } from '@/services/camera';

/**
 * Gives a picture to the one who asked for it, after storing it where that was asked for too.
 * Resolves with words for the user when it couldn't be stored: the picture is then still wanted.
 */
export async function handOver(request: string, localURL: string): Promise<string | undefined> {
  if (photoRequests.ask(request)?.upload === false) {
    photoRequests.finish(request, { localURL });
    return undefined;
  }
  const { httpURL, failure } = await withLoading(uploadPhoto(localURL));
  if (httpURL !== undefined) photoRequests.finish(request, { localURL, httpURL });
  return failure;
}
