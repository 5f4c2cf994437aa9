import { type InfiniteData, skipToken, useInfiniteQuery } from '@tanstack/react-query';

import { type Id, type Page } from '@/contract/read';
import { filedAs, queries } from '@/services/queries';
import { type PagedQuestion } from '@/services/questions';

export interface PagedRows<Row> {
  rows: Row[];
  idOf: (row: Row) => Id;
  /** Nothing has arrived yet. */
  loading: boolean;
  loadingMore: boolean;
  error: Error | null;
  /** A further page follows those that are held. */
  hasMore: boolean;
  /** Asks for the next page, also when it has failed before. Does nothing at the end. */
  more: () => void;
  /** Starts over with the first page. */
  refresh: () => Promise<unknown>;
  /** Puts other rows in the place of those held, such as a message that has been read. */
  change: (update: (row: Row) => Row) => void;
}

/**
 * A list that the service gives page by page. One request runs at a time. While there is no question,
 * as when the filter isn't known yet, the list is loading.
 */
export function usePagedList<Row>(question: PagedQuestion<Row> | false): PagedRows<Row> {
  const { key = [], shows, load, size = 0, idOf = String } = question || {};
  const query = useInfiniteQuery(
    {
      ...filedAs({ key: ['paged', ...key], shows }),
      queryFn: load ? ({ pageParam }) => load(pageParam) : skipToken,
      initialPageParam: 0,
      getNextPageParam: (last: Page<Row>, { length }) =>
        isLast(last, length, size) ? undefined : length,
      // A list that is opened again starts with its first page, not with all that were read before.
      gcTime: 0,
    },
    queries,
  );

  const update = (change: (pages: Page<Row>[]) => Page<Row>[]) =>
    queries.setQueryData<InfiniteData<Page<Row>, number>>(['paged', ...key], (held) => {
      if (!held) return held;
      const pages = change(held.pages);
      return { pages, pageParams: held.pageParams.slice(0, pages.length) };
    });

  return {
    rows: withoutRepeats(query.data?.pages.flatMap(({ result }) => result) ?? [], idOf),
    idOf,
    loading: !question || (query.isFetching && !query.data),
    hasMore: query.hasNextPage,
    loadingMore: query.isFetchingNextPage,
    error: query.isFetching ? null : query.error,
    more: () => {
      if (!question || query.isFetching) return;
      if (!query.data) void query.refetch();
      else if (query.hasNextPage) void query.fetchNextPage();
    },
    refresh: async () => {
      if (!question) return;
      update((pages) => pages.slice(0, 1));
      await query.refetch();
    },
    change: (row) =>
      update((pages) => pages.map((page) => ({ ...page, result: page.result.map(row) }))),
  };
}

/** A row that can't be read shortens its page: where the service tells the total, that decides. */
const isLast = <Row>({ result, totalAmount }: Page<Row>, pages: number, size: number) =>
  totalAmount === undefined
    ? result.length < size
    : result.length === 0 || pages * size >= totalAmount;

/** A new row at the top of the service's list moves the last one of a page on to the next page. */
function withoutRepeats<Row>(rows: Row[], idOf: (row: Row) => Id): Row[] {
  const byId = new Map<Id, Row>();
  for (const row of rows) if (!byId.has(idOf(row))) byId.set(idOf(row), row);
  return [...byId.values()];
}
