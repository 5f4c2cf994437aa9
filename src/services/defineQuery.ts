import { type Id, type Page } from '@/contract/read';

import { invalidateTopics, type Topic } from './changes';

/** The cache takes undefined for "no answer yet": say null. */
export type QueryData = NonNullable<unknown> | null;

interface CacheOptions<T> {
  /** An action that changes one of these makes it load again. */
  shows?: readonly Topic[];
  /** For how many milliseconds an answer is given again without asking. None when absent. */
  staleTime?: number | ((data: T) => number);
  /** For what a screen can't do without: asked again after any failure, not only without a network. */
  retryUntilLoaded?: boolean;
  /** How long unused data stays cached: five minutes by default, for good with a `staleTime`. */
  gcTime?: number;
}

/** What a screen hands to `useQuery`, and other code to `ask`. */
export interface QueryDefinition<T extends QueryData> extends CacheOptions<T> {
  key: readonly unknown[];
  load: () => Promise<T>;
  storageKey?: string;
}

interface QueryOptions<Values extends unknown[], T> extends CacheOptions<T> {
  /** The answer outlives a restart for as long as it is fresh, under this key of the device's store. */
  storageKey?: (...values: Values) => string;
}

export interface QueryFactory<Values extends unknown[], Definition> {
  (...values: Values): Definition;
  id: number;
}

let lastId = 0;

/** Something that screens show. With other values it is another question, with an answer of its own. */
export function query<Values extends unknown[], T extends QueryData>(
  load: (...values: Values) => Promise<T>,
  { storageKey, ...cacheOptions }: QueryOptions<NoInfer<Values>, NoInfer<T>> = {},
): QueryFactory<Values, QueryDefinition<T>> {
  const id = ++lastId;
  const definition = (...values: Values) => ({
    ...cacheOptions,
    key: [id, ...values],
    load: () => load(...values),
    storageKey: storageKey?.(...values),
  });
  return Object.assign(definition, { id });
}

interface Paging<Row> {
  shows?: readonly Topic[];
  /** Rows a page. */
  size: number;
  /** What tells a row from all others. */
  idOf: (row: Row) => Id;
}

export interface PagedQueryDefinition<Row> extends Paging<Row> {
  key: readonly unknown[];
  /** Pages count from 0. */
  load: (page: number) => Promise<Page<Row>>;
}

/** A list that the service gives page by page. With another filter it is another list. */
export function pagedQuery<Values extends unknown[], Row>(
  load: (place: { page: number; size: number }, ...filter: Values) => Promise<Page<Row>>,
  { size = 20, ...paging }: Omit<Paging<NoInfer<Row>>, 'size'> & { size?: number },
): QueryFactory<Values, PagedQueryDefinition<Row>> {
  const id = ++lastId;
  const definition = (...filter: Values) => ({
    ...paging,
    size,
    key: [id, ...filter],
    load: (page: number) => load({ page, size }, ...filter),
  });
  return Object.assign(definition, { id });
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
    send(...values).finally(() => invalidateTopics(changes));
