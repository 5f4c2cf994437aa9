import { markMessageRead } from '@/api/messages';
import { DetailsKind, type Message, MessageKind } from '@/contract/messages';
import { openInSystem } from '@/services/externalLinks';
import { goTo } from '@/services/navigation';

import { changeRows } from '../rowChanges';

/** Opens the page of a message's kind. */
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

/** A notification may lead out of the app instead, or have said all on its card. */
export function openNotification(message: Message) {
  const { details, detailsConfig } = message.notification ?? {};
  if (details !== null && details !== DetailsKind.outside) return openMessage(message);
  markRead(message);
  if (details) openInSystem(detailsConfig?.url);
}

/** Nobody waits for it. After a failure the mark stays, and goes at the next opening. */
const markRead = ({ id }: Message) =>
  void markMessageRead(id).then(
    () => changeRows(id, { readStatus: true }),
    () => undefined,
  );
