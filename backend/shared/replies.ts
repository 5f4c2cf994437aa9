import { type Context } from 'hono';

import { type Envelope } from '@/contract/envelope';

import { withMarketTimes } from './time';

/** A text for the user: a string, or translations that include English. */
export type LocalizedText =
  string | ({ en: string } & Partial<Record<'ja' | 'ko' | 'ms' | 'th' | 'zh', string>>);

/** Throw this anywhere in a handler to send an error response. */
export class ApiError extends Error {
  constructor(
    readonly code: number,
    readonly text: LocalizedText,
    readonly status?: 401,
  ) {
    super(typeof text === 'string' ? text : text.en);
  }
}

/** The error for a request with a missing or invalid value. */
export const invalid = (text: LocalizedText) => new ApiError(1001, text);

export const reply = <T>(c: Context, data: T) =>
  c.json<Envelope<T>>({
    code: 0,
    success: true,
    data: withMarketTimes(c, data),
    message: 'success',
  });

/** Picks the translation for the request's `language` header, falling back to English. */
export function inLanguage(c: Context, text: LocalizedText): string {
  const language = c.req.header('language')?.slice(0, 2) as keyof Exclude<LocalizedText, string>;
  return typeof text === 'string' ? text : (text[language] ?? text.en);
}

export function replyError(c: Context, { code, text, status }: ApiError) {
  const message = inLanguage(c, text);
  return c.json<Envelope<null>>({
    code,
    success: false,
    data: null,
    message,
    ...(status && { status }),
  });
}

/** Turns a path into a full URL on the request's host, since each market has its own host. */
export const onThisHost = (c: Context, path: string) => new URL(path, c.req.url).href;
