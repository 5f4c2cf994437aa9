import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Translate, useTexts } from '@/i18n/useTexts';

/**
 * - `refused`: the service said no.
 * - `unanswered`: no network, or no reply in time.
 * - `unreadable`: a reply that says neither yes nor no, or a yes without what was asked for.
 */
type Kind = 'refused' | 'unanswered' | 'unreadable';

interface Details {
  code?: number;
  words?: string;
  data?: unknown;
  sessionEnded?: boolean;
  cause?: unknown;
}

/** The one way in which a request fails. Its `message` is the service's words, else the default text. */
export class Refusal extends Error {
  /** The number of the service's reason: see `ErrorCode`. */
  readonly code?: number;
  /** The service's own words, if it had any. */
  readonly words?: string;
  /** What the service sent along with its no, unread. */
  readonly data?: unknown;
  /** The user is being told so already. */
  readonly sessionEnded: boolean;

  constructor(
    readonly kind: Kind,
    { code, words, data, sessionEnded = false, cause }: Details = {},
  ) {
    super(words || t('common.error_messages.default'), { cause });
    this.code = code;
    this.words = words || undefined;
    this.data = data;
    this.sessionEnded = sessionEnded;
  }

  /** No answer is not a no: the service may have done what it was asked. */
  get mayHaveArrived(): boolean {
    return this.kind !== 'refused';
  }

  /** A no to what was asked, such as "unknown" or "wrong": not a breakdown of the service or the session. */
  get isAnswer(): boolean {
    const brokeDown = this.code !== undefined && this.code >= 500 && this.code < 600;
    return this.kind === 'refused' && !brokeDown && !this.sessionEnded;
  }
}

/** Whatever a `catch` has caught. A fault of the app's own counts as a reply that it couldn't read. */
export const asRefusal = (failure: unknown): Refusal =>
  failure instanceof Refusal ? failure : new Refusal('unreadable', { cause: failure });

/** Whether the service said no; with `codes`, for one of these reasons. */
export const isRefused = (failure: unknown, ...codes: number[]): failure is Refusal =>
  failure instanceof Refusal &&
  failure.kind === 'refused' &&
  (codes.length === 0 || codes.some((code) => code === failure.code));

export const isUnanswered = (failure: unknown): boolean =>
  failure instanceof Refusal && failure.kind === 'unanswered';

/** For a `catch` where the service's no is an answer. Other failures stay failures. */
export const ifRefused =
  <const T>(answer: T, ...codes: number[]) =>
  (failure: unknown): T => {
    if (isRefused(failure, ...codes) && failure.isAnswer) return answer;
    throw failure;
  };

type Outcome<T> = { data: T; refusal?: undefined } | { data?: undefined; refusal: Refusal };

/** A request's end as a value, for a caller that goes on in either case. */
export const outcomeOf = <T>(request: Promise<T>): Promise<Outcome<T>> =>
  request.then(
    (data) => ({ data }),
    (failure: unknown) => ({ refusal: asRefusal(failure) }),
  );

/** The service's words; else the screen's own, or that there is no network, or the default text. */
export const failureWords = (failure: unknown, otherwise?: string) =>
  wordsFor(t, failure, otherwise);

/** The same for a failure that is drawn on a page. */
export function useFailureWords(): typeof failureWords {
  const { t } = useTexts();
  return (failure, otherwise) => wordsFor(t, failure, otherwise);
}

function wordsFor(t: Translate, failure: unknown, otherwise?: string): string {
  const { kind, words } = asRefusal(failure);
  return (
    words ?? otherwise ?? t(kind === 'unanswered' ? 'timeout' : 'common.error_messages.default')
  );
}

/** The same for something that must not be sent twice: without a no, it may have arrived. */
export const sendFailureWords = (failure: unknown, otherwise?: string): string =>
  asRefusal(failure).mayHaveArrived ? label('mayHaveArrived') : failureWords(failure, otherwise);
