/*
 * Shows the two message lists, either together as tabs or one alone on a screen. In the tabbed
 * form the route's params choose the tab and also serve as the lists' `resetKey`.
 */
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Tabs } from '@/components/Tabs';
import { useTab } from '@/components/useTab';
import { useTexts } from '@/i18n/useTexts';
import { goHome } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

import { type ListKind, lists, MessageList } from './MessageList';

/**
 * The order matters: a push notification's `tab` is an index into it.
 */
const tabs: ListKind[] = ['notifications', 'feedbacks'];

/** The message centre. Tapping a push notification while it is open only changes its params. */
export function MailList({ route: { params } }: RouteProps<'MailList'>) {
  const { t } = useTexts();
  // Turns text into a whole number: '1' gives 1, and a missing or non-numeric `tab` gives NaN and
  // so 0.
  const [tab, setTab] = useTab(params, Math.trunc(Number(params?.tab)) || 0);
  return (
    <Screen
      title={t('notifications.title')}
      background={images.imageBg}
      scroll={false}
      onBack={goHome}
    >
      <Tabs
        index={tab}
        onChange={setTab}
        pages={tabs.map((kind) => ({
          name: t(lists[kind].name),
          page: <MessageList kind={kind} resetKey={params} />,
        }))}
      />
    </Screen>
  );
}

/** One of the two message lists as a separate screen. */
export function ListAlone({ kind }: { kind: ListKind }) {
  const { t } = useTexts();
  return (
    <Screen title={t(lists[kind].name)} background={images.imageBg} scroll={false}>
      <MessageList kind={kind} />
    </Screen>
  );
}
