/*
 * Loads and sends the signed-in user's messages, notices and feedback. The message lists, the
 * unread count and the notices are requested for the receiver that the session gives at that
 * moment, while feedback is sent under the user's own account id. Queries and actions are tied by
 * tags: marking a message as read changes 'messages', which the unread count shows. The plain
 * functions carry no tags, so calling them refetches nothing by itself.
 */
import {
  CaseFeedback,
  type CaseFeedbackAnswer,
  type Feedback,
  type FeedbackReply,
  GivenEvidence,
  Message,
  type NewFeedback,
  Notice,
  type NoticeReport,
  type Receiver,
  receiverTypes,
  ThreadEntry,
} from '@/contract/messages';
import { anything, type Id, list, number, orElse, paged, wholeList } from '@/contract/read';
import { accountId, login, ownAccountId, userId } from '@/services/session';

import {
  action,
  get,
  inAccount,
  inOwnAccount,
  pagedQuery,
  path,
  post,
  query,
  search,
} from './define';

/** The signed-in user as a receiver of messages and notices. */
const receiver = (): Receiver => ({
  receiverId: userId() ?? 0,
  type: receiverTypes[login()?.role ?? 'CUSTOMER'],
});

/**
 * The POST has no body, since the receiver travels in the query string. Data that can't be read as
 * a number counts as 0.
 */
export const unreadCount = query(
  () => post(inAccount`message/count?` + search({ ...receiver() }), undefined, orElse(number, 0)),
  { shows: ['messages'], gcTime: Infinity },
);

export const markMessageRead = action(
  (messageId: Id) => get(inAccount`message/read-status/update?messageId=${messageId}`, anything),
  { changes: ['messages'] },
);

/** The signed-in user's notices. The service returns each one until `reportNotice` is called. */
export const newNotices = query(
  () => get(inAccount`adv/check/popup?` + search({ ...receiver() }), list(Notice)),
  { shows: ['notices'], gcTime: 0 },
);

/** Deliberately doesn't refetch the notices: the home screen decides when to show the next one. */
export function reportNotice(messageId: Id, report: Omit<NoticeReport, 'accountId'>) {
  const request: NoticeReport = { accountId: accountId(), ...report };
  return post(inAccount`adv/update?messageRecordId=${messageId}`, request, anything);
}

/**
 * Called again for each page, so the receiver is read from the session every time and not fixed
 * when the list is created.
 */
const listAddress = (name: string, key: string, paging: { page: number; size: number }) =>
  inAccount`message/${name}?` + search({ ...receiver(), key, ...paging });

export const notifications = pagedQuery(
  (paging, key: string) =>
    get(listAddress('notifications', key, paging), paged(Message), { successField: 'success' }),
  { idOf: ({ id }) => id },
);

/**
 * This endpoint returns a bare list, so it is wrapped in `result` to give `pagedQuery` the same
 * shape as `notifications`. No total comes with it.
 */
export const feedbacks = pagedQuery(
  async (paging, key: string) => ({
    result: await get(listAddress('feedbacks', key, paging), list(Message), {
      successField: 'success',
    }),
  }),
  { idOf: ({ id }) => id },
);

/**
 * With no cache time, a thread that is opened again is loaded afresh, including replies sent
 * since.
 */
export const thread = query(
  (feedbackId: Id) =>
    post(inAccount`feedback/message?feedbackId=${feedbackId}`, undefined, list(ThreadEntry), {
      successField: 'success',
    }),
  { gcTime: 0 },
);

export function createFeedback({ content, contentImages }: Feedback) {
  const request: NewFeedback = {
    accountId: ownAccountId(),
    content,
    ...authorIds(),
    contentImages,
  };
  return post(inOwnAccount`feedback/create`, request, anything, { successField: 'code' });
}

/**
 * A customer with id 7 sends `customerId` 7 and leaves the other three ids blank. Without a login
 * all four are blank.
 */
function authorIds(): Partial<NewFeedback> {
  const { customer, retailer, retailerSubAccount } = login() ?? {};
  // Checked first, so a login that has both a sub-account and a retailer sends the sub-account's
  // id alone.
  if (retailerSubAccount) return { subRetailerId: retailerSubAccount.id };
  return {
    customerFeedbackId: '',
    customerId: customer?.id ?? '',
    retailerId: retailer?.id ?? '',
    subRetailerId: '',
  };
}

export function replyToFeedback(customerFeedbackId: Id, { content, contentImages }: Feedback) {
  const request: FeedbackReply = {
    accountId: ownAccountId(),
    content,
    customerFeedbackId,
    contentImages,
  };
  // The address starts with `admin/`, so the account id is inserted here by hand. The body carries
  // the same id.
  return post(path`admin/account/${ownAccountId()}/feedback/add`, request, anything, {
    successField: 'code',
  });
}

export const caseFeedback = query((id: Id) =>
  get(inAccount`case/feedback/get?caseFeedbackId=${id}`, CaseFeedback, { successField: 'code' }),
);

/** Not cached, because a colleague may have answered in the meantime. */
export const givenEvidence = query(
  (id: Id) =>
    get(inAccount`case/feedback/evidence/get?caseFeedbackId=${id}`, wholeList(GivenEvidence), {
      successField: 'code',
    }),
  { shows: ['feedback'], gcTime: 0 },
);

export const answerCaseFeedback = action(
  (answer: CaseFeedbackAnswer) =>
    post(inAccount`case/feedback/add`, answer, anything, { successField: 'code' }),
  { changes: ['feedback', 'cases'] },
);
