import { type Message } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { createUserStore } from '@/services/session';

// A message that is opened changes: it is read, answered, continued. Its rows show that without
// being loaded again. Rows that were asked for after a change are the service's newer word.

export interface Row {
  message: Message;
  /** How many changes there had been when the row was asked for. */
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

/** A row's message as it is by now. */
export function useMessage({ message, changesAtFetch }: Row): Message {
  const { all = [] } = useChanges();
  return all
    .slice(changesAtFetch)
    .filter(({ id }) => id === message.id)
    .reduce((changed, { part }) => ({ ...changed, ...part }), message);
}
