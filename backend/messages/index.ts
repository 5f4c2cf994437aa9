import { type Subject } from '../shared/subject';
import { messageRoutes } from './routes';

export const messages: Subject = { signedIn: [messageRoutes] };
