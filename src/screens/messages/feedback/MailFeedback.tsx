/*
 * Loads the conversation that the message refers to and shows its entries, oldest at the top. The
 * last non-empty response is kept in state, so entries stay visible during a reload or an error.
 * The newest text is also written to the message's list row through `changeRows`. Returning to the
 * screen, for example after a reply, fetches again and scrolls to the end.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { thread } from '@/api/messages';
import { Button } from '@/components/Button';
import { images } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { LoadingTip } from '@/components/Loading';
import { Screen } from '@/components/Screen';
import { hp, wp } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type ThreadEntry } from '@/contract/messages';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { changeRows } from '../rowChanges';
import { Entry } from './Entry';

/** One conversation with the programme. */
export default function MailFeedback({ route }: RouteProps<'MailFeedback'>) {
  const { t } = useTexts();
  const { id, title = '', referenceId: feedbackId } = route.params.mailDetail;
  // Without a `referenceId` there is nothing to fetch or reply to: `useQuery` gets false and the
  // footer has no button.
  const known = feedbackId !== undefined;
  const { data, error, loading, fetching, reload } = useQuery(known && thread(feedbackId));
  useOnReturn(reload);

  // A conversation can't become empty, so an empty response keeps the current entries.
  const [entries, setEntries] = useState<ThreadEntry[]>([]);
  // Setting state while rendering makes React render again at once, before the old entries are
  // shown. The comparison with `entries` stops this after one round; without it the component
  // would render endlessly.
  if (data?.length && data !== entries) setEntries(data);

  // An entry with photos but no text has empty content, and the effect then leaves the row's
  // preview as it was.
  const latest = entries.at(-1)?.content;
  useEffect(() => {
    if (latest) changeRows(id, { content: latest });
  }, [id, latest]);

  const view = useRef<ScrollView>(null);
  // `onContentSizeChange` does not fire when a reload brings content of the same height, so this
  // also scrolls after each fetch that ends without an error.
  useEffect(() => {
    if (!fetching && !error) view.current?.scrollToEnd();
  }, [fetching, error]);

  return (
    <Screen
      title={title}
      background={images.imageBg}
      scroll={false}
      footer={
        known && (
          <Button
            title={t('sign_in.reply')}
            onPress={() => goTo('FeedbackReply', { feedbackId })}
          />
        )
      }
    >
      <ScrollView
        ref={view}
        onContentSizeChange={() => view.current?.scrollToEnd({ animated: false })}
        contentContainerStyle={styles.thread}
      >
        {entries.map((entry, place) => (
          <Entry key={place} entry={entry} />
        ))}
        {error ? (
          <LoadError error={error} retry={reload} />
        ) : (
          entries.length === 0 && loading && <LoadingTip />
        )}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  thread: { gap: hp(18), paddingHorizontal: wp(20), paddingVertical: hp(12) },
});
