/**
 * One description gives a type and its reader:
 *
 *     export const Banner = record({ id, title: optional(text) });
 *     export type Banner = Read<typeof Banner>;
 *
 * The app reads replies leniently, as the service is older than the app and wordy. The stand-in reads
 * requests strictly, so that a wrong one is noticed.
 */
export type Reader<T> = (value: unknown, mode: Mode) => T;

export type Mode = 'lenient' | 'strict';

export type Read<R> = R extends Reader<infer T> ? T : never;

/** A record as the service sends it: where a reader finds nothing, there may stand null. */
export type Sent<T> = { [K in keyof T]: undefined extends T[K] ? T[K] | null : T[K] };

/** Says what a value should have been, and where. */
export class ParseError extends Error {}

/** A text that may be empty. */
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

/** A number, also one written as text. */
export const number: Reader<number> = (value) => {
  const given = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof given === 'number' && Number.isFinite(given)) return given;
  throw new ParseError('a number');
};

/** Some lists hold their ids as numbers and others as texts. */
export type Id = number | string;

export const id: Reader<Id> = (value, mode) =>
  typeof value === 'string' ? text(value, mode) : number(value, mode);

/** A point in time: milliseconds since 1970, or a text. `services/dates` parses and formats both. */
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

/** For a switch that any truthy value turns on. The texts "false" and "0" still turn it off. */
export const truthy: Reader<boolean> = (value) => readOrNothing(flag, value) ?? Boolean(value);

/** A value that nothing here reads. */
export const anything: Reader<unknown> = (value) => value;

/** A record whose fields are for somebody else to know. */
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

/** A field that one can do without. Read leniently, one that can't be read is absent too. */
export const optional =
  <T>(reader: Reader<T>): Reader<T | undefined> =>
  (value, mode) => {
    if (isMissing(value) || value === '') return undefined;
    return mode === 'lenient' ? attempt(reader, value, mode)[0] : reader(value, mode);
  };

/** Null is an answer, such as "not known"; anything else has to fit. */
export const nullable =
  <T>(reader: Reader<T>): Reader<T | null> =>
  (value, mode) =>
    isMissing(value) ? null : reader(value, mode);

/** An optional field, with what stands in its place. */
export const orElse =
  <T>(reader: Reader<T>, otherwise: NoInfer<T>): Reader<T> =>
  (value, mode) =>
    optional(reader)(value, mode) ?? otherwise;

/** Read leniently, no list is an empty one, and only the entry that can't be read is dropped. */
export const list =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value, mode) =>
    mode === 'lenient' && Array.isArray(value)
      ? value.flatMap((entry) => attempt(reader, entry, mode))
      : wholeList(reader)(value, mode);

/** For a list that is acted on as a whole, such as the tyres of a case: it is read in full or not at all. */
export const wholeList =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value, mode) => {
    if (mode === 'lenient' && isMissing(value)) return [];
    if (!Array.isArray(value)) throw new ParseError('a list');
    return value.map((entry, index) => within(String(index), () => reader(entry, mode)));
  };

/** For a list that is of no use without an entry, such as the makes of vehicles. */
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

/** The record that these readers give. */
export type Shape<F> = Flat<
  { [K in keyof F as undefined extends Read<F[K]> ? never : K]: Read<F[K]> } & {
    [K in keyof F as undefined extends Read<F[K]> ? K : never]?: Read<F[K]>;
  }
>;

/** Fields that aren't named are left out. `fields` lets another record build on this one. */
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
 * For a record that goes back to the service as it came: the fields that aren't named stay. A named
 * one is as its reader has it, so no null stands where the type says "absent".
 */
export const withTheRest =
  <T extends object>(reader: Reader<T> & { fields: object }): Reader<T> =>
  (value, mode) => {
    const rest = Object.entries(fieldsOf(value)).filter(([name]) => !(name in reader.fields));
    return { ...Object.fromEntries(rest), ...reader(value, mode) };
  };

/** A record whose names are data. */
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

/** A JSON text inside a reply or a request. */
export const json =
  <T>(reader: Reader<T>): Reader<T> =>
  (value, mode) => {
    if (typeof value !== 'string' && mode === 'lenient') return reader(value, mode);
    return reader(parse(text(value, mode)), mode);
  };

/** Turns an odd record into a clean one at the door. `convert` may throw a `ParseError`. */
export const transform =
  <A, B>(reader: Reader<A>, convert: (read: A) => B): Reader<B> =>
  (value, mode) =>
    convert(reader(value, mode));

/** A page of a long list, and how many rows all its pages have. */
export interface Page<Row> {
  result: Row[];
  totalAmount?: number;
}

export const paged = <Row>(row: Reader<Row>): Reader<Page<Row>> =>
  record<Page<Row>>({ result: list(row), totalAmount: optional(number) });

/** For what comes from elsewhere than a reply, such as the device's store: nothing if it doesn't fit. */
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
