/*
 * Combines the routes for filing and for lists into one subject for signed-in users.
 */
import { type Subject } from '../shared/subject';
import { listRoutes } from './lists';
import { filingRoutes } from './routes';

export const filing: Subject = { signedIn: [filingRoutes, listRoutes] };
