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

import { onChange, onDistrust, type Topic } from './changes';
import { type Answer, type Question } from './questions';
import { toRequestError, isNetworkError, type RequestError } from './requestError';
import { onUserChange, whoIsSignedIn } from './session';
import { storedRecord } from './storage';
import { aMinute } from './timeout';

export interface Asked<T> {
  /** The last answer; it stays when a later request fails. */
  data?: T;
  /** Why the last request failed. */
  error?: RequestError;
  /** There is nothing to show yet, neither answer nor failure. */
  loading: boolean;
  /** A request is under way, the first or a later one. */
  asking: boolean;
  reload: () => Promise<void>;
}

/** What the service answers, for a screen. While there is no question, nothing is asked. */
export function useQuery<T extends Answer>(question: Question<T> | false | undefined): Asked<T> {
  const screen = use(NavigationContext);
  const { data, error, isFetchedAfterMount, isFetching, refetch } = useLibraryQuery<T>(
    question ? optionsOf(question, screen) : { queryKey: [], queryFn: skipToken },
    queries,
  );
  // The library forgets a failure during the next try; the words shouldn't come and go with each.
  const [lastError, setLastError] = useState(error);
  if (error && error !== lastError) setLastError(error);
  const failed = error ?? (isFetchedAfterMount && data === undefined ? lastError : null);
  return {
    data,
    error: failed ? toRequestError(failed) : undefined,
    loading: isFetching && data === undefined && !failed,
    asking: isFetching,
    reload: async () => {
      setLastError(null);
      if (question) await refetch();
    },
  };
}

/** The same for code that waits for the answer: a fresh one from the cache, else the service's. */
export const ask = <T extends Answer>(question: Question<T>): Promise<T> =>
  queries.fetchQuery(optionsOf(question));

/** Asks anew for those of the queries that are on a screen and no longer fresh. */
export const refresh = (...wanted: { id: number }[]): Promise<void> =>
  queries.refetchQueries(
    {
      type: 'active',
      predicate: (held) => wanted.some(({ id }) => id === held.queryKey[0]) && isOld(held),
    },
    { cancelRefetch: false },
  );

/** Repeats at once the failed requests that a screen can't do without, instead of at their next poll. */
export const retryMissing = (): Promise<void> =>
  queries.refetchQueries(
    {
      type: 'active',
      predicate: ({ meta, state }) =>
        Boolean(meta?.untilThere) && state.status === 'error' && state.data === undefined,
    },
    { cancelRefetch: false },
  );

/** Whether something that is on a screen has got no answer, and is being asked for again. */
export const useNoNetwork = (): boolean =>
  useSyncExternalStore(onCacheChange, () =>
    queries
      .getQueryCache()
      .getAll()
      .some((held) => held.isActive() && unanswered.has(held)),
  );

const onCacheChange = (tell: () => void) =>
  queries.getQueryCache().subscribe(notifyManager.batchCalls(tell));

/** The questions whose last request got no answer. The library forgets that during the next try. */
const unanswered = new WeakSet<object>();

/** The app's one cache. Only the hooks that stand on it need it. */
export const queries = new QueryClient({
  queryCache: new QueryCache({
    onSettled: (_, error, held) =>
      void (isNetworkError(error) ? unanswered.add(held) : unanswered.delete(held)),
  }),
  defaultOptions: {
    // A device without a network is told so at once, instead of waiting for one.
    queries: { networkMode: 'always', refetchOnWindowFocus: false, retry: false },
  },
});

type Screen = ContextType<typeof NavigationContext>;

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: { shows?: readonly Topic[]; screen?: Screen; untilThere?: boolean };
  }
}

/** Where the cache files a question, by what an action's change finds it, and who shows it. */
export const filedAs = (
  { key, shows, untilThere }: Pick<Question<Answer>, 'key' | 'shows' | 'untilThere'>,
  screen?: Screen,
) => ({ queryKey: key, meta: { shows, screen, untilThere } });

onUserChange(() => queries.clear());

/** Answers that were stored before this time aren't given again. */
let trustedSince = 0;

onDistrust(() => {
  trustedSince = Date.now();
  void queries.resetQueries();
});

onChange((topics) => {
  const predicate = ({ meta }: Query) => topics.some((topic) => meta?.shows?.includes(topic));
  void queries.invalidateQueries({ predicate, refetchType: 'none' });
  queries.getQueryCache().findAll({ predicate, type: 'active' }).forEach(loadWhenSeen);
});

/** A screen that lies below loads what has changed once, when the user comes back to it. */
function loadWhenSeen(held: Query) {
  const load = (cancelRefetch: boolean) =>
    void queries.refetchQueries({ predicate: (other) => other === held }, { cancelRefetch });
  const screens = held.observers.map(({ options }) => options.meta?.screen);
  const inFront = screens.some((screen) => !screen || screen.isFocused());
  // An answer that is on its way may be from before the change.
  if (inFront || held.state.fetchStatus === 'fetching') return load(true);
  for (const screen of screens) {
    const end = screen?.addListener('focus', () => {
      end?.();
      if (held.state.isInvalidated) load(false);
    });
  }
}

/** For a paged list: its first page is asked for until the network is back. */
export const whileUnanswered = ({ state }: { state: { data?: unknown; error: unknown } }) =>
  state.data === undefined && isNetworkError(state.error) ? pause : false;

/** Asks the clock, since the library's own `isStale` waits for a timer, which stops while a phone sleeps. */
const isOld = (held: Query) =>
  held.observers.some(({ options: { staleTime } }) =>
    held.isStaleByTime(typeof staleTime === 'function' ? staleTime(held) : staleTime),
  );

/** Milliseconds between two tries. */
const pause = 5_000;

interface Held<T> {
  state: { data?: T; dataUpdatedAt: number; error: unknown };
}

function optionsOf<T extends Answer>(question: Question<T>, screen?: Screen) {
  const { storageKey, untilThere, remembered, fresh } = question;
  const forGood = remembered === 'always' || (fresh !== undefined && remembered !== 'never');
  return {
    ...filedAs(question, screen),
    queryFn: storageKey ? () => storedOrLoaded(question, storageKey) : question.load,
    // The age of a stored answer is for the store to tell.
    staleTime: ({ state: { data, dataUpdatedAt } }: Held<T>) =>
      data === undefined || storageKey ? 0 : lifetime(question, data, dataUpdatedAt),
    gcTime: forGood ? Infinity : remembered === 'never' ? 0 : 5 * aMinute,
    // What is on a screen comes by itself when the network is back.
    refetchInterval: ({ state: { data, error } }: Held<T>) =>
      (untilThere && data === undefined) || isNetworkError(error) ? pause : (false as const),
  };
}

/** For how long an answer is fresh. An empty list never is, nor one dated after now: the clock was set back. */
function lifetime<T extends Answer>({ fresh = 0 }: Question<T>, answer: T, since: number): number {
  if (since > Date.now() || (Array.isArray(answer) && answer.length === 0)) return 0;
  return typeof fresh === 'function' ? fresh(answer) : fresh;
}

async function storedOrLoaded<T extends Answer>(question: Question<T>, key: string): Promise<T> {
  const stored = storedRecord<{ data: T; timestamp: number; user: string }>(key);
  const user = whoIsSignedIn();
  const kept = await stored.read();
  if (kept?.user === user && kept.timestamp >= trustedSince) {
    const age = Math.abs(Date.now() - kept.timestamp);
    if (age < lifetime(question, kept.data, kept.timestamp)) return kept.data;
  }
  const data = await question.load();
  if (user === whoIsSignedIn()) void stored.write({ data, timestamp: Date.now(), user });
  return data;
}
