import { type Context } from 'hono';

import { type Envelope } from '@/contract/envelope';

import { withMarketTimes } from './time';

/** A sentence for the user, at least in English. */
export type Words =
  string | ({ en: string } & Partial<Record<'ja' | 'ko' | 'ms' | 'th' | 'zh', string>>);

/** Thrown anywhere in a request, it becomes the reply. */
export class ApiError extends Error {
  constructor(
    readonly code: number,
    readonly words: Words,
    readonly status?: 401,
  ) {
    super(typeof words === 'string' ? words : words.en);
  }
}

/** The refusal of a request with a missing or wrong value. */
export const invalid = (words: Words) => new ApiError(1001, words);

export const reply = <T>(c: Context, data: T) =>
  c.json<Envelope<T>>({
    code: 0,
    success: true,
    data: withMarketTimes(c, data),
    message: 'success',
  });

/** In the language of the request. */
export function inLanguage(c: Context, words: Words): string {
  const language = c.req.header('language')?.slice(0, 2) as keyof Exclude<Words, string>;
  return typeof words === 'string' ? words : (words[language] ?? words.en);
}

export function refuse(c: Context, { code, words, status }: ApiError) {
  const message = inLanguage(c, words);
  return c.json<Envelope<null>>({
    code,
    success: false,
    data: null,
    message,
    ...(status && { status }),
  });
}

/** The whole address of a path, on the host that was asked: each market has its own. */
export const onThisHost = (c: Context, path: string) => new URL(path, c.req.url).href;
