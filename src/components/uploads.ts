import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showPrompt } from '@/services/prompt';
import { getErrorMessage } from '@/services/requestError';
import { createUserStore } from '@/services/session';
import { orAfter } from '@/services/timeout';

/**
 * A picture in a form. It uploads in the background as soon as it is chosen. The result is stored
 * in this module rather than in the form, so that a late response can't update the wrong picture.
 */
export interface Picture {
  uri: string;
  /** Undefined if `uri` is already a URL on the service. */
  upload?: { id: number; store: Store };
}

/** Uploads a local picture and resolves with its URL. */
type Store = (uri: string) => Promise<string>;

/** Both fields are undefined while the upload is pending. */
export interface Progress {
  address?: string;
  /** The error message to show. */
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

/** Uploads a picture unless it is uploaded or pending already. Resolves on success and on error. */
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

/** Returns each picture's upload state. */
export function useProgress(pictures: readonly Picture[]): Progress[] {
  const results = useResults();
  return pictures.map((picture) => progressOf(picture, results));
}

/**
 * Waits for pending uploads and retries failed ones once. If one still fails, shows the error and
 * resolves with false; the form must then not be submitted. An upload that takes long goes on, so
 * that the user can press the button again.
 */
export async function allStored(pictures: readonly Picture[]): Promise<boolean> {
  const open = pictures.filter((picture) => !progressOf(picture).address);
  if (open.length === 0) return true;
  await withLoading(orAfter(Promise.all(open.map(send)), 30_000, () => undefined));
  const missing = open.map((picture) => progressOf(picture)).find(({ address }) => !address);
  if (missing) showPrompt({ message: missing.error ?? t('timeout') });
  return !missing;
}

/** Returns the pictures' URLs. Call it after `allStored` has resolved with true. */
export const addressesOf = (pictures: readonly Picture[]): string[] =>
  pictures.flatMap((picture) => progressOf(picture).address ?? []);
