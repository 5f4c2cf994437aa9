import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Translate, useTexts } from '@/i18n/useTexts';

/**
 * - `refused`: the service rejected the request.
 * - `network`: no connection, or a timeout.
 * - `malformed`: the response reports neither success nor an error, or lacks the expected data.
 */
type ErrorKind = 'refused' | 'network' | 'malformed';

interface Details {
  code?: number;
  serverMessage?: string;
  data?: unknown;
  sessionEnded?: boolean;
  timedOut?: boolean;
  cause?: unknown;
}

/** The error of every failed request. `message` is the service's, or else the default text. */
export class RequestError extends Error {
  /** The service's error code: see `ErrorCode`. */
  readonly code?: number;
  /** The service's error message, if it sent one. */
  readonly serverMessage?: string;
  /** The `data` of the error response, not parsed. */
  readonly data?: unknown;
  /** The session has ended. That is handled centrally, so callers needn't show an error. */
  readonly sessionEnded: boolean;
  /** There was no response in time. The service may still be working on the request. */
  readonly timedOut: boolean;

  constructor(
    readonly kind: ErrorKind,
    { code, serverMessage, data, sessionEnded = false, timedOut = false, cause }: Details = {},
  ) {
    super(serverMessage || t('common.error_messages.default'), { cause });
    this.code = code;
    this.serverMessage = serverMessage || undefined;
    this.data = data;
    this.sessionEnded = sessionEnded;
    this.timedOut = timedOut;
  }

  /** Without a clear rejection, the service may still have carried out the request. */
  get mayHaveArrived(): boolean {
    return this.kind !== 'refused';
  }

  /** A rejection such as "unknown" or "wrong", as opposed to a 5xx error or an ended session. */
  get isBusinessError(): boolean {
    const isServerError = this.code !== undefined && this.code >= 500 && this.code < 600;
    return this.kind === 'refused' && !isServerError && !this.sessionEnded;
  }
}

/** Converts any caught value to a `RequestError`. Other exceptions count as `malformed`. */
export const toRequestError = (error: unknown): RequestError =>
  error instanceof RequestError ? error : new RequestError('malformed', { cause: error });

/** Whether the service rejected the request, with one of `codes` if any are given. */
export const isRefused = (error: unknown, ...codes: number[]): error is RequestError =>
  error instanceof RequestError &&
  error.kind === 'refused' &&
  (codes.length === 0 || codes.some((code) => code === error.code));

export const isNetworkError = (error: unknown): boolean =>
  error instanceof RequestError && error.kind === 'network';

/** A `catch` handler that turns a business error into a value, and rethrows other errors. */
export const ifRefused =
  <const T>(fallback: T, ...codes: number[]) =>
  (error: unknown): T => {
    if (isRefused(error, ...codes) && error.isBusinessError) return fallback;
    throw error;
  };

type Result<T> = { data: T; error?: undefined } | { data?: undefined; error: RequestError };

/** Resolves to `{ data }` or `{ error }` instead of rejecting. */
export const toResult = <T>(request: Promise<T>): Promise<Result<T>> =>
  request.then(
    (data) => ({ data }),
    (error: unknown) => ({ error: toRequestError(error) }),
  );

/** Returns the service's message, else `otherwise`, else the network or default error text. */
export const getErrorMessage = (error: unknown, otherwise?: string) =>
  messageFor(t, error, otherwise);

/** `getErrorMessage` for use in render: it updates when the language changes. */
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

/** Like `getErrorMessage`, but warns if the request may have arrived despite the error. */
export const getSubmitErrorMessage = (error: unknown, otherwise?: string): string =>
  toRequestError(error).mayHaveArrived
    ? label('mayHaveArrived')
    : getErrorMessage(error, otherwise);
