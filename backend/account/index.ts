import { type Subject } from '../shared/subject';
import { accountRoutes } from './routes';

export const account: Subject = { signedIn: [accountRoutes] };
