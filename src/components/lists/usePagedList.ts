import { NavigationContext } from '@react-navigation/native';
import { type InfiniteData, skipToken, useInfiniteQuery } from '@tanstack/react-query';
import { use } from 'react';

import { type Id, type Page } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { queryClient, queryKeyAndMeta, retryWhileOffline } from '@/services/queries';
import { type RequestError, toRequestError } from '@/services/requestError';

export interface PagedRows<Row> {
  rows: Row[];
  idOf: (row: Row) => Id;
  /** How many rows all pages have, where the service says it. */
  total?: number;
  /** Nothing has arrived yet. */
  loading: boolean;
  loadingMore: boolean;
  hasMore: boolean;
  /** Why there are no rows, or why those held may be out of date. */
  error?: RequestError;
  /** Why the next page isn't there. */
  nextPageError?: RequestError;
  /** Asks for the next page, also when it has failed before. Does nothing at the end. */
  more: () => void;
  /** The same as the end comes into sight; after a failure the user says when to go on. */
  nearEnd: () => void;
  /** Starts over with the first page. */
  refresh: () => Promise<void>;
  /** Asks anew for all pages held, so that the user keeps his place. */
  reload: () => Promise<void>;
  /** Puts other rows in the place of those held, such as a message that has been read. */
  change: (update: (row: Row) => Row) => void;
}

/**
 * A list that the service gives page by page, one request at a time. After an action that changes
 * what it shows, it loads again by itself. Without a question it waits, as for a filter.
 */
export function usePagedList<Row>(definition: PagedQueryDefinition<Row> | false): PagedRows<Row> {
  const keyAndMeta = queryKeyAndMeta(definition || { key: ['no list'] }, use(NavigationContext));
  const query = useInfiniteQuery(
    {
      ...keyAndMeta,
      queryFn: definition ? ({ pageParam }) => definition.load(pageParam) : skipToken,
      initialPageParam: 0,
      getNextPageParam: (_: Page<Row>, pages: Page<Row>[]) =>
        definition && hasMore(pages, definition.size) ? pages.length : undefined,
      // A list that is opened again starts with its first page, not with all that were read before.
      gcTime: 0,
      refetchInterval: retryWhileOffline,
    },
    queryClient,
  );

  const update = (change: (pages: Page<Row>[]) => Page<Row>[]) =>
    queryClient.setQueryData<InfiniteData<Page<Row>, number>>(keyAndMeta.queryKey, (cached) => {
      if (!cached) return cached;
      const pages = change(cached.pages);
      return { pages, pageParams: cached.pageParams.slice(0, pages.length) };
    });

  const more = () => {
    if (query.hasNextPage) void query.fetchNextPage({ cancelRefetch: false });
  };

  const pages = query.data?.pages ?? [];
  const rows = pages.flatMap(({ result }) => result);
  const idOf = definition ? definition.idOf : () => '';
  const error = query.error && !query.isFetching ? toRequestError(query.error) : undefined;
  return {
    rows: withoutRepeats(rows, idOf),
    idOf,
    total: pages.at(-1)?.totalAmount,
    loading: !query.data && !error,
    loadingMore: query.isFetchingNextPage,
    hasMore: query.hasNextPage,
    [query.isFetchNextPageError ? 'nextPageError' : 'error']: error,
    more,
    // The cache knows of a failure a moment before the list is drawn again, and scrolling goes on.
    nearEnd: () => queryClient.getQueryState(keyAndMeta.queryKey)?.error ?? more(),
    refresh: async () => {
      if (!definition) return;
      update((cached) => cached.slice(0, 1));
      await query.refetch();
    },
    reload: async () => {
      if (definition) await query.refetch();
    },
    change: (row) =>
      update((cached) => cached.map((page) => ({ ...page, result: page.result.map(row) }))),
  };
}

/** A list ends at its total; without one, at a page that isn't full. An empty page ends any list. */
function hasMore(pages: Page<unknown>[], size: number): boolean {
  const { result, totalAmount } = pages[pages.length - 1];
  if (totalAmount === undefined) return result.length >= size;
  const cached = pages.reduce((sum, page) => sum + page.result.length, 0);
  return result.length > 0 && cached < totalAmount;
}

/** A new row at the top of the service's list moves the last one of a page on to the next page. */
function withoutRepeats<Row>(rows: Row[], idOf: (row: Row) => Id): Row[] {
  const byId = new Map<Id, Row>();
  for (const row of rows) if (!byId.has(idOf(row))) byId.set(idOf(row), row);
  return [...byId.values()];
}
