import { type Subject } from '../shared/subject';
import { invitationRoutes } from './invitations';
import { campaignRoutes } from './routes';

export const rewards: Subject = { signedIn: [campaignRoutes, invitationRoutes] };
