/*
 * Shows one kind of message as a searchable, paged list. The `lists` table supplies the request,
 * the saved filter's keys, the row component and the return behaviour for the chosen kind. The
 * search text flows from `useListFilter` into the request, whose pages reach `PagedList` as rows.
 * A repeated search and a changed `resetKey` both end in `startOver`, which scrolls up and then
 * refreshes.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { type FlatList } from 'react-native';

import { feedbacks, notifications } from '@/api/messages';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField } from '@/components/lists/SearchField';
import { useListFilter } from '@/components/lists/useListFilter';
import { usePagedList } from '@/components/lists/usePagedList';
import { useOnReturn } from '@/components/useOnReturn';
import { feedbackFilter, notificationFilter } from '@/flow/onDevice';
import { useTexts } from '@/i18n/useTexts';

import { asRows, type Row } from '../rowChanges';
import { FeedbackRow, NotificationCard } from './cards';

export const lists = {
  notifications: {
    name: 'message_center.notification_tab_name',
    messages: notifications,
    keys: notificationFilter.keys,
    Item: NotificationCard,
    loadsOnReturn: true,
  },
  feedbacks: {
    name: 'message_center.feedback_tab_name',
    messages: feedbacks,
    keys: feedbackFilter.keys,
    Item: FeedbackRow,
    loadsOnReturn: false,
  },
} as const;

export type ListKind = keyof typeof lists;

interface Props {
  kind: ListKind;
  /** The list reloads and scrolls to the top whenever this value changes. */
  resetKey?: unknown;
}

export function MessageList({ kind, resetKey }: Props) {
  const { t } = useTexts();
  const { messages, keys, Item, loadsOnReturn } = lists[kind];
  const filter = useListFilter(keys);
  // Until `filter.known` is truthy, the hook gets a falsy value instead of a request, so no list
  // is asked for with a search that is not settled yet.
  const list = usePagedList(filter.known && asRows(messages(filter.search)));
  const view = useRef<FlatList<Row>>(null);

  const startOver = () => {
    // In a view that was hidden, Safari ignores a scroll to 0 unless it follows another one.
    view.current?.scrollToOffset({ offset: 1, animated: false });
    view.current?.scrollToOffset({ offset: 0, animated: false });
    void list.refresh();
  };
  // Feedback rows skip this reload. A conversation updates its own row through `changeRows`
  // instead.
  useOnReturn(() => loadsOnReturn && list.reload());
  useOnChange(resetKey, startOver);

  return (
    <>
      <SearchField
        placeholder={t('notifications.key_work')}
        value={filter.search}
        onChange={filter.setSearch}
        onRepeat={startOver}
        onLeave={loadsOnReturn ? 'discard' : undefined}
      />
      <PagedList ref={view} list={list} renderItem={(row) => <Item row={row} />} />
    </>
  );
}

function useOnChange(value: unknown, action: () => void) {
  // Starts with the first value, so mounting does not run the action. Only a later, different
  // value does.
  const last = useRef(value);
  // An effect event sees the latest `action` without being a dependency, so a new `startOver` on
  // each render does not rerun the effect.
  const run = useEffectEvent(action);
  useEffect(() => {
    if (last.current !== value) run();
    last.current = value;
  }, [value]);
}
