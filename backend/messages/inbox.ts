import { type Context } from 'hono';

import { DetailsKind, type Message, type Notice } from '@/contract/messages';

import { surprisesOf } from '../home/surprises';
import { perMarket } from '../shared/programme';
import { inLanguage } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { exampleLetters } from './examples';
import { takeNews } from './news';

/** A message as it lies with its receiver. It is the living record: change it in place. */
export interface Letter extends Message {
  id: number;
  createDate: string;
  lists: ('notifications' | 'feedbacks')[];
}

const inboxes = perMarket(() => new Map<number, Letter[]>());

/** The asker's messages, newest first. The notices that wait for his home are among them. */
export function inboxOf(c: Context<SignedIn>): Letter[] {
  const { programme, session } = c.var;
  const inbox = inboxes(programme).get(session.user.account.id) ?? exampleLetters(c);
  inboxes(programme).set(session.user.account.id, inbox);
  const notices = surprisesOf(programme, session.user).notices.filter(
    ({ messageRecordId }) => !inbox.some(({ id }) => id === messageRecordId),
  );
  const news = takeNews(programme, session.user.account.id).map(
    ({ title, content, ...about }): Letter => ({
      ...about,
      lists: ['notifications'],
      readStatus: false,
      title: inLanguage(c, title),
      content: inLanguage(c, content),
    }),
  );
  inbox.push(...notices.map(asLetter), ...news);
  return inbox.sort((one, other) => other.createDate.localeCompare(one.createDate));
}

function asLetter({
  messageRecordId,
  popupConfig,
  details,
  detailsConfig,
  textContent,
}: Notice): Letter {
  const { interactive, richText } = popupConfig ?? {};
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
