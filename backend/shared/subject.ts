import { type Hono } from 'hono';

import { type Open } from './programme';
import { type SignedIn } from './sessions';

/** What a subject's folder adds to the service. */
export interface Subject {
  /** Routes under `/api` that require a session (see `requireSession`). */
  signedIn?: Hono<SignedIn>[];
  /** Public routes under `/api`. */
  open?: Hono<Open>[];
  /** Routes outside `/api`: web pages, files and the `/local` routes for testing. */
  pages?: Hono<Open>[];
}
