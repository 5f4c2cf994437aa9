import { type Message } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { createUserStore } from '@/services/session';

// A message that is opened changes: it is read, answered, continued. Its rows show that without
// being loaded again. Rows that were asked for after a change are the service's newer word.

export interface Row {
  message: Message;
  /** How many changes there had been when the row was asked for. */
  knows: number;
}

const useChanges = createUserStore<{ all: { id: Id; part: Partial<Message> }[] }>();

export const changeRows = (id: Id, part: Partial<Message>) =>
  useChanges.setState(({ all = [] }) => ({ all: [...all, { id, part }] }));

export const asRows = (question: PagedQueryDefinition<Message>): PagedQueryDefinition<Row> => ({
  ...question,
  key: [...question.key, 'rows'],
  idOf: ({ message }) => question.idOf(message),
  async load(page) {
    const knows = useChanges.getState().all?.length ?? 0;
    const { result, totalAmount } = await question.load(page);
    return { totalAmount, result: result.map((message) => ({ message, knows })) };
  },
});

/** A row's message as it is by now. */
export function useMessage({ message, knows }: Row): Message {
  const { all = [] } = useChanges();
  return all
    .slice(knows)
    .filter(({ id }) => id === message.id)
    .reduce((changed, { part }) => ({ ...changed, ...part }), message);
}
