/**
 * A reader validates and converts a value. One definition provides both the reader and its type:
 *
 *     export const Banner = record({ id, title: optional(text) });
 *     export type Banner = Read<typeof Banner>;
 *
 * The app reads responses leniently, because the service's formats vary. The stand-in reads
 * requests strictly, so that an invalid request is noticed.
 */
export type Reader<T> = (value: unknown, mode: Mode) => T;

export type Mode = 'lenient' | 'strict';

export type Read<R> = R extends Reader<infer T> ? T : never;

/** An object as it is sent over the network, where optional fields may also be null. */
export type Sent<T> = { [K in keyof T]: undefined extends T[K] ? T[K] | null : T[K] };

/** Thrown by a reader. The message names the expected type and the field. */
export class ParseError extends Error {}

/** A string that may be empty. */
export const anyText: Reader<string> = (value, mode) => {
  if (typeof value === 'string') return value;
  if (typeof value === 'number' && mode === 'lenient') return String(value);
  throw new ParseError('a text');
};

export const text: Reader<string> = (value, mode) => {
  const read = anyText(value, mode);
  if (read.trim()) return read;
  throw new ParseError('a text');
};

/** A number, or a numeric string. */
export const number: Reader<number> = (value) => {
  const given = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof given === 'number' && Number.isFinite(given)) return given;
  throw new ParseError('a number');
};

/** The service sends some ids as numbers and others as strings. */
export type Id = number | string;

export const id: Reader<Id> = (value, mode) =>
  typeof value === 'string' ? text(value, mode) : number(value, mode);

/** Milliseconds since 1970, or a date string. `services/dates` parses and formats both. */
export type Timestamp = number | string;

export const timestamp: Reader<Timestamp> = (value, mode) =>
  typeof value === 'number' ? number(value, mode) : text(value, mode);

export const flag: Reader<boolean> = (value, mode) => {
  if (typeof value === 'boolean') return value;
  if (mode === 'lenient') {
    if (value === 1 || value === '1' || value === 'true') return true;
    if (value === 0 || value === '0' || value === 'false') return false;
  }
  throw new ParseError('true or false');
};

/** Reads any truthy value as true, except the strings "false" and "0". */
export const truthy: Reader<boolean> = (value) => readOrNothing(flag, value) ?? Boolean(value);

/** Accepts any value without checking it. */
export const anything: Reader<unknown> = (value) => value;

/** Accepts any object without checking its fields. */
export const anyRecord: Reader<object> = (value) => fieldsOf(value);

export const oneOf =
  <const T extends string | number>(...values: readonly T[]): Reader<T> =>
  (value, mode) => {
    const found = values.find(
      (known) => known === value || (mode === 'lenient' && String(known) === value),
    );
    if (found !== undefined) return found;
    throw new ParseError(`one of ${values.join(', ')}`);
  };

/** An optional field. In lenient mode an invalid value also becomes undefined. */
export const optional =
  <T>(reader: Reader<T>): Reader<T | undefined> =>
  (value, mode) => {
    if (isMissing(value) || value === '') return undefined;
    return mode === 'lenient' ? attempt(reader, value, mode)[0] : reader(value, mode);
  };

/** Reads null and undefined as null. Any other value must be valid. */
export const nullable =
  <T>(reader: Reader<T>): Reader<T | null> =>
  (value, mode) =>
    isMissing(value) ? null : reader(value, mode);

/** An optional field with a default value. */
export const orElse =
  <T>(reader: Reader<T>, otherwise: NoInfer<T>): Reader<T> =>
  (value, mode) =>
    optional(reader)(value, mode) ?? otherwise;

/** An array. In lenient mode a missing array is empty, and invalid entries are dropped. */
export const list =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value, mode) =>
    mode === 'lenient' && Array.isArray(value)
      ? value.flatMap((entry) => attempt(reader, entry, mode))
      : wholeList(reader)(value, mode);

/** Like `list`, but one invalid entry fails the whole array. For a case's tyres, for example. */
export const wholeList =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value, mode) => {
    if (mode === 'lenient' && isMissing(value)) return [];
    if (!Array.isArray(value)) throw new ParseError('a list');
    return value.map((entry, index) => within(String(index), () => reader(entry, mode)));
  };

/** Rejects an empty array. For lists that must have entries, such as the vehicle makes. */
export const nonEmpty =
  <T>(reader: Reader<T[]>): Reader<T[]> =>
  (value, mode) => {
    const entries = reader(value, mode);
    if (entries.length > 0) return entries;
    throw new ParseError('at least one entry');
  };

