import { type Message } from '@/contract/messages';

import { newId, perMarket, type Programme } from '../shared/programme';
import { type LocalizedText } from '../shared/replies';

/** A notification about an event. It is translated when the user next fetches their messages. */
export interface News extends Pick<Message, 'templateType' | 'referenceId' | 'messageType'> {
  title: LocalizedText;
  content: LocalizedText;
}

const posted = perMarket(() => new Map<number, (News & { id: number; createDate: string })[]>());

export function notify(programme: Programme, accountId: number, news: News) {
  const message = { ...news, id: newId(programme), createDate: new Date().toISOString() };
  posted(programme).set(accountId, [...(posted(programme).get(accountId) ?? []), message]);
}

/** Removes and returns the user's pending notifications. */
export const takeNews = (programme: Programme, accountId: number) =>
  posted(programme).get(accountId)?.splice(0) ?? [];
