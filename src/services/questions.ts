import { type Id, type Page } from '@/contract/read';

import { announceChange, type Topic } from './changes';

/** The cache takes undefined for "no answer yet": say null. */
export type Answer = NonNullable<unknown> | null;

interface Keeping<T> {
  /** An action that changes one of these makes it load again. */
  shows?: readonly Topic[];
  /** For how many milliseconds an answer is given again without asking. None when absent. */
  fresh?: number | ((answer: T) => number);
  /** For what a screen can't do without: asked again after any failure, not only without a network. */
  untilThere?: boolean;
  /** The last answer is shown while the next is on its way: for five minutes, unless said here. */
  remembered?: 'never' | 'always';
}

/** What a screen hands to `useQuery`, and other code to `ask`. */
export interface Question<T extends Answer> extends Keeping<T> {
  key: readonly unknown[];
  load: () => Promise<T>;
  storageKey?: string;
}

interface QueryOptions<Values extends unknown[], T> extends Keeping<T> {
  /** The answer outlives a restart for as long as it is fresh, under this key of the device's store. */
  storedAs?: (...values: Values) => string;
}

export interface Query<Values extends unknown[], Asked> {
  (...values: Values): Asked;
  id: number;
}

let queries = 0;

/** Something that screens show. With other values it is another question, with an answer of its own. */
export function query<Values extends unknown[], T extends Answer>(
  load: (...values: Values) => Promise<T>,
  { storedAs, ...keeping }: QueryOptions<NoInfer<Values>, NoInfer<T>> = {},
): Query<Values, Question<T>> {
  const id = ++queries;
  const question = (...values: Values) => ({
    ...keeping,
    key: [id, ...values],
    load: () => load(...values),
    storageKey: storedAs?.(...values),
  });
  return Object.assign(question, { id });
}

interface Paging<Row> {
  shows?: readonly Topic[];
  /** Rows a page. */
  size: number;
  /** What tells a row from all others. */
  idOf: (row: Row) => Id;
}

export interface PagedQuestion<Row> extends Paging<Row> {
  key: readonly unknown[];
  /** Pages count from 0. */
  load: (page: number) => Promise<Page<Row>>;
}

/** A list that the service gives page by page. With another filter it is another list. */
export function pagedQuery<Values extends unknown[], Row>(
  load: (place: { page: number; size: number }, ...filter: Values) => Promise<Page<Row>>,
  { size = 20, ...paging }: Omit<Paging<NoInfer<Row>>, 'size'> & { size?: number },
): Query<Values, PagedQuestion<Row>> {
  const id = ++queries;
  const question = (...filter: Values) => ({
    ...paging,
    size,
    key: [id, ...filter],
    load: (page: number) => load({ page, size }, ...filter),
  });
  return Object.assign(question, { id });
}

/**
 * Something that changes the service's data; whatever shows those loads again. Also after a failure:
 * what got no answer may have arrived, and a no often means that a list was out of date.
 */
export const action =
  <Values extends unknown[], T>(
    send: (...values: Values) => Promise<T>,
    { changes }: { changes: readonly Topic[] },
  ) =>
  (...values: Values): Promise<T> =>
    send(...values).finally(() => announceChange(changes));
