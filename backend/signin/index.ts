/*
 * Offers the sign-in routes without a session, which they themselves start.
 */
import { type Subject } from '../shared/subject';
import { signInRoutes } from './routes';

export const signin: Subject = { open: [signInRoutes] };
