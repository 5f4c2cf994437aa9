/*
 * Feeds the shared retailer map with this tab's request, search field, texts and rows. An empty
 * keyword asks for retailers nearby, any other text searches by name, and typing therefore changes
 * the request the map runs. The country's market settings decide the reminder, the address lines,
 * the badges and whether directions are offered. Searching, locating and presses in the first row
 * are recorded as activity under the same page name as the time spent here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { retailersToVisit } from '@/api/locator';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { SearchField } from '@/components/lists/SearchField';
import { Text } from '@/components/Text';
import { accentAt, colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type NearbyRetailer, positionOf } from '@/contract/locator';
import { useTexts } from '@/i18n/useTexts';
import { recordActivity } from '@/services/activity';
import { dial, showDirections } from '@/services/externalLinks';
import { country } from '@/services/markets';
import { userId } from '@/services/session';
import { useStayTime } from '@/services/useStayTime';

import { distanceText } from './distance';
import { type LocatorMarket, locatorOf } from './markets';
import { RetailerMap } from './RetailerMap';
import { hasBadge, peach, RetailerRow } from './RetailerRow';

/**
 * Shared by the stay time and the activity records, so both are filed under one page name.
 */
const sourcePage = 'retailer_location';

/**
 * The user id is read at the moment of the press, not when the module loads. Without `eventType`
 * the field is passed as undefined.
 */
const record = (detail: string, eventType?: 'click_button') =>
  recordActivity({ sourcePage, customerId: userId(), detail, eventType });

/** The map tab: retailers nearby or by name, with address, phone number and directions. */
export default function LocationTab() {
  const { t } = useTexts();
  const market = locatorOf(country());
  const [keyword, setKeyword] = useState('');
  // Tested on the text as typed, before trimming. It switches the request, and also the empty
  // message: only a search by name says that nothing was found.
  const nearBy = keyword === '';
  useStayTime(sourcePage);

  // In `query`, `around` is left out when the user searches by name and has not been located. For
  // the keyword "abc" the request is then just the key with `nearBy` false; once located, `around`
  // is added to the same search.
  return (
    <RetailerMap
      zoom={13}
      timeoutMs={8000}
      query={(around, located) =>
        retailersToVisit({ key: keyword.trim(), ...((located || nearBy) && around), nearBy })
      }
      top={(list) => (
        <SearchField
          floating
          placeholder={t('retailer_location.search_retailer_placeholder')}
          value={keyword}
          onChange={setKeyword}
          onRepeat={list.refresh}
          searchOnBlur
          onPress={() => record('click search retailer nearby button')}
        />
      )}
      note={market.reminder && t(market.reminder)}
      empty={nearBy ? undefined : t('no_data')}
      onLocate={() => record('click locate button', 'click_button')}
      renderRow={(retailer, place) => (
        <Row retailer={retailer} market={market} first={place === 0} />
      )}
    />
  );
}

interface RowProps {
  retailer: NearbyRetailer;
  /**
   * Looked up once in `LocationTab` and handed down, so the rows and the note above them follow
   * the same settings.
   */
  market: LocatorMarket;
  /** Presses are recorded as activity only in the first row. */
  first: boolean;
}

function Row({ retailer, market, first }: RowProps) {
  const { label, t } = useTexts();
  const { telPhone } = retailer;
  const { directionsTo } = market;
  // Without a usable place there is nothing to lead to, so the directions button below needs both
  // this and the market's `directionsTo`.
  const place = positionOf(retailer);
  const badge = market.badges && hasBadge(retailer);
  // Does nothing for later rows, so the press handlers can call it without checking the row
  // themselves.
  const count = (detail: string) => first && record(detail);

  // The market lists the names of the address fields, and the lines appear in that order. Rows
  // after the first get a dividing line on top, which keeps the list from starting with one.
  return (
    <RetailerRow
      retailer={retailer}
      distance={distanceText(t, retailer.distance, market.zeroIsNear)}
      address={market.address.map((line) => retailer[line])}
      badge={badge}
      nameStyle={badge && styles.marked}
      style={!first && styles.ruled}
    >
      <View style={styles.controls}>
        {telPhone && (
          <Touchable
            label={`${label('call')} ${telPhone}`}
            onPress={() => {
              dial(telPhone);
              count('click phone button');
            }}
            style={styles.control}
          >
            <View style={styles.ring}>
              <Icon source={images.retailerPhoneIcon} size={16} />
            </View>
            <Text style={styles.number}>{telPhone}</Text>
          </Touchable>
        )}
        {place && directionsTo && (
          <Touchable
            label={t('retailer_location.go_directions')}
            onPress={() => {
              // The argument from `directionsTo` is worked out on the press, not on each render.
              count('click go direction button');
              showDirections(place, directionsTo(retailer));
            }}
            style={[styles.control, styles.right]}
          >
            <View style={styles.pill}>
              <Text style={styles.directions}>{t('retailer_location.go_directions')}</Text>
            </View>
          </Touchable>
        )}
      </View>
    </RetailerRow>
  );
}

/**
 * The ring and the pill are drawn at a height of 34, while `control` keeps the area that takes
 * presses at the minimum touch size. The ring's radius of 17 is half its side, which makes it a
 * circle. `controls` wraps, so a long phone number moves the directions button to the next line,
 * where the automatic margin still holds it at the right edge.
 */
const styles = StyleSheet.create({
  ruled: { borderTopColor: 'rgba(255, 255, 255, 0.2)', borderTopWidth: 1, paddingTop: hp(14) },
  marked: { color: peach },
  controls: { columnGap: wp(12), flexDirection: 'row', flexWrap: 'wrap' },
  control: { alignItems: 'center', flexDirection: 'row', gap: wp(10), minHeight: minTouchSize },
  right: { marginLeft: 'auto' },
  ring: {
    alignItems: 'center',
    borderColor: accentAt(0.5),
    borderRadius: wp(17),
    borderWidth: 1,
    height: wp(34),
    justifyContent: 'center',
    width: wp(34),
  },
  number: { ...type.note, color: colors.soft },
  pill: {
    backgroundColor: colors.accent,
    borderRadius: minTouchSize,
    justifyContent: 'center',
    minHeight: wp(34),
    minWidth: wp(120),
    paddingHorizontal: wp(16),
  },
  directions: { ...type.note, color: colors.onAccent, fontWeight: '600', textAlign: 'center' },
});
