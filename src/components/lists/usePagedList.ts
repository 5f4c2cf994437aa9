import { NavigationContext } from '@react-navigation/native';
import {
  hashKey,
  type InfiniteData,
  type QueryFunctionContext,
  type QueryKey,
  skipToken,
  useInfiniteQuery,
} from '@tanstack/react-query';
import { use, useEffect, useEffectEvent, useMemo, useState } from 'react';

import { type Id, type Page } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { queryClient, queryKeyAndMeta, retryWhileOffline } from '@/services/queries';
import { type RequestError, toRequestError } from '@/services/requestError';

export interface PagedRows<Row> {
  rows: Row[];
  idOf: (row: Row) => Id;
  /** The number of rows on all pages, if the service reports it. */
  total?: number;
  /** True until the first rows have loaded or failed, or there are none. */
  loading: boolean;
  /** True from when the user wants the next page until it has loaded or failed. */
  loadingMore: boolean;
  hasMore: boolean;
  /** The error of the first load or of a refetch. */
  error?: RequestError;
  /** Why the next page doesn't load. */
  nextPageError?: RequestError;
  /** Loads the next page, even after an error. Does nothing after the last page. */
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

const noId = () => '';

type Loaded<Row> = InfiniteData<Page<Row>, number>;

/**
 * Loads a list page by page, and refetches the loaded pages when one of its topics is invalidated.
 * Pass `false` to wait, for example until a filter has loaded.
 */
export function usePagedList<Row>(definition: PagedQueryDefinition<Row> | false): PagedRows<Row> {
  const keyAndMeta = queryKeyAndMeta(definition || { key: ['no list'] }, use(NavigationContext));
  const query = useInfiniteQuery(
    {
      ...keyAndMeta,
      queryFn: definition ? sideBySide(definition.load) : skipToken,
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
    queryClient.setQueryData<Loaded<Row>>(keyAndMeta.queryKey, (cached) => {
      if (!cached) return cached;
      const pages = change(cached.pages);
      return { pages, pageParams: cached.pageParams.slice(0, pages.length) };
    });

  const pages = query.data?.pages ?? [];
  const idOf = definition ? definition.idOf : noId;
  // The map sends its markers again whenever this changes.
  const rows = useMemo(() => withoutRepeats(query.data?.pages ?? [], idOf), [query.data, idOf]);
  const error = query.error && !query.isFetching ? toRequestError(query.error) : undefined;

  // The end that the user has reached. It is kept until the next page can be loaded, because
  // `FlatList` reports an end only once, and React Query loads no next page during a refetch.
  const end = hashKey([...keyAndMeta.queryKey, rows.length]);
  const [reachedEnd, setReachedEnd] = useState<string>();
  const loadingMore = query.hasNextPage && reachedEnd === end && !error;

  const loadNextPage = async () => {
    const { data } = await query.fetchNextPage({ cancelRefetch: false });
    const [before, now] = (data?.pages ?? []).slice(-2).map((page) => Number(page.totalAmount));
    // Rows have left the list, so as many have moved up to the pages loaded before.
    if (now < before) await query.refetch();
  };
  const loadWanted = useEffectEvent(loadNextPage);
  const ready = loadingMore && !query.isFetching;
  useEffect(() => {
    if (ready) void loadWanted();
  }, [ready, query.data]);

  return {
    rows,
    idOf,
    total: pages.at(-1)?.totalAmount,
    loading: !error && (!query.data || (rows.length === 0 && query.isFetching)),
    loadingMore,
    hasMore: query.hasNextPage,
    error: query.isFetchNextPageError ? undefined : error,
    nextPageError: query.hasNextPage ? error : undefined,
    more: () => {
      setReachedEnd(end);
      if (error) void (query.isFetchNextPageError ? loadNextPage() : query.refetch());
    },
    nearEnd: () => setReachedEnd(end),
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

/**
 * On a refetch, React Query asks for one page after the other. This requests all loaded pages with
 * the first one. Requests with the same signal belong to the same refetch.
 */
function sideBySide<Row>(load: PagedQueryDefinition<Row>['load']) {
  let refetch: { signal?: AbortSignal; pages: Promise<Page<Row>>[] } = { pages: [] };
  return ({ client, queryKey, pageParam, signal }: QueryFunctionContext<QueryKey, number>) => {
    if (pageParam === 0) {
      const loaded = client.getQueryData<Loaded<Row>>(queryKey)?.pages ?? [];
      refetch = { signal, pages: loaded.map((_, page) => load(page)) };
      // If the list has become shorter, nothing awaits its last pages.
      refetch.pages.forEach((page) => page.catch(() => undefined));
    }
    return (refetch.signal === signal && refetch.pages[pageParam]) || load(pageParam);
  };
}

/**
 * A list ends at an empty page, at its total or, if it has no total, at a partial page. Later pages
 * may lack the total.
 */
function hasMore(pages: Page<unknown>[], size: number): boolean {
  const { result, totalAmount = pages[0].totalAmount } = pages[pages.length - 1];
  if (totalAmount === undefined) return result.length >= size;
  const cached = pages.reduce((sum, page) => sum + page.result.length, 0);
  return result.length > 0 && cached < totalAmount;
}

/** Joins the pages. A row added at the top pushes each page's last row onto the next page. */
function withoutRepeats<Row>(pages: Page<Row>[], idOf: (row: Row) => Id): Row[] {
  const byId = new Map<Id, Row>();
  for (const row of pages.flatMap(({ result }) => result))
    if (!byId.has(idOf(row))) byId.set(idOf(row), row);
  return [...byId.values()];
}
