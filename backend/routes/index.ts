import { type Hono } from 'hono';

import { type Open } from '../programme';
import { type SignedIn } from '../sessions';
import { account } from './account';
import { campaignRoutes } from './campaigns';
import { draftRoutes } from './drafts';
import { home } from './home';
import { invitationRoutes } from './invitations';
import { profile } from './profile';
import { barcodeGateway, productRoutes } from './products';
import { registrationRoutes } from './registration';
import { serviceCards } from './serviceCards';
import { signIn } from './signIn';
import { sms } from './sms';
import { uploads } from './uploads';
import { vehicleRoutes } from './vehicles';

/** Answered to anybody. */
export const openRoutes: Hono<Open>[] = [signIn, sms, barcodeGateway];

/** Answered only with the token of a session; a path's account is then the session's own. */
export const signedInRoutes: Hono<SignedIn>[] = [
  account,
  campaignRoutes,
  draftRoutes,
  home,
  invitationRoutes,
  productRoutes,
  profile,
  registrationRoutes,
  serviceCards,
  uploads,
  vehicleRoutes,
];
