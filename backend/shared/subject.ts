import { type Hono } from 'hono';

import { type Open } from './programme';
import { type SignedIn } from './sessions';

/** What a subject's folder adds to the service. */
export interface Subject {
  /** Below `/api`, answered only with the token of a session; a path's account is then its own. */
  signedIn?: Hono<SignedIn>[];
  /** Below `/api`, answered to anybody. */
  open?: Hono<Open>[];
  /** Outside `/api`: web pages, files and the `/local` addresses for trying things out. */
  pages?: Hono<Open>[];
}
