/*
 * Joins the routes of stores and card holders into one subject.
 */
import { type Subject } from '../shared/subject';
import { holderRoutes } from './holderRoutes';
import { storeRoutes } from './storeRoutes';

export const serviceCards: Subject = { signedIn: [storeRoutes, holderRoutes] };
