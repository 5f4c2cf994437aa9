import { Notice, type NoticeReport, type Receiver } from '@/contract/messages';
import { anything, list, number, orElse } from '@/contract/read';
import { type Role } from '@/contract/session';
import { accountId, login, userId } from '@/services/session';

import { action, get, inAccount, post, query, search } from './define';

const receiverTypes: Record<Role, Receiver['type']> = { RETAILER: 1, CUSTOMER: 2, SUBACCOUNT: 3 };

/** The signed-in user, as messages and notices name their receivers. */
export const receiver = (): Receiver => ({
  receiverId: userId() ?? 0,
  type: receiverTypes[login()?.role ?? 'CUSTOMER'],
});

export const unreadCount = query(
  () => post(inAccount`message/count?` + search({ ...receiver() }), undefined, orElse(number, 0)),
  { shows: ['messages'], remembered: 'always' },
);

export const markMessageRead = action(
  (messageId: number) =>
    get(inAccount`message/read-status/update?messageId=${messageId}`, anything),
  { changes: ['messages'] },
);

/** Notices for the signed-in user, whatever the role, until they have been reported. */
export const newNotices = query(
  () => get(inAccount`adv/check/popup?` + search({ ...receiver() }), list(Notice)),
  { shows: ['notices'], remembered: 'never' },
);

/** When the next notice is due is for the home to say: not while this one's page is being read. */
export function reportNotice(messageId: number, report: Omit<NoticeReport, 'accountId'>) {
  const request: NoticeReport = { accountId: accountId(), ...report };
  return post(inAccount`adv/update?messageRecordId=${messageId}`, request, anything);
}
