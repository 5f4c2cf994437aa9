/*
 * Shows a searchable list of retailers and hands the chosen one's id back to whoever opened the
 * picker. A web page of zero height takes part in locating the user, and the list's request is
 * held back while a position is expected soon. After that the position, the keyword and, in one
 * variant, the city together form the request. Pressing a row finishes the request whose key came
 * in the route parameters.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { retailerCities, retailersToChoose } from '@/api/locator';
import { Backdrop } from '@/components/Backdrop';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField } from '@/components/lists/SearchField';
import { usePagedList } from '@/components/lists/usePagedList';
import { type Option } from '@/components/pickers/options';
import { SinglePicker } from '@/components/pickers/SinglePicker';
import { Screen } from '@/components/Screen';
import { useLargeText } from '@/components/Text';
import { colors, hp, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type PageHandle } from '@/platform/pageBridge';
import { WebPage } from '@/platform/webPage';
import { config } from '@/services/markets';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { distanceText } from './distance';
import { PositionNote } from './PositionNote';
import { pickerRequests } from './requests';
import { hasBadge, peach, RetailerRow } from './RetailerRow';
import { useLocating } from './useLocating';

type Props = RouteProps<'ConsumerSelectYourRetailer' | 'TWConsumerSelectYourRetailer'> & {
  /** TW: adds a city filter and highlights the retailers that have the badge. */
  byCity: boolean;
};

/** Picks a retailer from a searchable list, sorted by distance once the position is known. */
export default function ListPicker({ route, byCity }: Props) {
  const { t } = useTexts();
  const page = useRef<PageHandle>(null);
  // The hook gets the page's ref, and its listeners go onto the `WebPage` below. The two belong
  // together: both must refer to the same page.
  const locating = useLocating(page, 'location', 10_000);
  // Kept exactly as typed and trimmed only for the request, so that spaces between words survive
  // while the user is still typing.
  const [keyword, setKeyword] = useState('');
  const [city, setCity] = useState('');
  // While the position is about to be known, `false` is passed in place of a request, so the list
  // does not first ask without a position and then again with one. If locating ends without a
  // position, the spread adds nothing and the search goes by keyword. `city` is sent only in the
  // variant with the filter, as an empty string until one is chosen.
  const list = usePagedList(
    !locating.isSoonKnown &&
      retailersToChoose({ ...locating.position, key: keyword.trim(), ...(byCity && { city }) }),
  );
  const large = useLargeText();
  // With large text the picker gets a row of its own above the search field, since the narrow slot
  // inside the field has a fixed width. Without `byCity` this is `false`, which renders nothing.
  const cityPicker = byCity && (
    <View style={large ? styles.cityAbove : styles.city}>
      <CityPicker city={city} onChosen={setCity} />
    </View>
  );

  return (
    <Screen title={t('select_your_retailer.title')} scroll={false}>
      <Backdrop covered style={styles.unseen}>
        <WebPage ref={page} url={config().locationUrl} locates {...locating.listeners} />
      </Backdrop>
      <View style={styles.search}>
        {large && cityPicker}
        <SearchField
          before={!large && cityPicker}
          placeholder={t('select_your_retailer.search_input_placeholder')}
          value={keyword}
          onChange={setKeyword}
          onRepeat={list.refresh}
          searchOnBlur
        />
      </View>
      <PositionNote locating={locating} />
      <PagedList
        manual
        list={list}
        renderItem={(retailer, place) => {
          // The badge counts only in the variant with the city filter. It also decides the name's
          // style from the second row on; the first row keeps the default look and gets the yellow
          // tick.
          const badge = byCity && hasBadge(retailer);
          return (
            <RetailerRow
              retailer={retailer}
              distance={distanceText(t, retailer.distance, byCity)}
              badge={badge}
              tick={place === 0 ? images.vectorSmartYellowIcon : images.vectorSmartGrayIcon}
              nameStyle={place > 0 && (badge ? styles.marked : styles.plainName)}
              style={place > 0 && styles.plain}
              onPress={() => pickerRequests.finish(route.params.request, retailer.retailerId)}
            />
          );
        }}
      />
    </Screen>
  );
}

/** Typing also changes the picker's value, so the city is applied only when the picker closes. */
function CityPicker({ city, onChosen }: { city: string; onChosen: (city: string) => void }) {
  const { t } = useTexts();
  const { data, error } = useQuery(retailerCities());
  // What the user has marked but perhaps not yet applied. It wins over `city` in the field, so the
  // text does not jump back while the picker is open.
  const [marked, setMarked] = useState<Option>();
  // A city's name doubles as its id, and the same name is what `onChosen` passes to the filter.
  const cities = data?.map((name) => ({ id: name, name }));
  return (
    <SinglePicker
      placeholder={t('select_your_retailer.city')}
      options={cities}
      loadError={error}
      value={marked ?? cities?.find(({ name }) => name === city)}
      onChange={setMarked}
      onClose={(chosen) => chosen && onChosen(chosen.name)}
    />
  );
}

/**
 * `unseen` takes the web page out of view without unmounting it, as locating still needs it.
 */
const styles = StyleSheet.create({
  unseen: { height: 0, overflow: 'hidden' },
  search: { paddingBottom: hp(12) },
  city: { width: wp(108) },
  cityAbove: { paddingHorizontal: wp(20), paddingVertical: hp(4) },
  plain: { backgroundColor: 'transparent', borderColor: colors.line },
  plainName: { color: colors.soft, fontWeight: '400' },
  marked: { color: peach, fontStyle: 'italic', fontWeight: '400' },
});
