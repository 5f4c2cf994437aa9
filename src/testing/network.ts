import { setTimeout as realPause } from 'node:timers/promises';

import { act } from '@testing-library/react-native';

/** A request that the app has sent. */
export interface Sent<Body = Record<string, unknown>> {
  method: string;
  /** Relative to `/api/`, without the query string. */
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** The parsed JSON body. */
  body: Body;
}

type Handler = (address: string, request?: RequestInit) => Response | Promise<Response>;

const noNetwork = () => new TypeError('Network request failed');

/** The number of requests in progress, and the total so far. */
const traffic = { busy: 0, all: 0 };

/** Replaces `fetch`, so that the app's requests go to an in-process service. */
export function connect(handler: Handler) {
  const log: { address: string; sent: Sent<never> }[] = [];
  const holds = new Set<{ part: string; released: Promise<void> }>();
  const waiting = new Set<(error: Error) => void>();
  let connected = true;

  async function forward(address: string, request?: RequestInit) {
    const held = [...holds].filter(({ part }) => address.includes(part));
    traffic.all += 1;
    traffic.busy += 1;
    const response = await Promise.resolve(handler(address, request)).finally(() => {
      if (connected) traffic.busy -= 1;
    });
    await Promise.all(held.map(({ released }) => released));
    return response;
  }

  globalThis.fetch = (input, request) =>
    new Promise((resolve, reject) => {
      if (!connected) throw noNetwork();
      const address = String(input);
      log.push({ address, sent: toSent(address, request) });
      waiting.add(reject);
      forward(address, request).then(resolve, reject);
    });

  return {
    /** Returns the requests so far whose URL contains `part`, oldest first. */
    sent: <Body = Record<string, unknown>>(part = ''): Sent<Body>[] =>
      log.filter(({ address }) => address.includes(part)).map(({ sent }) => sent),

    /** Delays the responses to URLs that contain `part` until the returned function is called. */
    hold(part: string): () => Promise<void> {
      let release: () => void;
      const hold = { part, released: new Promise<void>((resolve) => (release = resolve)) };
      holds.add(hold);
      return () => {
        holds.delete(hold);
        release();
        return settle();
      };
    },

    /** Rejects all pending requests, so that they can't affect the next test. */
    disconnect() {
      connected = false;
      traffic.busy = 0;
      waiting.forEach((fail) => fail(noNetwork()));
    },
  };
}

function toSent(address: string, { method = 'GET', headers, body }: RequestInit = {}) {
  const { pathname, searchParams } = new URL(address);
  return {
    method,
    path: pathname.replace(/^\/api\//, ''),
    query: Object.fromEntries(searchParams),
    headers: Object.fromEntries(new Headers(headers)),
    body: (typeof body === 'string' ? JSON.parse(body) : undefined) as never,
  };
}

/**
 * Waits until all requests have a response, except held ones, and the app makes no new ones. Fake
 * timers aren't advanced, so a delayed response stays pending.
 */
export async function settle(): Promise<void> {
  const fakeTimers = 'clock' in setTimeout;
  for (let quiet = 0, round = 0; quiet < 2 && !(fakeTimers && round > 100); round += 1) {
    const before = traffic.all;
    const wasBusy = traffic.busy > 0;
    await act(async () => {
      await realPause(1);
      if (fakeTimers) await jest.advanceTimersByTimeAsync(0);
    });
    quiet = wasBusy || traffic.all !== before ? 0 : quiet + 1;
  }
}
