/*
 * Collects the reward routers into one subject, keeping those that read a session apart from the
 * openly served pages.
 */
import { type Subject } from '../shared/subject';
import { invitationRoutes, invitationTerms } from './invitations';
import { mallPages, mallRoutes } from './mall/routes';
import { rewardPictures } from './pictures';
import { campaignRoutes } from './routes';

export const rewards: Subject = {
  signedIn: [campaignRoutes, invitationRoutes, mallRoutes],
  pages: [invitationTerms, mallPages, rewardPictures],
};
