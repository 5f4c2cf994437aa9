import { type Subject } from '../shared/subject';
import { listRoutes } from './lists';

export const normalWarranty: Subject = { signedIn: [listRoutes] };
