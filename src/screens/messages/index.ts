// One module for the whole subject, so that a message opens without waiting for more code.
export { CaseFeedbackDetails } from './caseFeedback/CaseFeedbackDetails';
export { ListAlone, MailList } from './centre/MailList';
export { ConsumerFeedback, FeedbackReply } from './feedback/forms';
export { ImageView } from './feedback/ImageView';
export { MailFeedback } from './feedback/MailFeedback';
export { SwitchFeedbackImage } from './feedback/SwitchFeedbackImage';
export { MailDetails } from './MailDetails';
