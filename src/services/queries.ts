import { NavigationContext } from '@react-navigation/native';
import {
  notifyManager,
  type Query,
  QueryCache,
  QueryClient,
  skipToken,
  useQuery as useLibraryQuery,
} from '@tanstack/react-query';
import { type ContextType, use, useState, useSyncExternalStore } from 'react';

import { onCacheReset, onChange, type Topic } from './changes';
import { type QueryData, type QueryDefinition } from './defineQuery';
import { isNetworkError, type RequestError, toRequestError } from './requestError';
import { currentUserKey, onUserChange } from './session';
import { storedRecord } from './storage';
import { aMinute, orAfter } from './timeout';

export interface QueryResult<T> {
  /** The latest data. It is kept when a later request fails. */
  data?: T;
  /** Why the last request failed. */
  error?: RequestError;
  /** True while there is neither data nor an error yet. */
  loading: boolean;
  /** True during any request, including a refetch. */
  fetching: boolean;
  reload: () => Promise<void>;
}

/** Fetches a query's data for a screen. Pass false or undefined to skip the request. */
export function useQuery<T extends QueryData>(
  definition: QueryDefinition<T> | false | undefined,
): QueryResult<T> {
  const screen = use(NavigationContext);
  const { data, error, isFetchedAfterMount, isFetching, refetch } = useLibraryQuery<T>(
    definition ? optionsOf(definition, screen) : { queryKey: [], queryFn: skipToken },
    queryClient,
  );
  // React Query clears `error` during a retry. Keep it, so the message doesn't flicker.
  const [lastError, setLastError] = useState(error);
  if (error && error !== lastError) setLastError(error);
  const failed = error ?? (isFetchedAfterMount && data === undefined ? lastError : null);
  return {
    data,
    error: failed ? toRequestError(failed) : undefined,
    loading: isFetching && data === undefined && !failed,
    fetching: isFetching,
    reload: async () => {
      setLastError(null);
      if (definition) await refetch();
    },
  };
}

/** Like `useQuery`, but as a promise. Uses the cached data if it is still fresh. */
export const fetchQuery = <T extends QueryData>(definition: QueryDefinition<T>): Promise<T> =>
  queryClient.fetchQuery(optionsOf(definition));

/** Refetches those of the given queries that are in use and stale. */
export const refresh = (...wanted: { id: number }[]): Promise<void> =>
  queryClient.refetchQueries(
    {
      type: 'active',
      predicate: (cached) => wanted.some(({ id }) => id === cached.queryKey[0]) && isStale(cached),
    },
    { cancelRefetch: false },
  );

/** Retries the failed `retryUntilLoaded` queries now, without waiting for their next poll. */
export const retryMissing = (): Promise<void> =>
  queryClient.refetchQueries(
    {
      type: 'active',
      predicate: ({ meta, state }) =>
        Boolean(meta?.retryUntilLoaded) && state.status === 'error' && state.data === undefined,
    },
    { cancelRefetch: false },
  );

/** Whether a query that is in use failed with a network error and is being retried. */
export const useNoNetwork = (): boolean =>
  useSyncExternalStore(onCacheChange, () =>
    queryClient
      .getQueryCache()
      .getAll()
      .some((cached) => cached.isActive() && offlineQueries.has(cached)),
  );

const onCacheChange = (listener: () => void) =>
  queryClient.getQueryCache().subscribe(notifyManager.batchCalls(listener));

/** The queries whose last request had a network error. React Query clears that during a retry. */
const offlineQueries = new WeakSet<object>();

// By default a page gets new data one task later, when the loading overlay has already gone.
notifyManager.setScheduler(queueMicrotask);

/** The app's query cache. Screens use it through the hooks, not directly. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    onSettled: (_, error, cached) =>
      void (isNetworkError(error) ? offlineQueries.add(cached) : offlineQueries.delete(cached)),
  }),
  defaultOptions: {
    // Fail at once when offline, instead of pausing until the network is back.
    queries: { networkMode: 'always', refetchOnWindowFocus: false, retry: false },
  },
});

type Screen = ContextType<typeof NavigationContext>;

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: { shows?: readonly Topic[]; screen?: Screen; retryUntilLoaded?: boolean };
  }
}

/** A query's cache key, and the `meta` that decides when it is refetched. */
export const queryKeyAndMeta = (
  {
    key,
    shows,
    retryUntilLoaded,
  }: Pick<QueryDefinition<QueryData>, 'key' | 'shows' | 'retryUntilLoaded'>,
  screen?: Screen,
) => ({ queryKey: key, meta: { shows, screen, retryUntilLoaded } });

