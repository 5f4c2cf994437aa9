import { type Id, type Page } from '@/contract/read';

import { invalidateTopics, type Topic } from './changes';

/** React Query treats undefined as "no data yet", so an empty result must be null. */
export type QueryData = NonNullable<unknown> | null;

interface CacheOptions<T> {
  /** The query is refetched when an action changes one of these topics. */
  shows?: readonly Topic[];
  /** How long cached data is reused without a new request, in milliseconds. Defaults to 0. */
  staleTime?: number | ((data: T) => number);
  /** Retries after any error, not only network errors. For data that a screen depends on. */
  retryUntilLoaded?: boolean;
  /** How long unused data stays cached. Defaults to five minutes, or forever with a `staleTime`. */
  gcTime?: number;
}

/** The argument of `useQuery` and `fetchQuery`. */
export interface QueryDefinition<T extends QueryData> extends CacheOptions<T> {
  key: readonly unknown[];
  load: () => Promise<T>;
  storageKey?: string;
}

interface QueryOptions<Values extends unknown[], T> extends CacheOptions<T> {
  /** Persists the data under this storage key, so it survives a restart until it is stale. */
  storageKey?: (...values: Values) => string;
}

export interface QueryFactory<Values extends unknown[], Definition> {
  (...values: Values): Definition;
  id: number;
}

let lastId = 0;

/** Defines a query. Each set of arguments has its own cache entry. */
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
  /** Rows per page. */
  size: number;
  /** Returns a row's unique id. */
  idOf: (row: Row) => Id;
}

export interface PagedQueryDefinition<Row> extends Paging<Row> {
  key: readonly unknown[];
  /** Pages count from 0. */
  load: (page: number) => Promise<Page<Row>>;
}

/** Defines a query for a paginated list. Each filter has its own cache entry. */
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
 * Defines a request that changes data on the service, and refetches the queries that show that
 * data. They are refetched after an error too: a request without a response may still have arrived,
 * and a rejection often means that a list was out of date.
 */
export const action =
  <Values extends unknown[], T>(
    send: (...values: Values) => Promise<T>,
    { changes }: { changes: readonly Topic[] },
  ) =>
  (...values: Values): Promise<T> =>
    send(...values).finally(() => invalidateTopics(changes));
