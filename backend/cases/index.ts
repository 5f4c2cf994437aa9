/*
 * Registers the owners' and the store's case routes behind a session.
 */
import { type Subject } from '../shared/subject';
import { ownerRoutes } from './owner';
import { storeRoutes } from './store';

export const cases: Subject = { signedIn: [ownerRoutes, storeRoutes] };
