import { randomBytes } from 'node:crypto';

import { createMiddleware } from 'hono/factory';

import { type LoginRecord } from '@/contract/session';

import { loginRecord, type User } from './people';
import { type Open, perMarket, type Programme } from './programme';
import { ApiError } from './replies';

export interface Session {
  token: string;
  user: User;
}

/** The context variables (`c.var`) of a request with a session. */
export interface SignedIn {
  Variables: Open['Variables'] & { session: Session };
}

const sessions = perMarket(() => new Map<string, Session>());

export function startSession(programme: Programme, user: User): LoginRecord {
  const token = randomBytes(24).toString('base64url');
  sessions(programme).set(token, { token, user });
  return loginRecord(user, token);
}

export const endSession = (programme: Programme, token: string) =>
  sessions(programme).delete(token);

export function endSessionsOf(programme: Programme, user: User): number {
  const ended = [...sessions(programme).values()].filter((session) => session.user === user);
  ended.forEach(({ token }) => endSession(programme, token));
  return ended.length;
}

/**
 * Requires a valid session token. An account id in the path must be the user's own, their store's,
 * or 1, which the app sends when a record has no account id.
 */
export const requireSession = createMiddleware<SignedIn>(async (c, next) => {
  const session = sessions(c.var.programme).get(c.req.header('Authorization') ?? '');
  if (!session) throw new ApiError(401, 'Your session has ended.', 401);
  const account = /^\/api\/account\/(\d+)(\/|$)/.exec(c.req.path)?.[1];
  const own = [session.user.account.id, session.user.retailer?.accountId, 1];
  if (account && !own.includes(Number(account))) {
    throw new ApiError(403, 'This account belongs to somebody else.');
  }
  c.set('session', session);
  await next();
});
