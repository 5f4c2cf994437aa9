/*
 * Tells the customer where a card is accepted, in a short form for the list and a longer one for
 * the details. `placeOf` decides from the row's data alone, and `PlaceLine` draws its answer as a
 * sign with a sentence, or as a shop's name and phone. `PlaceDetails` requests the named retailers
 * and uses `PlaceLine` for what they don't cover, such as a single shop that is still loading.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { cardRetailers } from '@/api/serviceCards';
import { CardRows } from '@/components/Card';
import { DashLine } from '@/components/DashLine';
import { Dialog } from '@/components/Dialog';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Loaded } from '@/components/Loaded';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import {
  type CardRetailer,
  RedemptionCategory,
  type ServiceCardInstance,
} from '@/contract/serviceCards';
import { type Translate, useTexts } from '@/i18n/useTexts';
import { dial } from '@/services/externalLinks';
import { type QueryResult, useQuery } from '@/services/queries';

import { Sign } from './Sign';

const { universal, designated } = RedemptionCategory;

/**
 * `sign` tells the two forms apart: with one there is always a sentence, without one there is a
 * single shop, whose name and phone may be missing.
 */
type Place =
  | { sign: 'star' | 'attention'; text: string }
  | { sign?: undefined; text?: string; phone?: string };

/** Describes where a card is accepted, using only the data of its list row. */
export function placeOf(
  t: Translate,
  { redemptionConfig, redemptionRetailers: shops }: ServiceCardInstance,
): Place {
  // The order of the checks matters. A universal card says so even if it lists a shop. A single
  // shop comes before the designated category, because its name says more than the general
  // sentence, and it also serves cards whose category can't be read. What is left has no usable
  // information.
  const category = redemptionConfig?.category;
  if (category === universal) return { sign: 'star', text: 'Universal for All Retailers' };
  if (shops.length === 1) return { text: shops[0].name, phone: shops[0].phone };
  if (category === designated) return { sign: 'star', text: t('serviceCard.list.category.200') };
  return { sign: 'attention', text: 'Status Unknown, please contact the customer service' };
}

export function PlaceLine({ card }: { card: ServiceCardInstance }) {
  const { t } = useTexts();
  const place = placeOf(t, card);
  // No sign means a single shop, shown as two rows with icons.
  if (!place.sign) {
    return (
      <CardRows
        rows={[
          { icon: images.retailerStore, text: place.text },
          { icon: images.mobileInCard, text: place.phone },
        ]}
      />
    );
  }
  return (
    <View style={styles.line}>
      <Sign name={place.sign} />
      <Text style={styles.text}>{place.text}</Text>
    </View>
  );
}

/**
 * Like `PlaceLine`, but also loads the retailers' addresses, and says nothing about a card that has
 * none. Used on the card's details screen.
 */
export function PlaceDetails({ card }: { card: ServiceCardInstance }) {
  const { t } = useTexts();
  // The defaults let a card without a config pass through as one with no category and no
  // retailers.
  const { category, retailers: ids = [] } = card.redemptionConfig ?? {};
  // The ids of a universal card are ignored, since it is accepted everywhere.
  const named = category !== universal && ids.length > 0;
  // `false` stands for no request. The hook itself must still run on each render, so the condition
  // goes into its argument.
  const shops = useQuery(named && cardRetailers(ids));
  const first = shops.data?.[0];
  // `first` is missing while the request runs or after it failed. A card with one retailer then
  // falls through to the row's data at the end.
  if (named && ids.length === 1 && first) {
    return (
      <>
        <ShopName name={first.name} />
        <Address lines={[first.address1, first.city]} />
        <CardRows rows={[{ icon: images.mobileInCard, text: first.ralloMobile }]} />
      </>
    );
  }
  // With several retailers the button appears at once. Waiting and errors are left to `Loaded`
  // inside the dialog.
  if (category === designated && ids.length > 1) return <ApplicableRetailers shops={shops} />;
  // The unknown status is left out here; the list already shows it.
  return placeOf(t, card).sign === 'attention' ? null : <PlaceLine card={card} />;
}

/**
 * The query belongs to `PlaceDetails`, so closing and reopening the dialog keeps its result. The
 * shops are keyed by position, and the dashed line comes before each shop except the first.
 */
function ApplicableRetailers({ shops }: { shops: QueryResult<CardRetailer[]> }) {
  const [open, setOpen] = useState(false);
  const viewAll = 'View All Applicable Retailers';
  return (
    <View>
      <ShopName name="Applicable Retailers" />
      <Touchable label={viewAll} onPress={() => setOpen(true)} style={[styles.line, styles.button]}>
        <Text style={[styles.text, styles.indented]}>{viewAll}</Text>
        <Icon source={images.enterGrayIcon} size={14} tint={colors.soft} />
      </Touchable>
      {open && (
        <Dialog title="Applicable Retailers List" onClose={() => setOpen(false)}>
          <Loaded query={shops}>
            {(all) =>
              all.map((shop, place) => (
                <Fragment key={place}>
                  {place > 0 && <DashLine />}
                  <ListedShop {...shop} />
                </Fragment>
              ))
            }
          </Loaded>
        </Dialog>
      )}
    </View>
  );
}

/**
 * Without a phone number there is no link. As the link's minimum height otherwise separates name
 * and address, `apart` adds a gap in its place. Address and city share one line here, while
 * `PlaceDetails` gives them one each.
 */
const ListedShop = ({ name, ralloMobile, address1, city }: CardRetailer) => (
  <View style={!ralloMobile && styles.apart}>
    <ShopName name={name} />
    {ralloMobile && (
      <Touchable
        role="link"
        label={ralloMobile}
        onPress={() => dial(ralloMobile)}
        style={[styles.line, styles.button]}
      >
        <Icon source={images.mobileInCard} size={16} />
        <Text style={[styles.text, styles.number]}>{ralloMobile}</Text>
      </Touchable>
    )}
    <Address lines={[[address1, city].filter(Boolean).join(' ')]} />
  </View>
);

const ShopName = ({ name }: { name?: string }) => (
  <View style={styles.line}>
    <Icon source={images.retailerStore1} size={16} />
    <Text style={styles.name}>{name}</Text>
  </View>
);

/**
 * Missing or empty lines are dropped, so they leave no blank space.
 */
const Address = ({ lines }: { lines: (string | undefined)[] }) => (
  <View style={styles.indented}>
    {lines.filter(Boolean).map((line, place) => (
      <Text key={place} style={styles.address}>
        {line}
      </Text>
    ))}
  </View>
);

/**
 * The indent of 26 is the shop icon's 16 plus the gap of 10, which puts the text below the name.
 */
const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  text: { ...type.note, color: colors.soft, flex: 1 },
  name: { color: colors.accent, flex: 1, fontWeight: '600' },
  button: { minHeight: minTouchSize },
  apart: { gap: hp(8) },
  number: { textDecorationLine: 'underline' },
  indented: { marginLeft: wp(26) },
  address: { ...type.note, color: colors.faint },
});
