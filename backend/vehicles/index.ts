import { type Subject } from '../shared/subject';
import { vehicleRoutes } from './routes';

export const vehicles: Subject = { signedIn: [vehicleRoutes] };
