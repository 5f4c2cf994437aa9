import { type Subject } from '../shared/subject';
import { benefitPictures, pointRoutes } from './points';
import { accountRoutes } from './routes';

export const account: Subject = {
  signedIn: [accountRoutes, pointRoutes],
  pages: [benefitPictures],
};
