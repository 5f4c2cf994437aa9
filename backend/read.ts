import { type Context } from 'hono';

import { type Fields, list, ParseError, type Reader, record } from '@/contract/read';

import { invalid } from './shared/replies';

export * from '@/contract/read';

function check<T>(reader: Reader<T>, value: unknown): T {
  try {
    return reader(value, 'strict');
  } catch (error) {
    if (error instanceof ParseError) throw invalid(`Expected ${error.message}.`);
    throw error;
  }
}

/** Reads and validates the JSON body. Fields that aren't listed in `fields` are dropped. */
export async function body<T extends object>(c: Context, fields: Fields<T>): Promise<T> {
  const sent: unknown = await c.req.json().catch(() => undefined);
  return check(record<T>(fields), sent);
}

/** Reads and validates a JSON body that is an array. */
export async function listBody<T>(c: Context, entry: Reader<T>): Promise<T[]> {
  return check(list(entry), await c.req.json().catch(() => undefined));
}

/** Reads and validates the query parameters. */
export const query = <T extends object>(c: Context, fields: Fields<T>): T =>
  check(record<T>(fields), c.req.query());
