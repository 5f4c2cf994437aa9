import { QueryClient } from '@tanstack/react-query';

import { type Envelope } from '@/contract/envelope';

import { onUserChange } from './session';

/**
 * Replies that screens show. It is handed to each hook, `useQuery(…, queries)`, so that only screens
 * that show such replies bring the library along.
 */
export const queries = new QueryClient({
  defaultOptions: {
    // A device without a network is told so at once, instead of waiting for one.
    queries: { networkMode: 'always', refetchOnWindowFocus: false, retry: 1 },
  },
});

onUserChange(() => queries.clear());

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
