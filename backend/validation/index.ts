/*
 * Gathers the routes for looking up, checking, drafting and validating cases, all for signed-in
 * users.
 */
import { type Subject } from '../shared/subject';
import { detailRoutes } from './details';
import { dotRoutes } from './dot';
import { draftRoutes } from './drafts';
import { validateRoutes } from './validate';

export const validation: Subject = {
  signedIn: [detailRoutes, dotRoutes, draftRoutes, validateRoutes],
};
