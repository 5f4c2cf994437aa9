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
import { aMinute } from './timeout';

export interface QueryResult<T> {
  /** The last answer; it stays when a later request fails. */
  data?: T;
  /** Why the last request failed. */
  error?: RequestError;
  /** There is nothing to show yet, neither answer nor failure. */
  loading: boolean;
  /** A request is under way, the first or a later one. */
  fetching: boolean;
  reload: () => Promise<void>;
}

/** What the service answers, for a screen. While there is no question, nothing is asked. */
export function useQuery<T extends QueryData>(
  definition: QueryDefinition<T> | false | undefined,
): QueryResult<T> {
  const screen = use(NavigationContext);
  const { data, error, isFetchedAfterMount, isFetching, refetch } = useLibraryQuery<T>(
    definition ? optionsOf(definition, screen) : { queryKey: [], queryFn: skipToken },
    queryClient,
  );
  // The library forgets a failure during the next try; the words shouldn't come and go with each.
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

/** The same for code that waits for the answer: a fresh one from the cache, else the service's. */
export const fetchQuery = <T extends QueryData>(definition: QueryDefinition<T>): Promise<T> =>
  queryClient.fetchQuery(optionsOf(definition));

/** Asks anew for those of the queries that are on a screen and no longer fresh. */
export const refresh = (...wanted: { id: number }[]): Promise<void> =>
  queryClient.refetchQueries(
    {
      type: 'active',
      predicate: (cached) => wanted.some(({ id }) => id === cached.queryKey[0]) && isOld(cached),
    },
    { cancelRefetch: false },
  );

/** Repeats at once the failed requests that a screen can't do without, instead of at their next poll. */
export const retryMissing = (): Promise<void> =>
  queryClient.refetchQueries(
    {
      type: 'active',
      predicate: ({ meta, state }) =>
        Boolean(meta?.retryUntilLoaded) && state.status === 'error' && state.data === undefined,
    },
    { cancelRefetch: false },
  );

/** Whether something that is on a screen has got no answer, and is being asked for again. */
export const useNoNetwork = (): boolean =>
  useSyncExternalStore(onCacheChange, () =>
    queryClient
      .getQueryCache()
      .getAll()
      .some((cached) => cached.isActive() && unanswered.has(cached)),
  );

const onCacheChange = (tell: () => void) =>
  queryClient.getQueryCache().subscribe(notifyManager.batchCalls(tell));

/** The questions whose last request got no answer. The library forgets that during the next try. */
const unanswered = new WeakSet<object>();

/** The app's one cache. Only the hooks that stand on it need it. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    onSettled: (_, error, cached) =>
      void (isNetworkError(error) ? unanswered.add(cached) : unanswered.delete(cached)),
  }),
  defaultOptions: {
    // A device without a network is told so at once, instead of waiting for one.
    queries: { networkMode: 'always', refetchOnWindowFocus: false, retry: false },
  },
});

type Screen = ContextType<typeof NavigationContext>;

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: { shows?: readonly Topic[]; screen?: Screen; retryUntilLoaded?: boolean };
  }
}

/** Where the cache files a question, by what an action's change finds it, and who shows it. */
export const queryKeyAndMeta = (
  {
    key,
    shows,
    retryUntilLoaded,
  }: Pick<QueryDefinition<QueryData>, 'key' | 'shows' | 'retryUntilLoaded'>,
  screen?: Screen,
) => ({ queryKey: key, meta: { shows, screen, retryUntilLoaded } });

onUserChange(() => queryClient.clear());

/** Answers that were stored before this time aren't given again. */
let trustedSince = 0;

onCacheReset(() => {
  trustedSince = Date.now();
  void queryClient.resetQueries();
});

onChange((topics) => {
  const predicate = ({ meta }: Query) => topics.some((topic) => meta?.shows?.includes(topic));
  void queryClient.invalidateQueries({ predicate, refetchType: 'none' });
  queryClient.getQueryCache().findAll({ predicate, type: 'active' }).forEach(loadWhenSeen);
});

/** A screen that lies below loads what has changed once, when the user comes back to it. */
function loadWhenSeen(cached: Query) {
  const load = (cancelRefetch: boolean) =>
    void queryClient.refetchQueries({ predicate: (other) => other === cached }, { cancelRefetch });
  const screens = cached.observers.map(({ options }) => options.meta?.screen);
  const focused = screens.some((screen) => !screen || screen.isFocused());
  // An answer that is on its way may be from before the change.
  if (focused || cached.state.fetchStatus === 'fetching') return load(true);
  for (const screen of screens) {
    const end = screen?.addListener('focus', () => {
      end?.();
      if (cached.state.isInvalidated) load(false);
    });
  }
}

/** For a paged list: its first page is asked for until the network is back. */
export const retryWhileOffline = ({ state }: { state: { data?: unknown; error: unknown } }) =>
  state.data === undefined && isNetworkError(state.error) ? pause : false;

/** Asks the clock, since the library's own `isStale` waits for a timer, which stops while a phone sleeps. */
const isOld = (cached: Query) =>
  cached.observers.some(({ options: { staleTime } }) =>
    cached.isStaleByTime(typeof staleTime === 'function' ? staleTime(cached) : staleTime),
  );

/** Milliseconds between two tries. */
const pause = 5_000;

interface Cached<T> {
  state: { data?: T; dataUpdatedAt: number; error: unknown };
}

function optionsOf<T extends QueryData>(definition: QueryDefinition<T>, screen?: Screen) {
  const { storageKey, retryUntilLoaded, gcTime, staleTime } = definition;
  return {
    ...queryKeyAndMeta(definition, screen),
    queryFn: storageKey ? () => storedOrLoaded(definition, storageKey) : definition.load,
    // The age of a stored answer is for the store to tell.
    staleTime: ({ state: { data, dataUpdatedAt } }: Cached<T>) =>
      data === undefined || storageKey ? 0 : lifetime(definition, data, dataUpdatedAt),
    gcTime: gcTime ?? (staleTime === undefined ? 5 * aMinute : Infinity),
    // What is on a screen comes by itself when the network is back.
    refetchInterval: ({ state: { data, error } }: Cached<T>) =>
      (retryUntilLoaded && data === undefined) || isNetworkError(error) ? pause : (false as const),
  };
}

/** For how long an answer is fresh. An empty list never is, nor one dated after now: the clock was set back. */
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
  const kept = await stored.read();
  if (kept?.user === user && kept.timestamp >= trustedSince) {
    const age = Math.abs(Date.now() - kept.timestamp);
    if (age < lifetime(definition, kept.data, kept.timestamp)) return kept.data;
  }
  const data = await definition.load();
  if (user === currentUserKey()) void stored.write({ data, timestamp: Date.now(), user });
  return data;
}
