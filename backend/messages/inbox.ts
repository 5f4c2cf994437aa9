/*
 * Keeps one message list per account in each market and brings it up to date whenever it is read.
 * The first read fills the list with example messages. Each read then adds waiting pop-up notices
 * and moves pending news in, translated for the current request. Callers receive the stored array
 * and its stored objects, so the changes they make last.
 */
import { type Context } from 'hono';

import { DetailsKind, type Message, type Notice } from '@/contract/messages';

import { surprisesOf } from '../home/surprises';
import { perMarket } from '../shared/programme';
import { inLanguage } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { exampleMessages } from './examples';
import { takeNews } from './news';

/** A message in a user's inbox. This is the stored object: mutate it to update the message. */
export interface InboxMessage extends Message {
  id: number;
  createDate: string;
  lists: ('notifications' | 'feedbacks')[];
}

const inboxes = perMarket(() => new Map<number, InboxMessage[]>());

/** The signed-in user's messages, newest first, including pending pop-up notices. */
export function inboxOf(c: Context<SignedIn>): InboxMessage[] {
  const { programme, session } = c.var;
  const inbox = inboxes(programme).get(session.user.account.id) ?? exampleMessages(c);
  inboxes(programme).set(session.user.account.id, inbox);
  // Notices keep waiting after they have been copied here, so the id check stops a second read
  // from adding them again. News needs no such check, because `takeNews` empties its queue.
  const notices = surprisesOf(programme, session.user).notices.filter(
    ({ messageRecordId }) => !inbox.some(({ id }) => id === messageRecordId),
  );
  const news = takeNews(programme, session.user.account.id).map(
    ({ title, content, ...about }): InboxMessage => ({
      ...about,
      lists: ['notifications'],
      readStatus: false,
      title: inLanguage(c, title),
      content: inLanguage(c, content),
    }),
  );
  inbox.push(...notices.map(noticeAsMessage), ...news);
  // ISO timestamps in UTC sort by time when compared as text. `sort` works in place, so the result
  // is still the stored array.
  return inbox.sort((one, other) => other.createDate.localeCompare(one.createDate));
}

function noticeAsMessage({
  messageRecordId,
  popupConfig,
  details,
  detailsConfig,
  textContent,
}: Notice): InboxMessage {
  const { interactive, richText } = popupConfig ?? {};
  // For example, `<h3>Rain</h3><p>Text</p><ul>…</ul>` is cut at the closing tags and stripped,
  // giving the title "Rain" and the content "Text". The list after them is dropped.
  const [title, content] = interactive
    ? [interactive.title, interactive.fields?.[0]?.label]
    : (richText?.content ?? '').split(/<\/(?:h3|p)>/).map((part) => part.replace(/<[^>]*>/g, ''));
  return {
    id: messageRecordId,
    lists: ['notifications'],
    createDate: new Date().toISOString(),
    readStatus: false,
    title,
    content,
    textContent,
    notification: interactive
      ? { details: DetailsKind.form, detailsConfig: { interactive } }
      : { details, detailsConfig },
  };
}
