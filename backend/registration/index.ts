/*
 * Groups the registration routes by whether they need a session: only `barcodeGateway` is open to
 * requests without one.
 */
import { type Subject } from '../shared/subject';
import { draftRoutes } from './drafts';
import { ownRegistrationRoutes } from './ownRoutes';
import { barcodeGateway, productRoutes } from './productRoutes';
import { registrationRoutes } from './routes';

export const registration: Subject = {
  open: [barcodeGateway],
  signedIn: [draftRoutes, ownRegistrationRoutes, productRoutes, registrationRoutes],
};
