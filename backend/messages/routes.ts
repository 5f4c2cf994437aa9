/*
 * Serves the signed-in user's inbox and pop-up notices: counting, listing, marking as read and
 * receiving answers. Counting and listing first check that the stated receiver is the user of the
 * session. Marking a message as read and reporting on a pop-up both end in `markHandled`, which
 * updates the message and drops the waiting notice, so that the two stay in step.
 */
import { type Context, Hono } from 'hono';

import { FormValues } from '@/contract/forms';
import { type Message, type Notice, type NoticeReport, receiverTypes } from '@/contract/messages';

import { surprisesOf } from '../home/surprises';
import { anyText, body, number, oneOf, optional, type Page, query } from '../read';
import { pageOf } from '../shared/paging';
import { ownRecord } from '../shared/people';
import { ApiError, onThisHost, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { type InboxMessage, inboxOf } from './inbox';

export const messageRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/message/count', (c) => {
    checkReceiver(c);
    return reply(c, inboxOf(c).filter(({ readStatus }) => !readStatus).length);
  })
  .get('/account/:accountId/message/notifications', (c) => reply(c, listed(c, 'notifications')))
  .get('/account/:accountId/message/feedbacks', (c) => reply(c, listed(c, 'feedbacks').result))
  .get('/account/:accountId/message/read-status/update', (c) => {
    const { messageId } = query(c, { messageId: number });
    markHandled(c, messageId, { readStatus: true });
    return reply(c, null);
  })
  .get('/account/:accountId/adv/check/popup', (c) => {
    query(c, { receiverId: number, type: number });
    return reply<Notice[]>(
      c,
      waitingFor(c).notices.map((notice) => withHost(c, notice)),
    );
  })
  .post('/account/:accountId/adv/update', async (c) => {
    const { messageRecordId } = query(c, { messageRecordId: number });
    const { status, submitData } = await body<NoticeReport>(c, {
      accountId: number,
      status: oneOf<0 | 1 | 2>(0, 1, 2),
      submitData: optional(FormValues),
    });
    // Status 0 leaves the message as it is, 1 marks it as read, and 2 also stores the answers, or
    // an empty object if none were sent. Spreading `false` adds no fields. The waiting pop-up is
    // removed in all three cases.
    markHandled(c, messageRecordId, {
      ...(status > 0 && { readStatus: true }),
      ...(status === 2 && { jsonContent: submitData ?? {} }),
    });
    return reply(c, null);
  });

function checkReceiver(c: Context<SignedIn>) {
  const { receiverId, type } = query(c, { receiverId: number, type: number });
  const { user } = c.var.session;
  // The type is compared as well as the id, so an id that belongs to another kind of receiver does
  // not pass on its number alone.
  if (receiverId === ownRecord(user).id && type === receiverTypes[user.role]) return;
  throw new ApiError(4007, 'These messages belong to somebody else.');
}

function listed(c: Context<SignedIn>, list: InboxMessage['lists'][number]): Page<Message> {
  checkReceiver(c);
  const key = query(c, { key: anyText }).key.trim().toLowerCase();
  const found = inboxOf(c).filter(({ lists, title, content, notification }) => {
    const card = notification?.listConfig;
    // The line breaks keep a key from matching across the end of one field and the start of the
    // next. Missing fields join as empty text.
    const searchable = [title, content, card?.title, card?.content].join('\n').toLowerCase();
    return lists.includes(list) && searchable.includes(key);
  });
  // `lists` only decides where a message is shown, so it is taken out of the reply.
  return pageOf(c, found, ({ lists, ...message }) => message);
}

const waitingFor = (c: Context<SignedIn>) => surprisesOf(c.var.programme, c.var.session.user);

/** Updates a message and removes its pending pop-up, if it has one. */
function markHandled(c: Context<SignedIn>, messageId: number, change: Partial<InboxMessage>) {
  // This must run before the notice is removed. `inboxOf` copies waiting notices into the inbox,
  // so a notice removed first would never be listed there. An id without a message is ignored
  // without an error.
  const message = inboxOf(c).find(({ id }) => id === messageId);
  if (message) Object.assign(message, change);
  const waiting = waitingFor(c);
  // Assigns a new array to the object that `surprisesOf` returned, so the removal lasts only as
  // long as that object is the shared one.
  waiting.notices = waiting.notices.filter(({ messageRecordId }) => messageRecordId !== messageId);
}

/**
 * Works on a copy, so the waiting notice keeps its plain path and each request can add its own
 * host.
 */
const withHost = (c: Context, notice: Notice): Notice => {
  const { popupConfig } = notice;
  const image1 = popupConfig?.image1 && onThisHost(c, popupConfig.image1);
  return { ...notice, popupConfig: { ...popupConfig, image1 } };
};
