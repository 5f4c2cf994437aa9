import { type InfiniteData, useInfiniteQuery } from '@tanstack/react-query';

import { queries } from '@/services/queries';

interface Options<Row> {
  /** Names the list and its filter. With another filter it is another list. */
  key: readonly unknown[];
  /** Rows a page. */
  size: number;
  /** Asks for a page, counted from 0. Throws when it fails. */
  load: (page: number, size: number) => Promise<Row[] | null>;
  /** What tells a row from all others. */
  idOf: (row: Row) => string | number;
  /** False while the filter isn't known yet. */
  enabled?: boolean;
}

export interface PagedRows<Row> {
  rows: Row[];
  idOf: (row: Row) => string | number;
  /** Nothing has arrived yet. */
  loading: boolean;
  loadingMore: boolean;
  error: Error | null;
  /** Asks for the next page, also when it has failed before. Does nothing at the end. */
  more: () => void;
  /** Starts over with the first page. */
  refresh: () => Promise<unknown>;
  /** Puts other rows in the place of those held, such as a message that has been read. */
  change: (update: (row: Row) => Row) => void;
}

/** A list that the service gives page by page. One request runs at a time. */
export function usePagedList<Row>({
  key,
  size,
  load,
  idOf,
  enabled,
}: Options<Row>): PagedRows<Row> {
  const queryKey = ['paged', ...key];
  const query = useInfiniteQuery(
    {
      queryKey,
      queryFn: async ({ pageParam }) => (await load(pageParam, size)) ?? [],
      initialPageParam: 0,
      getNextPageParam: (last, pages) => (last.length < size ? undefined : pages.length),
      enabled,
      // A list that is opened again starts with its first page, not with all that were read before.
      gcTime: 0,
    },
    queries,
  );

  const update = (change: (pages: Row[][]) => Row[][]) =>
    queries.setQueryData<InfiniteData<Row[], number>>(queryKey, (held) => {
      if (!held) return held;
      const pages = change(held.pages);
      return { pages, pageParams: held.pageParams.slice(0, pages.length) };
    });

  return {
    rows: withoutRepeats(query.data?.pages.flat() ?? [], idOf),
    idOf,
    loading: query.isFetching && !query.data,
    loadingMore: query.isFetchingNextPage,
    error: query.isFetching ? null : query.error,
    more: () => {
      if (query.isFetching) return;
      if (!query.data) void query.refetch();
      else if (query.hasNextPage) void query.fetchNextPage();
    },
    refresh: () => {
      update((pages) => pages.slice(0, 1));
      return query.refetch();
    },
    change: (row) => update((pages) => pages.map((page) => page.map(row))),
  };
}

/** A new row at the top of the service's list moves the last one of a page on to the next page. */
function withoutRepeats<Row>(rows: Row[], idOf: (row: Row) => string | number): Row[] {
  const byId = new Map<string | number, Row>();
  for (const row of rows) if (!byId.has(idOf(row))) byId.set(idOf(row), row);
  return [...byId.values()];
}
