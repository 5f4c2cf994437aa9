import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showPrompt } from '@/services/prompt';
import { getErrorMessage } from '@/services/requestError';
import { createUserStore } from '@/services/session';

/**
 * A picture of a form. It is stored at the service as soon as it is chosen, while the user goes on.
 * How that ends is noted here and not in the form: a late end can't land in the wrong place.
 */
export interface Picture {
  uri: string;
  /** Absent where `uri` is the service's address already. */
  upload?: { id: number; store: Store };
}

/** Sends a picture of this device, and gives its address. */
type Store = (uri: string) => Promise<string>;

/** Neither of the two while the picture is on its way. */
export interface Progress {
  address?: string;
  /** Words for the user. */
  error?: string;
}

const useResults = createUserStore<Record<number, Progress>>();
const running = new Map<number, Promise<void>>();
let lastId = 0;

export function startUpload(uri: string, store: Store): Picture {
  const picture = { uri, upload: { id: ++lastId, store } };
  void send(picture);
  return picture;
}

/** Ends when the picture is stored or has failed. One that is stored or on its way isn't sent again. */
export async function send({ uri, upload }: Picture): Promise<void> {
  if (!upload || useResults.getState()[upload.id]?.address) return;
  const { id, store } = upload;
  if (!running.has(id)) {
    useResults.setState({ [id]: undefined });
    const outcome = store(uri).then(
      (address): Progress => ({ address }),
      (error): Progress => ({ error: getErrorMessage(error, t('image_upload_fail')) }),
    );
    running.set(
      id,
      outcome.then((result) => {
        running.delete(id);
        useResults.setState({ [id]: result });
      }),
    );
  }
  await running.get(id);
}

const progressOf = ({ uri, upload }: Picture, results = useResults.getState()): Progress =>
  upload ? (results[upload.id] ?? {}) : { address: uri };

/** How far each of these pictures has come. */
export function useProgress(pictures: readonly Picture[]): Progress[] {
  const results = useResults();
  return pictures.map((picture) => progressOf(picture, results));
}

/**
 * Waits for the pictures on their way, and tries those that failed once more. False when one
 * couldn't be stored: the user has been told then, and the form must not go without it.
 */
export async function allStored(pictures: readonly Picture[]): Promise<boolean> {
  const open = pictures.filter((picture) => !progressOf(picture).address);
  if (open.length > 0) await withLoading(Promise.all(open.map(send)));
  const error = open.map((picture) => progressOf(picture).error).find(Boolean);
  if (error) showPrompt({ message: error });
  return !error;
}

/** Where the service keeps the pictures, once `allStored` has said yes. */
export const addressesOf = (pictures: readonly Picture[]): string[] =>
  pictures.flatMap((picture) => progressOf(picture).address ?? []);
