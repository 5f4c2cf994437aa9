import { type Context, Hono } from 'hono';

import { type FormValues } from '@/contract/forms';
import { type Notice, type NoticeReport, type Receiver } from '@/contract/messages';

import { anyRecord, body, number, oneOf, optional, query, type Reader } from '../read';
import { surprisesOf } from '../rewards/campaigns';
import { perMarket } from '../shared/programme';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';

/** By the keys of a form that only its notice knows. */
const answers: Reader<FormValues> = (value, manner) => ({ ...anyRecord(value, manner) });

const waitingFor = (c: Context<SignedIn>) => surprisesOf(c.var.programme, c.var.session.user);

const receiverType: Reader<Receiver['type']> = (value, manner) => {
  const type = number(value, manner);
  if (type === 1 || type === 2 || type === 3) return type;
  throw new Refusal(1001, 'There is no such kind of receiver.');
};

/** Messages that wait for somebody, by the receiver's kind and id. */
const unreadMessages = perMarket(
  () =>
    new Map([
      ['1:21', 2],
      ['2:41', 1],
    ]),
);

const withHost = (c: Context, notice: Notice): Notice => {
  const { popupConfig } = notice;
  const image1 = popupConfig?.image1 && new URL(popupConfig.image1, c.req.url).href;
  return { ...notice, popupConfig: { ...popupConfig, image1 } };
};

/** A notice that was read or answered is not shown again. */
function forget(c: Context<SignedIn>, messageId: number) {
  const waiting = waitingFor(c);
  waiting.notices = waiting.notices.filter(({ messageRecordId }) => messageRecordId !== messageId);
}

export const messageRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/message/count', (c) => {
    const { receiverId, type } = query<Receiver>(c, { receiverId: number, type: receiverType });
    return reply(c, unreadMessages(c.var.programme).get(`${type}:${receiverId}`) ?? 0);
  })
  .get('/account/:accountId/adv/check/popup', (c) => {
    query<{ receiverId: number; type: number }>(c, { receiverId: number, type: number });
    return reply<Notice[]>(
      c,
      waitingFor(c).notices.map((notice) => withHost(c, notice)),
    );
  })
  .post('/account/:accountId/adv/update', async (c) => {
    const { messageRecordId } = query<{ messageRecordId: number }>(c, { messageRecordId: number });
    await body<NoticeReport>(c, {
      accountId: number,
      status: oneOf<0 | 1 | 2>(0, 1, 2),
      submitData: optional(answers),
    });
    forget(c, messageRecordId);
    return reply(c, null);
  })
  .get('/account/:accountId/message/read-status/update', (c) => {
    const { messageId } = query<{ messageId: number }>(c, { messageId: number });
    forget(c, messageId);
    return reply(c, null);
  });
