import { QueryClient, skipToken, useQuery as useLibraryQuery } from '@tanstack/react-query';

import { type Envelope } from '@/contract/envelope';

import { onChange, type Topic } from './changes';
import { type Answer, type Question } from './questions';
import { asRefusal, Refusal } from './refusal';
import { onUserChange, whoIsSignedIn } from './session';
import { storedRecord } from './storage';
import { aMinute } from './timeout';

export interface Asked<T> {
  /** The last answer; it stays when a later request fails. */
  data?: T;
  /** Why the last request failed. */
  failure?: Refusal;
  /** There is nothing to show yet, neither answer nor failure. */
  loading: boolean;
  /** A request is under way, the first or a later one. */
  asking: boolean;
  reload: () => Promise<void>;
}

/** What the service answers, for a screen. While there is no question, nothing is asked. */
export function useQuery<T extends Answer>(question: Question<T> | false | undefined): Asked<T> {
  const { data, error, errorUpdateCount, isFetching, refetch } = useLibraryQuery<T>(
    question ? optionsOf(question) : { queryKey: [], queryFn: skipToken },
    queries,
  );
  // The library forgets a failure during the next try; the words shouldn't come and go with each.
  const stillTrying = question && question.untilThere && data === undefined && errorUpdateCount > 0;
  const failure = error ? asRefusal(error) : stillTrying ? noAnswer() : undefined;
  return {
    data,
    failure,
    loading: isFetching && data === undefined && !failure,
    asking: isFetching,
    reload: async () => void (question && (await refetch())),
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
      stale: true,
      predicate: ({ queryKey }) => wanted.some(({ id }) => id === queryKey[0]),
    },
    { cancelRefetch: false },
  );

/** The app's one cache. Only the hooks that stand on it need it. */
export const queries = new QueryClient({
  defaultOptions: {
    // A device without a network is told so at once, instead of waiting for one.
    queries: { networkMode: 'always', refetchOnWindowFocus: false, retry: false },
  },
});

/** Where the cache files a question, and by what an action's change finds it. */
export const filedAs = ({ key, shows }: { key: readonly unknown[]; shows?: readonly Topic[] }) => ({
  queryKey: key,
  meta: { shows },
});

onUserChange(() => queries.clear());

onChange((topics) => {
  void queries.invalidateQueries({
    predicate: ({ meta }) =>
      topics.some((topic) => Array.isArray(meta?.shows) && meta.shows.includes(topic)),
  });
});

const noAnswer = () => new Refusal('unanswered');

interface Held<T> {
  state: { data?: T; dataUpdatedAt: number };
}

function optionsOf<T extends Answer>(question: Question<T>) {
  const { storageKey, untilThere, remembered, fresh } = question;
  const forGood = remembered === 'always' || (fresh !== undefined && remembered !== 'never');
  return {
    ...filedAs(question),
    queryFn: storageKey ? () => storedOrLoaded(question, storageKey) : question.load,
    // The age of a stored answer is for the store to tell.
    staleTime: ({ state: { data, dataUpdatedAt } }: Held<T>) =>
      data === undefined || storageKey ? 0 : lifetime(question, data, dataUpdatedAt),
    gcTime: forGood ? Infinity : remembered === 'never' ? 0 : 5 * aMinute,
    refetchInterval: ({ state }: Held<T>) =>
      untilThere && state.data === undefined ? 5_000 : (false as const),
  };
}

/** An empty list is an answer, but none to keep; nor is one from a time that the clock has taken back. */
function lifetime<T extends Answer>({ fresh = 0 }: Question<T>, answer: T, since: number): number {
  if (since > Date.now() || (Array.isArray(answer) && answer.length === 0)) return 0;
  return typeof fresh === 'function' ? fresh(answer) : fresh;
}

async function storedOrLoaded<T extends Answer>(question: Question<T>, key: string): Promise<T> {
  const stored = storedRecord<{ data: T; timestamp: number; user: string }>(key);
  const user = whoIsSignedIn();
  const kept = await stored.read();
  if (kept?.user === user) {
    const age = Math.abs(Date.now() - kept.timestamp);
    if (age < lifetime(question, kept.data, kept.timestamp)) return kept.data;
  }
  const data = await question.load();
  if (user === whoIsSignedIn()) void stored.write({ data, timestamp: Date.now(), user });
  return data;
}

/** For lists that a step can't do without: asked for until they are there, then good for an hour. */
export const untilThere = {
  staleTime: 3_600_000,
  refetchInterval: ({ state }: { state: { data?: unknown } }) => (state.data ? false : 5_000),
};

/** The payload of a reply, for queries: a refusal is thrown, with the service's words. */
export function dataOf<T>({ success, data, message }: Envelope<T>): T {
  if (!success) throw new Error(message);
  return data;
}
