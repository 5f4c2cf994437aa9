/*
 * Joins the list, look-up and filing routes for warranty cases into one subject.
 */
import { type Subject } from '../shared/subject';
import { filingRoutes } from './filing';
import { listRoutes } from './lists';
import { lookUpRoutes } from './lookUps';

export const normalWarranty: Subject = { signedIn: [listRoutes, lookUpRoutes, filingRoutes] };