/** One reader for every field of a type, so that none is forgotten. */
export type Fields<T> = { [K in keyof T]-?: Reader<T[K]> };

type Readers = Record<string, Reader<unknown>>;

type Flat<T> = { [K in keyof T]: T[K] };

/** The object type that these field readers produce. */
export type Shape<F> = Flat<
  { [K in keyof F as undefined extends Read<F[K]> ? never : K]: Read<F[K]> } & {
    [K in keyof F as undefined extends Read<F[K]> ? K : never]?: Read<F[K]>;
  }
>;

/** Reads an object and drops its unlisted fields. `.fields` lets other readers extend this one. */
export function record<F extends Readers>(fields: F): Reader<Shape<F>> & { fields: F };
export function record<T extends object>(fields: Fields<T>): Reader<T> & { fields: Fields<T> };
export function record(fields: Readers) {
  const reader: Reader<object> = (value, mode) => {
    const given = fieldsOf(value);
    const read = Object.entries(fields).map(([name, field]) => [
      name,
      within(name, () => field(given[name], mode)),
    ]);
    return Object.fromEntries(read.filter(([, field]) => field !== undefined));
  };
  return Object.assign(reader, { fields });
}

/**
 * Keeps an object's unlisted fields, for objects that are sent back to the service. Listed fields
 * still go through their readers, so a null in an optional field is dropped.
 */
export const withTheRest =
  <T extends object>(reader: Reader<T> & { fields: object }): Reader<T> =>
  (value, mode) => {
    const rest = Object.entries(fieldsOf(value)).filter(([name]) => !(name in reader.fields));
    return { ...Object.fromEntries(rest), ...reader(value, mode) };
  };

/** An object with arbitrary keys, whose values all have the same type. */
export const dictionary =
  <T>(reader: Reader<T>): Reader<Record<string, T>> =>
  (value, mode) => {
    const entries = Object.entries(fieldsOf(value));
    return Object.fromEntries(
      entries.flatMap(([name, entry]) =>
        mode === 'lenient'
          ? attempt(reader, entry, mode).map((read) => [name, read])
          : [[name, within(name, () => reader(entry, mode))]],
      ),
    );
  };

export const either =
  <A, B>(first: Reader<A>, second: Reader<B>): Reader<A | B> =>
  (value, mode) => {
    const read = attempt(first, value, mode);
    return read.length === 1 ? read[0] : second(value, mode);
  };

/** A value that is encoded as a JSON string inside a response or request. */
export const json =
  <T>(reader: Reader<T>): Reader<T> =>
  (value, mode) => {
    if (typeof value !== 'string' && mode === 'lenient') return reader(value, mode);
    return reader(parse(text(value, mode)), mode);
  };

/** Converts a value after reading it. `convert` may throw a `ParseError`. */
export const transform =
  <A, B>(reader: Reader<A>, convert: (read: A) => B): Reader<B> =>
  (value, mode) =>
    convert(reader(value, mode));

/** One page of a list. `totalAmount` is the number of rows on all pages. */
export interface Page<Row> {
  result: Row[];
  totalAmount?: number;
}

export const paged = <Row>(row: Reader<Row>): Reader<Page<Row>> =>
  record<Page<Row>>({ result: list(row), totalAmount: optional(number) });

/** Reads a value leniently, such as one from storage. Returns undefined if it is invalid. */
export const readOrNothing = <T>(reader: Reader<T>, value: unknown): T | undefined =>
  attempt(reader, value, 'lenient')[0];

const isMissing = (value: unknown) => value === undefined || value === null;

function fieldsOf(value: unknown): Partial<Record<string, unknown>> {
  if (typeof value === 'object' && value !== null && !Array.isArray(value)) return value;
  throw new ParseError('a record');
}

function parse(source: string): unknown {
  try {
    return JSON.parse(source);
  } catch {
    throw new ParseError('a JSON text');
  }
}

function attempt<T>(reader: Reader<T>, value: unknown, mode: Mode): [T] | [] {
  try {
    return [reader(value, mode)];
  } catch (error) {
    if (error instanceof ParseError) return [];
    throw error;
  }
}

function within<T>(place: string, read: () => T): T {
  try {
    return read();
  } catch (error) {
    throw error instanceof ParseError ? new ParseError(`${error.message}, in ${place}`) : error;
  }
}
