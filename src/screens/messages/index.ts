// One module for the whole subject: the browser build would put what separate screens share into
// the start-up code, and a message opens without waiting for more.
export { CaseFeedbackDetails } from './caseFeedback/CaseFeedbackDetails';
export { ListAlone, MailList } from './centre/MailList';
export { ConsumerFeedback, FeedbackReply } from './feedback/forms';
export { ImageView } from './feedback/ImageView';
export { MailFeedback } from './feedback/MailFeedback';
export { SwitchFeedbackImage } from './feedback/SwitchFeedbackImage';
export { MailDetails } from './MailDetails';
