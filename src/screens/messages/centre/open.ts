import { markMessageRead } from '@/api/messages';
import { DetailsKind, type Message, MessageKind } from '@/contract/messages';
import { openInSystem } from '@/services/externalLinks';
import { goTo } from '@/services/navigation';

import { changeRows } from '../rowChanges';

/** Marks a message as read and opens the screen for its kind. */
export function openMessage(mailDetail: Message) {
  markRead(mailDetail);
  switch (mailDetail.templateType) {
    case MessageKind.feedback:
      return goTo('MailFeedback', { mailDetail });
    case MessageKind.coupon:
      return goTo('CouponDetail', { mailDetail });
    case MessageKind.caseFeedback:
      return goTo('CaseFeedbackDetails', { mailDetail });
    default:
      return goTo('MailDetails', { mailDetail });
  }
}

/** Like `openMessage`, but a notification may open an external URL or have no details at all. */
export function openNotification(message: Message) {
  const { details, detailsConfig } = message.notification ?? {};
  if (details !== null && details !== DetailsKind.outside) return openMessage(message);
  markRead(message);
  if (details) openInSystem(detailsConfig?.url);
}

/** Runs in the background. On error, the message stays unread until it is opened again. */
const markRead = ({ id }: Message) =>
  void markMessageRead(id).then(
    () => changeRows(id, { readStatus: true }),
    () => undefined,
  );
