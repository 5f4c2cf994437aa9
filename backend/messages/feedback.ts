/*
 * Lets a signed-in user start a feedback conversation, read it back and add to it. Creating one
 * stores a thread and puts a message in the writer's inbox whose `referenceId` is the thread id,
 * and later requests use that id to find both. Reading and adding go through `ownThread`, which
 * refuses threads of other accounts. Each new entry is built by `entryOf`, which checks account,
 * text and photos before anything is stored.
 */
import { type Context, Hono } from 'hono';

import { type Feedback, type FeedbackReply, MessageKind } from '@/contract/messages';

import { anyText, body, number, optional, query } from '../read';
import { ownRecord } from '../shared/people';
import { isStored } from '../shared/photos';
import { newId } from '../shared/programme';
import { ApiError, inLanguage, invalid, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { inboxOf } from './inbox';
import { messageTexts } from './messageTexts';
import { beginThread, type Entry, threads } from './threads';

const written = { accountId: number, content: anyText, contentImages: anyText };

export const feedbackRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/feedback/message', (c) =>
    reply(c, ownThread(c, query(c, { feedbackId: number }).feedbackId)),
  )
  .post('/account/:accountId/feedback/create', async (c) => {
    const sent = await body(c, {
      ...written,
      customerId: optional(number),
      retailerId: optional(number),
      subRetailerId: optional(number),
    });
    const { user } = c.var.session;
    const writers = {
      CUSTOMER: sent.customerId,
      RETAILER: sent.retailerId,
      SUBACCOUNT: sent.subRetailerId,
    };
    // The id has to arrive in the field for the user's own role. A CUSTOMER who sends only
    // `retailerId` is refused, because `customerId` is then undefined.
    if (writers[user.role] !== ownRecord(user).id) {
      throw invalid('Expected the id of the writer.');
    }
    const entry = entryOf(c, sent);
    const referenceId = beginThread(c, [entry]);
    // `inboxOf` returns the stored array itself, so this insertion lasts. The message starts as
    // read because the user wrote it, and so it does not raise the unread count.
    inboxOf(c).unshift({
      id: newId(c.var.programme),
      lists: ['feedbacks'],
      templateType: MessageKind.feedback,
      referenceId,
      title: inLanguage(c, messageTexts.feedback),
      content: entry.content,
      createDate: entry.createdAt,
      readStatus: true,
    });
    return reply(c, referenceId);
  })
  .post('/admin/account/:accountId/feedback/add', async (c) => {
    const sent = await body<FeedbackReply>(c, { ...written, customerFeedbackId: number });
    const entries = ownThread(c, Number(sent.customerFeedbackId));
    const entry = entryOf(c, sent);
    entries.push(entry);
    const message = inboxOf(c).find(
      ({ templateType, referenceId }) =>
        templateType === MessageKind.feedback && referenceId === sent.customerFeedbackId,
    );
    // The inbox message shows the latest entry of the conversation. Its `createDate` stays the
    // same, so the message keeps its place in the inbox.
    if (message) message.content = entry.content;
    return reply(c, null);
  });

function ownThread(c: Context<SignedIn>, id: number): Entry[] {
  // Creating the inbox also seeds the example conversations.
  inboxOf(c);
  const thread = threads(c.var.programme).get(id);
  // An unknown id and a thread of another account end in the same error, so the reply does not
  // reveal which ids exist.
  if (thread?.accountId === c.var.session.user.account.id) return thread.entries;
  throw new ApiError(1002, 'There is no such feedback.');
}

function entryOf(c: Context<SignedIn>, sent: Feedback & { accountId: number }): Entry {
  const { accountId, content, contentImages } = sent;
  const { account, customer, retailer } = c.var.session.user;
  const own = (retailer ?? customer).accountId ?? account.id;
  // The id in the body and the id in the path must both match. A path part that is not a number
  // becomes NaN, which equals nothing and is refused.
  if (accountId !== own || Number(c.req.param('accountId')) !== own) {
    throw new ApiError(4007, 'This account belongs to somebody else.');
  }
  if (content === '' || content.length > 800) throw invalid('Expected 1 to 800 characters.');
  // Splitting an empty string would give one empty address instead of none, so that case is
  // handled separately.
  const pictures = contentImages ? contentImages.split(',') : [];
  if (pictures.length > 9 || !pictures.every((address) => isStored(c.var.programme, address))) {
    throw invalid('Expected up to nine photos that have been uploaded.');
  }
  return { content, contentImages, createdAt: new Date().toISOString(), userId: null };
}
