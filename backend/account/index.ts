/*
 * Gathers the account area's routes into one `Subject`, keeping those for signed-in people apart
 * from the pages.
 */
import { type Subject } from '../shared/subject';
import { benefitPictures, pointRoutes } from './points';
import { policyPages } from './policies';
import { questionRoutes } from './questions';
import { accountRoutes } from './routes';

export const account: Subject = {
  signedIn: [accountRoutes, pointRoutes, questionRoutes],
  pages: [benefitPictures, policyPages],
};
