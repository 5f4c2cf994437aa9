/*
 * Lists the customer's cards page by page, filtered by a status that this screen holds. The filter
 * opens from the menu or by pressing the title. A changed status gives `usePagedList` another
 * request, and returning to the screen reloads the list, so uses made meanwhile are counted.
 * Pressing a row passes the whole card to the details screen, which shows its data while loading.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ownCards } from '@/api/serviceCards';
import { Card, CardRows } from '@/components/Card';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { usePagedList } from '@/components/lists/usePagedList';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOnReturn } from '@/components/useOnReturn';
import { type ServiceCardInstance, ServiceCardStatus } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';

import { CardSummary } from '../CardSummary';
import { statusName, validity } from '../format';
import { StatusMenu } from '../StatusMenu';
import { PlaceLine, placeOf } from './Place';
import { UsageBar } from './UsageBar';

/** Lists the customer's service cards, with the uses left on each. */
export default function OwnCards() {
  const { t } = useTexts();
  // The title opens the menu through this handle. The menu's `onChange` then refreshes the list if
  // the status is unchanged, since setting the same state again would load nothing.
  const menu = useRef<{ show: () => void }>(null);
  // Starts without a filter. The status lives here, so it survives a visit to a card's details.
  const [status, setStatus] = useState<number>(ServiceCardStatus.all);
  const list = usePagedList(ownCards(status));
  useOnReturn(list.reload);
  const title = t('serviceCard.list.title');
  return (
    <Screen
      scroll={false}
      title={
        <View role="heading">
          <Touchable label={title} onPress={() => menu.current?.show()} style={styles.head}>
            <Text maxFontSizeMultiplier={tightScale} style={styles.title}>
              {title}
            </Text>
          </Touchable>
        </View>
      }
    >
      <View style={styles.filter}>
        <StatusMenu
          ref={menu}
          value={status}
          onChange={(next) => (next === status ? list.refresh() : setStatus(next))}
        />
      </View>
      <PagedList list={list} renderItem={(card) => <Row card={card} />} />
    </Screen>
  );
}

/**
 * The row is a single touchable with a label of its own, so a screen reader gets one sentence
 * rather than the separate texts and the bar.
 */
function Row({ card }: { card: ServiceCardInstance }) {
  const texts = useTexts();
  const { t } = texts;
  // More uses than the card allows would give a negative number: 12 of 10 shows 0, not -2.
  const left = Math.max(0, card.times - card.used);
  // Follows the order on screen, for example `Wash, Unknown, 0 Times, Wheels, 5/3/2024 - Unknown`.
  // The place can lack a text, and `filter(Boolean)` then leaves it out instead of leaving a gap
  // between commas.
  const labelParts = [
    card.titleSnapshot,
    statusName(texts, card.status),
    `${left} Times`,
    placeOf(t, card).text,
    validity(t, card),
  ];
  return (
    <Touchable
      label={labelParts.filter(Boolean).join(', ')}
      onPress={() => goTo('ConsumerServiceCardDetail', card)}
    >
      <Card>
        <CardSummary card={card} times={left}>
          <PlaceLine card={card} />
          <CardRows rows={[{ icon: images.clockInCard, text: validity(t, card) }]} />
        </CardSummary>
        <UsageBar used={card.used} times={card.times} />
      </Card>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  head: { justifyContent: 'center', minHeight: minTouchSize },
  title: { ...type.title, fontWeight: '600', textAlign: 'center' },
  filter: { alignItems: 'flex-end', paddingHorizontal: wp(20) },
});
