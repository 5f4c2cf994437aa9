/*
 * Lets the user choose a retailer in three ways that all end in a dealer code, then looks that
 * code up and passes the full record to the parent. A saved code takes the same path once, on
 * mount. The component does not keep the record: the card shows the `retailer` prop, so the parent
 * has to pass the chosen one back in. A shared marker ensures that only the latest lookup has any
 * effect, and none after unmounting.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { retailerInfo } from '@/api/locator';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { type RetailerInfo, shownName } from '@/contract/locator';
import { useTexts } from '@/i18n/useTexts';
import { scanCode } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';
import { fetchQuery } from '@/services/queries';
import { toResult } from '@/services/requestError';

import { pickFromList, pickOnMap, type ShownRetailer } from './requests';

interface Props {
  /** The retailer shown on the card. */
  retailer?: ShownRetailer;
  /** A saved dealer code, such as a draft's. It is looked up on mount unless `retailer` is set. */
  storedCode?: string;
  /** Called once the chosen retailer has been looked up successfully. */
  onChosen: (retailer: RetailerInfo) => void;
  /**
   * Gives the name on the card, for callers that need something other than `shownName`.
   */
  nameOf?: (retailer: ShownRetailer) => string;
}

/** Buttons to choose a retailer by scan, search or map, and a card with the chosen retailer. */
export function RetailerChoice({ retailer, storedCode, onChosen, nameOf = shownName }: Props) {
  const { label, t } = useTexts();
  // Identifies the lookup whose answer still counts. It is a ref because changing it must not
  // render anything and running lookups must see the new value at once.
  const latest = useRef<object>(undefined);
  // Set when a lookup failed for a reason other than a refusal, which is when trying the same code
  // again can help.
  const [failed, setFailed] = useState(false);

  async function lookUp(code: string) {
    // A new object equals no other, so it marks this call even if the same code is looked up
    // twice.
    const own = (latest.current = {});
    const { data, error } = await withLoading(toResult(fetchQuery(retailerInfo(code))));
    // If lookup A is still running when B starts, the marker belongs to B and A's late answer ends
    // here, error included. Unmounting clears the marker, which stops a running lookup in the same
    // way.
    if (latest.current !== own) return;
    // A refusal is the service's answer to this code, so no retry is offered. A later success or
    // refusal also clears an earlier failure.
    setFailed(error !== undefined && error.kind !== 'refused');
    if (error) showError(error);
    else onChosen(data);
  }

  // Reads the props as they are when the effect runs. A retailer that is already set wins over the
  // saved code and saves the request.
  const restore = useEffectEvent(() => storedCode && !retailer && void lookUp(storedCode));
  // Runs on mount only, so a `storedCode` that arrives later is not looked up.
  useEffect(() => {
    restore();
    return () => void (latest.current = undefined);
  }, []);

  const [, chooseBy] = useBusy(async (method: () => Promise<string | undefined>) => {
    // A method that ends without a code, or with nothing but spaces, leaves the card as it was.
    // The code " 123 " is looked up as "123".
    const code = (await method())?.trim();
    if (code) await lookUp(code);
  });
  // Reduces the scan result to its text, so that scanning has the same shape as the two pickers.
  const scan = async () => (await scanCode())?.data;

  return (
    <View style={styles.choice}>
      <View style={styles.methods}>
        <MethodButton
          title={t('select_retailer.scan')}
          picture={images.scan}
          onPress={() => chooseBy(scan)}
        />
        <MethodButton
          title={t('select_retailer.search')}
          picture={images.search}
          onPress={() => chooseBy(pickFromList)}
        />
        <MethodButton
          title={t('select_retailer.near')}
          picture={images.near}
          onPress={() => chooseBy(pickOnMap)}
        />
      </View>
      <Card style={styles.card}>
        <Fact
          title={t('select_retailer.retailer_name')}
          picture={images.name}
          value={retailer && nameOf(retailer)}
        />
        <Fact
          title={t('select_retailer.number')}
          picture={images.phone}
          value={retailer?.telPhone}
        />
        <Fact
          title={t('select_retailer.address')}
          picture={images.address}
          value={retailer?.address1}
        />
        <Fact
          title={t('select_retailer.postal_code')}
          picture={images.post}
          value={retailer?.postalCode}
        />
        {failed && storedCode && !retailer && (
          <Button kind="quiet" title={label('tryAgain')} onPress={() => lookUp(storedCode)} />
        )}
      </Card>
    </View>
  );
}

interface Titled {
  title: string;
  picture: ImageSourcePropType;
}

/**
 * The cap on font scaling keeps the titles within three narrow columns of equal width.
 */
const MethodButton = ({ title, picture, onPress }: Titled & { onPress: () => unknown }) => (
  <Touchable label={title} onPress={onPress} style={styles.method}>
    <Icon source={picture} size={32} />
    <Text maxFontSizeMultiplier={tightScale} style={styles.methodTitle}>
      {title}
    </Text>
  </Touchable>
);

/**
 * `accessible` makes a screen reader announce title and value as one element. An empty string gets
 * the dash too, just like a missing value.
 */
const Fact = ({ title, picture, value }: Titled & { value?: string }) => (
  <View accessible style={styles.fact}>
    <Icon source={picture} size={22} />
    <View style={styles.texts}>
      <Text style={styles.factTitle}>{title}</Text>
      <Text style={value ? type.body : styles.blank}>{value || '–'}</Text>
    </View>
  </View>
);

/**
 * `flex` on `texts` limits the text to the space beside the icon, so a long address wraps inside
 * the card.
 */
const styles = StyleSheet.create({
  choice: { gap: hp(16) },
  methods: { flexDirection: 'row', gap: wp(10) },
  method: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(14),
    borderWidth: 1,
    flex: 1,
    gap: hp(8),
    paddingHorizontal: wp(6),
    paddingVertical: hp(16),
  },
  methodTitle: { ...type.note, textAlign: 'center' },
  card: { gap: hp(16), paddingVertical: hp(18) },
  fact: { alignItems: 'center', flexDirection: 'row', gap: wp(14) },
  texts: { flex: 1, gap: hp(2) },
  factTitle: { ...type.small, color: colors.faint },
  blank: { ...type.body, color: colors.grey },
});
