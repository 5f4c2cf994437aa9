import { setTimeout as sleep } from 'node:timers/promises';

import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';

import { surprise } from './campaigns';
import { lastCode } from './codes';
import { userByPhone } from './people';
import { type Open, perMarket } from './programme';
import { anyRecord, anything, body, number, optional, query, text } from './read';
import { endSessionsOf } from './sessions';
import { changeSettings } from './settings';

/** Something that goes wrong with the next requests whose path contains `path`. */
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
}

const faults = perMarket(() => [] as Fault[]);

export const bringAboutFaults = createMiddleware<Open>(async (c, next) => {
  const fault = faults(c.var.programme).find(
    ({ path, times = 1 }) => times > 0 && c.req.path.includes(path),
  );
  if (!fault) return next();
  fault.times = (fault.times ?? 1) - 1;
  if (fault.delay) await sleep(fault.delay);
  if (fault.text !== undefined) return c.text(fault.text);
  if (fault.reply !== undefined) return c.json(fault.reply);
  await next();
});

interface SettingsChange {
  type: string;
  /** Keys with their new values; null takes a key out. */
  changes: object;
}

/** For people and tests that try the app: nothing but this stand-in has these addresses. */
export const local = new Hono<Open>()
  .get('/local/sms', (c) => {
    const { phone } = query<{ phone: string }>(c, { phone: text });
    const code = lastCode(c.var.programme, phone);
    return code ? c.json({ code }) : c.json({ message: 'No code was sent to this number.' }, 404);
  })
  .post('/local/sessions/end', async (c) => {
    const { phone } = await body<{ phone: string }>(c, { phone: text });
    const user = userByPhone(c.var.programme, phone);
    return c.json({ ended: user ? endSessionsOf(c.var.programme, user) : 0 });
  })
  .post('/local/surprises', async (c) => {
    const { phone } = await body<{ phone: string }>(c, { phone: text });
    const user = userByPhone(c.var.programme, phone);
    if (!user) return c.json({ message: 'Nobody has this number.' }, 404);
    surprise(c.var.programme, user);
    return c.json({ role: user.role });
  })
  .post('/local/settings', async (c) => {
    const { type, changes } = await body<SettingsChange>(c, { type: text, changes: anyRecord });
    return c.json(changeSettings(c.var.programme, type, changes));
  })
  .post('/local/faults', async (c) => {
    const fault = await body<Fault>(c, {
      path: text,
      times: optional(number),
      delay: optional(number),
      reply: anything,
      text: optional(text),
    });
    faults(c.var.programme).push(fault);
    return c.json(fault);
  });
