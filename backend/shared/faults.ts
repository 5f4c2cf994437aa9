import { type HttpBindings } from '@hono/node-server';
import { type Context } from 'hono';
import { createMiddleware } from 'hono/factory';

import { type Open, perMarket } from './programme';

/** A failure to inject into the next requests whose URL contains `path`. */
export interface Fault {
  path: string;
  /** The number of requests affected. Defaults to 1. */
  times?: number;
  /** Milliseconds to wait before responding. */
  delay?: number;
  /** Sent as JSON instead of the real response. */
  reply?: unknown;
  /** Sent as plain text instead of the real response. */
  text?: string;
  /** Drops the connection, either before the request is handled or while the response is sent. */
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
 * Returns a response that breaks off after its first byte. If the connection closed before that,
 * browsers would retry the request automatically.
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
