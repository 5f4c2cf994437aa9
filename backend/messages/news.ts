import { type Message } from '@/contract/messages';

import { newId, perMarket, type Programme } from '../shared/programme';
import { type LocalizedText } from '../shared/replies';

/** What the programme tells somebody of what has happened. Its language is chosen when he reads it. */
export interface News extends Pick<Message, 'templateType' | 'referenceId' | 'messageType'> {
  title: LocalizedText;
  content: LocalizedText;
}

const posted = perMarket(() => new Map<number, (News & { id: number; createDate: string })[]>());

export function notify(programme: Programme, accountId: number, news: News) {
  const message = { ...news, id: newId(programme), createDate: new Date().toISOString() };
  posted(programme).set(accountId, [...(posted(programme).get(accountId) ?? []), message]);
}

/** Empties somebody's letter box. */
export const takeNews = (programme: Programme, accountId: number) =>
  posted(programme).get(accountId)?.splice(0) ?? [];
