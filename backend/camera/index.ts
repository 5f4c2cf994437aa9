/*
 * Registers the camera routes for requests with a session.
 */
import { type Subject } from '../shared/subject';
import { cameraRoutes } from './routes';

export const camera: Subject = { signedIn: [cameraRoutes] };
