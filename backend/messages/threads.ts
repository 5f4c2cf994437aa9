import { type Context } from 'hono';

import { type Feedback } from '@/contract/messages';

import { newId, perMarket } from '../shared/programme';
import { type SignedIn } from '../shared/sessions';

export interface Entry extends Feedback {
  createdAt: string;
  /** Null in what the user has written. */
  userId: number | null;
}

/** Oldest first, and for the one who began it alone. */
export const threads = perMarket(() => new Map<number, { accountId: number; entries: Entry[] }>());

/** Gives the id by which a message refers to it. */
export function beginThread(
  c: Context<SignedIn>,
  entries: Entry[],
  id = newId(c.var.programme),
): number {
  threads(c.var.programme).set(id, { accountId: c.var.session.user.account.id, entries });
  return id;
}
