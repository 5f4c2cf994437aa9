import { type Subject } from '../shared/subject';
import { invitationRoutes, invitationTerms } from './invitations';
import { rewardPictures } from './pictures';
import { campaignRoutes } from './routes';

export const rewards: Subject = {
  signedIn: [campaignRoutes, invitationRoutes],
  pages: [invitationTerms, rewardPictures],
};
