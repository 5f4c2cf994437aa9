import { setTimeout as realPause } from 'node:timers/promises';

import { act } from '@testing-library/react-native';

/** A request of the app, as the service got it. */
export interface Sent<Body = Record<string, unknown>> {
  method: string;
  /** Below `/api/`, without the query. */
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** What was sent as JSON. */
  body: Body;
}

type Answerer = (address: string, request?: RequestInit) => Response | Promise<Response>;

const noNetwork = () => new TypeError('Network request failed');

/** How many requests the service is working on, and how many there have been. */
const traffic = { busy: 0, all: 0 };

/** Leads the app's requests to a service inside the test. */
export function connect(answer: Answerer) {
  const log: { address: string; sent: Sent<never> }[] = [];
  const holds = new Set<{ part: string; released: Promise<void> }>();
  const waiting = new Set<(error: Error) => void>();
  let connected = true;

  async function carry(address: string, request?: RequestInit) {
    const held = [...holds].filter(({ part }) => address.includes(part));
    traffic.all += 1;
    traffic.busy += 1;
    const reply = await Promise.resolve(answer(address, request)).finally(() => {
      if (connected) traffic.busy -= 1;
    });
    await Promise.all(held.map(({ released }) => released));
    return reply;
  }

  globalThis.fetch = (input, request) =>
    new Promise((resolve, reject) => {
      if (!connected) throw noNetwork();
      const address = String(input);
      log.push({ address, sent: described(address, request) });
      waiting.add(reject);
      carry(address, request).then(resolve, reject);
    });

  return {
    /** The requests so far whose address contains `part`, oldest first. */
    sent: <Body = Record<string, unknown>>(part = ''): Sent<Body>[] =>
      log.filter(({ address }) => address.includes(part)).map(({ sent }) => sent),

    /** Keeps back the replies to such requests, until the function that it returns is called. */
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

    /** What still waits for a reply fails, so that nothing of one test reaches into the next. */
    disconnect() {
      connected = false;
      traffic.busy = 0;
      waiting.forEach((fail) => fail(noNetwork()));
    },
  };
}

function described(address: string, { method = 'GET', headers, body }: RequestInit = {}) {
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
 * Waits until the service has answered all that isn't held, and the app has asked nothing more. A
 * clock that the test has stopped stays where it is, and a delayed reply then stays away.
 */
export async function settle(): Promise<void> {
  const stopped = 'clock' in setTimeout;
  for (let quiet = 0, round = 0; quiet < 2 && !(stopped && round > 100); round += 1) {
    const before = traffic.all;
    const wasBusy = traffic.busy > 0;
    await act(async () => {
      await realPause(1);
      if (stopped) await jest.advanceTimersByTimeAsync(0);
    });
    quiet = wasBusy || traffic.all !== before ? 0 : quiet + 1;
  }
}
