import { type HttpBindings } from '@hono/node-server';
import { type Context } from 'hono';
import { createMiddleware } from 'hono/factory';

import { type Open, perMarket } from './programme';

/** Something that goes wrong with the next requests whose address contains `path`. */
export interface Fault {
  path: string;
  /** How many requests; 1 when left out. */
  times?: number;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Answered as JSON in place of the real reply. */
  reply?: unknown;
  /** Answered as it stands, for a reply that is no JSON. */
  text?: string;
  /** The connection breaks: before the request is carried out, or after it, under the reply. */
  lose?: 'request' | 'reply';
}

export const faults = perMarket(() => [] as Fault[]);

export const injectFaults = createMiddleware<Open>(async (c, next) => {
  const fault = faults(c.var.programme).find(
    ({ path, times = 1 }) => times > 0 && c.req.url.includes(path),
  );
  if (!fault) return next();
  fault.times = (fault.times ?? 1) - 1;
  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault.text !== undefined) return c.text(fault.text);
  if (fault.reply !== undefined) return c.json(fault.reply);
  if (fault.lose !== 'request') await next();
  if (fault.lose) c.res = truncatedResponse(c);
});

/**
 * A reply that begins and never ends. A connection that is closed before the first byte wouldn't
 * do: browsers then send the request again by themselves.
 */
function truncatedResponse(c: Context): Response {
  const port: Partial<HttpBindings> | undefined = c.env;
  const socket = port?.incoming?.socket;
  const body = new ReadableStream<Uint8Array>({
    start(reply) {
      if (!socket) return reply.error(new TypeError('Network request failed'));
      reply.enqueue(new TextEncoder().encode('{'));
      setTimeout(() => socket.destroy(), 50);
    },
  });
  return new Response(body, { headers: { 'Content-Type': 'application/json' } });
}
