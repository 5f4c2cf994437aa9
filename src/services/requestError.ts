import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Translate, useTexts } from '@/i18n/useTexts';

/**
 * - `refused`: the service said no.
 * - `network`: no network, or no reply in time.
 * - `malformed`: a reply that says neither yes nor no, or a yes without what was asked for.
 */
type ErrorKind = 'refused' | 'network' | 'malformed';

interface Details {
  code?: number;
  serverMessage?: string;
  data?: unknown;
  sessionEnded?: boolean;
  cause?: unknown;
}

/** The one way in which a request fails. Its `message` is the service's words, else the default text. */
export class RequestError extends Error {
  /** The number of the service's reason: see `ErrorCode`. */
  readonly code?: number;
  /** The service's own words, if it had any. */
  readonly serverMessage?: string;
  /** What the service sent along with its no, unread. */
  readonly data?: unknown;
  /** The user is being told so already. */
  readonly sessionEnded: boolean;

  constructor(
    readonly kind: ErrorKind,
    { code, serverMessage, data, sessionEnded = false, cause }: Details = {},
  ) {
    super(serverMessage || t('common.error_messages.default'), { cause });
    this.code = code;
    this.serverMessage = serverMessage || undefined;
    this.data = data;
    this.sessionEnded = sessionEnded;
  }

  /** No answer is not a no: the service may have done what it was asked. */
  get mayHaveArrived(): boolean {
    return this.kind !== 'refused';
  }

  /** A no to what was asked, such as "unknown" or "wrong": not a breakdown of the service or the session. */
  get isBusinessError(): boolean {
    const brokeDown = this.code !== undefined && this.code >= 500 && this.code < 600;
    return this.kind === 'refused' && !brokeDown && !this.sessionEnded;
  }
}

/** Whatever a `catch` has caught. A fault of the app's own counts as a reply that it couldn't read. */
export const toRequestError = (error: unknown): RequestError =>
  error instanceof RequestError ? error : new RequestError('malformed', { cause: error });

/** Whether the service said no; with `codes`, for one of these reasons. */
export const isRefused = (error: unknown, ...codes: number[]): error is RequestError =>
  error instanceof RequestError &&
  error.kind === 'refused' &&
  (codes.length === 0 || codes.some((code) => code === error.code));

export const isNetworkError = (error: unknown): boolean =>
  error instanceof RequestError && error.kind === 'network';

/** For a `catch` where the service's no is an answer. Other failures stay failures. */
export const ifRefused =
  <const T>(answer: T, ...codes: number[]) =>
  (error: unknown): T => {
    if (isRefused(error, ...codes) && error.isBusinessError) return answer;
    throw error;
  };

type Result<T> = { data: T; error?: undefined } | { data?: undefined; error: RequestError };

/** A request's end as a value, for a caller that goes on in either case. */
export const toResult = <T>(request: Promise<T>): Promise<Result<T>> =>
  request.then(
    (data) => ({ data }),
    (error: unknown) => ({ error: toRequestError(error) }),
  );

/** The service's words; else the screen's own, or that there is no network, or the default text. */
export const getErrorMessage = (error: unknown, otherwise?: string) =>
  messageFor(t, error, otherwise);

/** The same for a failure that is drawn on a page. */
export function useErrorMessage(): typeof getErrorMessage {
  const { t } = useTexts();
  return (error, otherwise) => messageFor(t, error, otherwise);
}

function messageFor(t: Translate, error: unknown, otherwise?: string): string {
  const { kind, serverMessage } = toRequestError(error);
  return (
    serverMessage ??
    otherwise ??
    t(kind === 'network' ? 'timeout' : 'common.error_messages.default')
  );
}

/** The same for something that must not be sent twice: without a no, it may have arrived. */
export const getSubmitErrorMessage = (error: unknown, otherwise?: string): string =>
  toRequestError(error).mayHaveArrived
    ? label('mayHaveArrived')
    : getErrorMessage(error, otherwise);
