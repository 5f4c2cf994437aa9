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
  /** The number of rows on all pages, if the service reports it. */
  total?: number;
  /** True until the first page has loaded or failed. */
  loading: boolean;
  loadingMore: boolean;
  hasMore: boolean;
  /** The error of the first load or of a refetch. */
  error?: RequestError;
  /** The error from fetching the next page. */
  nextPageError?: RequestError;
  /** Fetches the next page, even after an error. Does nothing after the last page. */
  more: () => void;
  /** Like `more`, but for `onEndReached`: after an error it waits for the user to retry. */
  nearEnd: () => void;
  /** Starts over with the first page. */
  refresh: () => Promise<void>;
  /** Refetches all loaded pages, so that the user keeps their scroll position. */
  reload: () => Promise<void>;
  /** Updates the cached rows, for example to mark a message as read. */
  change: (update: (row: Row) => Row) => void;
}

/**
 * Loads a list page by page, one request at a time, and refetches it when one of its topics is
 * invalidated. Pass `false` to wait, for example until a filter has loaded.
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
      // A reopened list starts with its first page, not with all pages loaded before.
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
    // Reads the error from the cache, because a scroll event can arrive before the re-render.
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

/** A list ends at an empty page, at its total or, if it has no total, at a partial page. */
function hasMore(pages: Page<unknown>[], size: number): boolean {
  const { result, totalAmount } = pages[pages.length - 1];
  if (totalAmount === undefined) return result.length >= size;
  const cached = pages.reduce((sum, page) => sum + page.result.length, 0);
  return result.length > 0 && cached < totalAmount;
}

/** Removes duplicates. A row added at the top pushes each page's last row onto the next page. */
function withoutRepeats<Row>(rows: Row[], idOf: (row: Row) => Id): Row[] {
  const byId = new Map<Id, Row>();
  for (const row of rows) if (!byId.has(idOf(row))) byId.set(idOf(row), row);
  return [...byId.values()];
}
