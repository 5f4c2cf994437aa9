import { type Message } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { createUserStore } from '@/services/session';

// Tracks local changes to messages (read, answered, replied to), so that list rows can show them
// without a reload. A row that was fetched after a change already includes it.

export interface Row {
  message: Message;
  /** The number of changes recorded when the row was requested. */
  changesAtFetch: number;
}

const useChanges = createUserStore<{ all: { id: Id; part: Partial<Message> }[] }>();

export const changeRows = (id: Id, part: Partial<Message>) =>
  useChanges.setState(({ all = [] }) => ({ all: [...all, { id, part }] }));

export const asRows = (query: PagedQueryDefinition<Message>): PagedQueryDefinition<Row> => ({
  ...query,
  key: [...query.key, 'rows'],
  idOf: ({ message }) => query.idOf(message),
  async load(page) {
    const changesAtFetch = useChanges.getState().all?.length ?? 0;
    const { result, totalAmount } = await query.load(page);
    return { totalAmount, result: result.map((message) => ({ message, changesAtFetch })) };
  },
});

/** Returns the row's message with all later changes applied. */
export function useMessage({ message, changesAtFetch }: Row): Message {
  const { all = [] } = useChanges();
  return all
    .slice(changesAtFetch)
    .filter(({ id }) => id === message.id)
    .reduce((changed, { part }) => ({ ...changed, ...part }), message);
}
