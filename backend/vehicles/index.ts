/*
 * Gathers the vehicle routes for signed-in users, and the category pictures as pages.
 */
import { type Subject } from '../shared/subject';
import { ownedRoutes } from './owned';
import { profileRoutes } from './profile';
import { categoryPictures, vehicleRoutes } from './routes';

export const vehicles: Subject = {
  signedIn: [vehicleRoutes, ownedRoutes, profileRoutes],
  pages: [categoryPictures],
};
