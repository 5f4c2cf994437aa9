/*
 * Lets a tester read and alter the state of one market while the server runs: SMS codes, sessions,
 * surprises, settings and faults. Each route checks its input, then works on the same per-market
 * state that the ordinary routes use, so a change shows in later requests. Replies are plain JSON
 * without the usual envelope.
 */
import { Hono } from 'hono';

import { surprise } from '../home/surprises';
import { anyRecord, anything, body, number, oneOf, optional, query, text } from '../read';
import { lastCode } from './codes';
import { type Fault, faults } from './faults';
import { userByPhone } from './people';
import { type Open } from './programme';
import { endSessionsOf } from './sessions';
import { changeSettings } from './settings';

interface SettingsChange {
  type: string;
  /** The keys to change, with their new values. Null removes a key. */
  changes: object;
}

/** Routes for manual and automated testing. The real service doesn't have them. */
export const local = new Hono<Open>()
  .get('/local/sms', (c) => {
    const { phone } = query(c, { phone: text });
    // An expired code is still returned, since `lastCode` ignores `endsAt`; a spent one is gone
    // and gives the 404.
    const code = lastCode(c.var.programme, phone);
    return code ? c.json({ code }) : c.json({ message: 'No code was sent to this number.' }, 404);
  })
  .post('/local/sessions/end', async (c) => {
    const { phone } = await body(c, { phone: text });
    const user = userByPhone(c.var.programme, phone);
    return c.json({ ended: user ? endSessionsOf(c.var.programme, user) : 0 });
  })
  .post('/local/surprises', async (c) => {
    const { phone } = await body(c, { phone: text });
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
      lose: optional(oneOf('request', 'reply')),
    });
    // `injectFaults` picks the first match with `times` left and counts down on this same object.
    // Faults for one path therefore run in the order they were posted.
    faults(c.var.programme).push(fault);
    return c.json(fault);
  });
