/*
 * Joins the message, feedback and case-feedback routes into one subject for signed-in users.
 */
import { type Subject } from '../shared/subject';
import { caseFeedbackRoutes } from './caseFeedback';
import { feedbackRoutes } from './feedback';
import { messageRoutes } from './routes';

export const messages: Subject = { signedIn: [messageRoutes, feedbackRoutes, caseFeedbackRoutes] };
