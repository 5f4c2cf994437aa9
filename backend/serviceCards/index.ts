import { type Subject } from '../shared/subject';
import { serviceCardRoutes } from './routes';

export const serviceCards: Subject = { signedIn: [serviceCardRoutes] };