onUserChange(() => queryClient.clear());

/** Data that was stored before this time is ignored. */
let trustedSince = 0;

onCacheReset(() => {
  trustedSince = Date.now();
  void queryClient.resetQueries();
});

onChange((topics) => {
  const predicate = ({ meta }: Query) => topics.some((topic) => meta?.shows?.includes(topic));
  void queryClient.invalidateQueries({ predicate, refetchType: 'none' });
  const shown = queryClient.getQueryCache().findAll({ predicate, type: 'active' });
  return orAfter(Promise.all(shown.map(refetchWhenFocused)), 5000, () => undefined);
});

/**
 * Refetches a query now if one of its screens is focused, and waits for it, else when the user
 * returns to one.
 */
async function refetchWhenFocused(cached: Query): Promise<void> {
  const load = (cancelRefetch: boolean) =>
    queryClient.refetchQueries({ predicate: (other) => other === cached }, { cancelRefetch });
  const screens = cached.observers.map(({ options }) => options.meta?.screen);
  const focused = screens.some((screen) => !screen || screen.isFocused());
  // A request in flight may return data from before the change, so it is restarted.
  if (focused) return load(true);
  if (cached.state.fetchStatus === 'fetching') return void load(true);
  for (const screen of screens) {
    const end = screen?.addListener('focus', () => {
      end?.();
      if (cached.state.isInvalidated) void load(false);
    });
  }
}

/** A paged list's `refetchInterval`: retries the first page until the network is back. */
export const retryWhileOffline = ({ state }: { state: { data?: unknown; error: unknown } }) =>
  state.data === undefined && isNetworkError(state.error) ? retryDelayMs : false;

/** Checks by the clock. React Query's `isStale` uses a timer, which stops while a phone sleeps. */
const isStale = (cached: Query) =>
  cached.observers.some(({ options: { staleTime } }) =>
    cached.isStaleByTime(typeof staleTime === 'function' ? staleTime(cached) : staleTime),
  );

const retryDelayMs = 5_000;

interface Cached<T> {
  state: { data?: T; dataUpdatedAt: number; error: unknown };
}

function optionsOf<T extends QueryData>(definition: QueryDefinition<T>, screen?: Screen) {
  const { storageKey, retryUntilLoaded, gcTime, staleTime } = definition;
  return {
    ...queryKeyAndMeta(definition, screen),
    queryFn: storageKey ? () => storedOrLoaded(definition, storageKey) : definition.load,
    // For a stored query, `storedOrLoaded` decides whether the data is stale.
    staleTime: ({ state: { data, dataUpdatedAt } }: Cached<T>) =>
      data === undefined || storageKey ? 0 : lifetime(definition, data, dataUpdatedAt),
    gcTime: gcTime ?? (staleTime === undefined ? 5 * aMinute : Infinity),
    // Poll after an error, so the screen recovers by itself when the network is back.
    refetchInterval: ({ state: { data, error } }: Cached<T>) =>
      (retryUntilLoaded && data === undefined) || isNetworkError(error)
        ? retryDelayMs
        : (false as const),
  };
}

/**
 * How long data stays fresh. An empty list is always stale, and so is data with a future timestamp,
 * which means that the clock was set back.
 */
function lifetime<T extends QueryData>(
  { staleTime = 0 }: QueryDefinition<T>,
  data: T,
  since: number,
): number {
  if (since > Date.now() || (Array.isArray(data) && data.length === 0)) return 0;
  return typeof staleTime === 'function' ? staleTime(data) : staleTime;
}

async function storedOrLoaded<T extends QueryData>(
  definition: QueryDefinition<T>,
  key: string,
): Promise<T> {
  const stored = storedRecord<{ data: T; timestamp: number; user: string }>(key);
  const user = currentUserKey();
  const entry = await stored.read();
  if (entry?.user === user && entry.timestamp >= trustedSince) {
    const age = Math.abs(Date.now() - entry.timestamp);
    if (age < lifetime(definition, entry.data, entry.timestamp)) return entry.data;
  }
  const data = await definition.load();
  if (user === currentUserKey()) void stored.write({ data, timestamp: Date.now(), user });
  return data;
}
