import { type Context } from 'hono';

import { type Feedback } from '@/contract/messages';

import { newId, perMarket } from '../shared/programme';
import { type SignedIn } from '../shared/sessions';

export interface Entry extends Feedback {
  createdAt: string;
  /** The id of the staff member who wrote the entry, or null if the user did. */
  userId: number | null;
}

/** Feedback conversations by id, with entries oldest first. Only their creator may read them. */
export const threads = perMarket(() => new Map<number, { accountId: number; entries: Entry[] }>());

/** Starts a conversation and returns its id, which messages use as `referenceId`. */
export function beginThread(
  c: Context<SignedIn>,
  entries: Entry[],
  id = newId(c.var.programme),
): number {
  threads(c.var.programme).set(id, { accountId: c.var.session.user.account.id, entries });
  return id;
}
