/*
 * Groups the shared routes by what they need: no session, a session, or serving as plain pages.
 */
import { bridge } from '../pages/files';
import { local } from './local';
import { files } from './photos';
import { sharedRoutes } from './routes';
import { smsRoutes } from './sms';
import { type Subject } from './subject';

export const shared: Subject = {
  open: [smsRoutes],
  signedIn: [sharedRoutes],
  pages: [bridge, files, local],
};
