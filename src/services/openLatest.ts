import { type Id } from '@/contract/read';
import { label } from '@/i18n/labels';

import { type QueryDefinition } from './defineQuery';
import { withLoading } from './loading';
import { showError, showPrompt } from './prompt';
import { fetchQuery } from './queries';
import { toResult } from './requestError';
import { sameId } from './sameId';

/**
 * Opens a form for an entry of a list. The form saves the whole entry, so the entry is fetched
 * again first: the list may be a week old, and saving would undo what has changed since.
 */
export async function openLatest<Entry extends { id: Id }>(
  list: QueryDefinition<Entry[]>,
  { id }: Entry,
  open: (latest: Entry) => void,
) {
  const { data, error } = await toResult(withLoading(list.load()));
  if (error) return showError(error);
  const latest = data.find((entry) => sameId(entry.id, id));
  if (latest) return open(latest);
  // Takes it off the page's list, which shows the error if that fails.
  void toResult(fetchQuery(list));
  showPrompt({ message: label('entryGone') });
}
