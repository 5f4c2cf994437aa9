import { type Context } from 'hono';

import { Refusal } from './shared/replies';

/** Takes a value out of a request, or throws a `Misfit` that says what it should have been. */
export type Reader<T> = (value: unknown) => T;

/** One reader for every field of the request's type, so that none is forgotten. */
export type Fields<T> = { [K in keyof T]-?: Reader<T[K]> };

class Misfit extends Error {}

export const text: Reader<string> = (value) => {
  if (typeof value === 'string' && value.trim()) return value;
  throw new Misfit('a text');
};

/** A text that may be empty. */
export const anyText: Reader<string> = (value) => {
  if (typeof value === 'string') return value;
  throw new Misfit('a text');
};

/** A number, also one written as text, as addresses carry it. */
export const number: Reader<number> = (value) => {
  const given = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof given === 'number' && Number.isFinite(given)) return given;
  throw new Misfit('a number');
};

/** An id, which some lists hold as a number and others as a text. */
export const id: Reader<number | string> = (value) =>
  typeof value === 'string' ? text(value) : number(value);

export const flag: Reader<boolean> = (value) => {
  if (typeof value === 'boolean') return value;
  throw new Misfit('true or false');
};

/** A value that nothing here reads. */
export const anything: Reader<unknown> = (value) => value;

/** A record whose fields are for somebody else to know. */
export const anyRecord: Reader<object> = (value) => record<object>({})(value) && Object(value);

export const oneOf =
  <T extends string | number>(...values: readonly T[]): Reader<T> =>
  (value) => {
    const found = values.find((candidate) => candidate === value);
    if (found !== undefined) return found;
    throw new Misfit(`one of ${values.join(', ')}`);
  };

export const optional =
  <T>(reader: Reader<T>): Reader<T | undefined> =>
  (value) =>
    value === undefined || value === null || value === '' ? undefined : reader(value);

export const nullable =
  <T>(reader: Reader<T>): Reader<T | null> =>
  (value) =>
    value === undefined || value === null ? null : reader(value);

export const list =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value) => {
    if (!Array.isArray(value)) throw new Misfit('a list');
    return value.map((entry, index) => within(String(index), () => reader(entry)));
  };

export const record =
  <T extends object>(fields: Fields<T>): Reader<T> =>
  (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) {
      throw new Misfit('a record');
    }
    const given = value as Partial<Record<string, unknown>>;
    const read: Partial<T> = {};
    for (const field in fields) {
      read[field] = within(field, () => fields[field](given[field]));
    }
    return read as T;
  };

function within<T>(place: string, read: () => T): T {
  try {
    return read();
  } catch (fault) {
    throw fault instanceof Misfit ? new Misfit(`${fault.message}, in ${place}`) : fault;
  }
}

function check<T>(reader: Reader<T>, value: unknown): T {
  try {
    return reader(value);
  } catch (fault) {
    if (fault instanceof Misfit) throw new Refusal(1001, `Expected ${fault.message}.`);
    throw fault;
  }
}

/** The JSON body. Fields that the request's type doesn't name are left out. */
export async function body<T extends object>(c: Context, fields: Fields<T>): Promise<T> {
  const sent: unknown = await c.req.json().catch(() => undefined);
  return check(record(fields), sent);
}

/** The values behind the "?" of the address. */
export const query = <T extends object>(c: Context, fields: Fields<T>): T =>
  check(record(fields), c.req.query());
