/*
 * Groups the home routes: `homeRoutes` need a session, the pages don't.
 */
import { type Subject } from '../shared/subject';
import { articlePages } from './articles';
import { homeRoutes } from './routes';

export const home: Subject = { signedIn: [homeRoutes], pages: [articlePages] };
