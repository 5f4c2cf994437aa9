/*
 * Shows a store's issued cards of one type as a paged list under two counters, two filters and a
 * search field. The status, the period and the search key live in the component's state, and every
 * render builds the list's query from them. The filters also call the search field through its
 * ref, so picking an option involves the search text as well as the filter.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { issuedCards } from '@/api/serviceCards';
import { Card, CardRows } from '@/components/Card';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField, type SearchHandle } from '@/components/lists/SearchField';
import { usePagedList } from '@/components/lists/usePagedList';
import { DropDown } from '@/components/pickers/DropDown';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, tightScale, type, wp } from '@/components/theme';
import { dateRanges, type ServiceCardInstance, ServiceCardStatus } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';
import { fullMobile } from '@/services/formats';
import { type RouteProps } from '@/services/routes';

import { CardSummary } from '../CardSummary';
import { CardTitle } from '../CardTitle';
import { validity } from '../format';
import { StatusMenu } from '../StatusMenu';

/** Lists the cards of one type that the store has issued. */
export default function IssuedCards({ route }: RouteProps<'RetailerServiceCardDetail'>) {
  const { t } = useTexts();
  // The counters come from the route, not from the list. Filtering, searching or refreshing
  // therefore doesn't change them.
  const { id, title, issued, activated } = route.params;
  const [status, setStatus] = useState<number>(ServiceCardStatus.all);
  // The first entry of `dateRanges` is the period in force when the screen opens, so reordering
  // that array changes the default.
  const [dateRange, setDateRange] = useState<number>(dateRanges[0]);
  const [key, setKey] = useState('');
  // Gives the two filters access to the field's `search` method, since they are its siblings and
  // not its parents.
  const searchField = useRef<SearchHandle>(null);
  // The query is put together anew on each render. A change of status, period or key reaches the
  // list through the re-render that the state change causes, with no separate reload call.
  const list = usePagedList(issuedCards(id, { status, dateRange, key }));
  return (
    <Screen scroll={false} title={<CardTitle name={title} word="Details" />}>
      <View style={styles.counters}>
        <Counter name={t('serviceCard.ServiceCardDetail.cardActive')} number={activated} />
        <Counter name={t('serviceCard.ServiceCardDetail.cardIssued')} number={issued} />
      </View>
      <View style={styles.filters}>
        <DropDown
          side="left"
          label="Period"
          options={dateRanges.map((range) => ({
            id: range,
            name: t(`serviceCard.ServiceCardDetail.dateSelect.${range}`),
          }))}
          value={dateRange}
          onChange={({ id: range }) => {
            // The argument is true if the user picks the period already in force. Setting the same
            // state again gives React nothing to re-render, so the list's query would stay as it
            // is; the flag lets the search field tell this case from a real change. `dateRange` is
            // still the old value here.
            searchField.current?.search(range === dateRange);
            setDateRange(range);
          }}
        />
        <StatusMenu
          value={status}
          onChange={(next) => {
            // Works as for the period: true means that the status stays the same and no new query
            // follows from `setStatus`.
            searchField.current?.search(next === status);
            setStatus(next);
          }}
        />
      </View>
      <SearchField
        ref={searchField}
        placeholder={t('serviceCard.ServiceCardDetail.search')}
        value={key}
        onChange={setKey}
        onRepeat={list.refresh}
        onLeave="search"
      />
      <PagedList list={list} renderItem={(card) => <Row card={card} />} />
    </Screen>
  );
}

/**
 * The font multiplier is capped because two counters share one row, where strongly enlarged text
 * would soon run out of width.
 */
const Counter = ({ name, number }: { name: string; number: number }) => (
  <Card style={styles.counter}>
    <Text maxFontSizeMultiplier={tightScale} style={styles.name}>
      {name}
    </Text>
    <Text maxFontSizeMultiplier={tightScale} style={styles.number}>
      {number}
    </Text>
  </Card>
);

/**
 * A card without a customer phone skips `fullMobile`, and the missing value itself is passed on as
 * the row's text.
 */
function Row({ card }: { card: ServiceCardInstance }) {
  const { t } = useTexts();
  return (
    <Card>
      <CardSummary card={card} times={card.times}>
        <CardRows
          rows={[
            { icon: images.profileTabIcon, text: card.customerName },
            {
              icon: images.mobileInCard,
              text: card.customerPhone && fullMobile(card.customerPhone),
            },
            { icon: images.clockInCard, text: validity(t, card) },
          ]}
        />
      </CardSummary>
    </Card>
  );
}

/**
 * With `flex: 1`, both counters get the same width however many digits they show. The filters may
 * wrap, so the status menu moves to a second line if the two don't fit side by side.
 */
const styles = StyleSheet.create({
  counters: {
    flexDirection: 'row',
    gap: wp(12),
    paddingHorizontal: wp(20),
    paddingVertical: hp(4),
  },
  counter: { alignItems: 'center', flex: 1, gap: 0, paddingVertical: hp(10) },
  name: { ...type.note, color: colors.faint, textAlign: 'center' },
  number: { ...type.display, color: colors.accent, fontWeight: '600' },
  filters: {
    columnGap: wp(16),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingHorizontal: wp(24),
  },
});
