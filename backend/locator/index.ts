/*
 * Offers the retailer routes under `signedIn` and the map under `pages`.
 */
import { type Subject } from '../shared/subject';
import { mapPages } from './pages';
import { retailerRoutes } from './routes';

export const locator: Subject = { signedIn: [retailerRoutes], pages: [mapPages] };
