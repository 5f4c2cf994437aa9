/*
 * Turns one log entry of a coupon into its visible parts, leaving out those that are missing.
 * `Entry` shows the campaign's content and `Shipment` the order details, as separate components so
 * that a caller can put a button between them. Both use `Picture`, which finds out an image's
 * proportions after loading. `EntryBox` gives the parts a common background and spacing.
 */
import { type ReactNode, useState } from 'react';
import { Image, type ImageStyle, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type LogEntry } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';

interface Props {
  /**
   * May be absent: `Entry` and `Shipment` then read from an empty object and leave out what
   * depends on it.
   */
  entry?: LogEntry;
  /** The coupon code, shown in bold after the instruction. */
  code?: string;
}

/** Shows the campaign's picture, subtitle and instruction for a coupon. */
export function Entry({ entry: { pictures, subTitle, instruction } = {}, code }: Props) {
  // The picture's address is also its key, so a different picture starts with fresh state and
  // doesn't inherit an earlier failure or aspect ratio.
  return (
    <>
      {pictures && <Picture key={pictures} uri={pictures} style={styles.picture} />}
      {subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
      {Boolean(instruction || code) && (
        <Text selectable style={styles.text}>
          {instruction}
          {code ? <Text style={styles.strong}>{code}</Text> : null}
        </Text>
      )}
    </>
  );
}

/** Shows a prize's shipment number, or the picture of its order code if there is no number. */
export function Shipment({ entry: { orderNumber, orderCode } = {} }: Pick<Props, 'entry'>) {
  const { t } = useTexts();
  if (!orderNumber && !orderCode) return null;
  // Serves as the visible label and as the description of the order code's picture. If both a
  // number and a picture exist, the number is shown and the picture left out.
  const name = t('coupon.order_code');
  return (
    <View style={styles.shipment}>
      <Text selectable style={styles.text}>
        {name} :{orderNumber && <Text style={styles.strong}> {orderNumber}</Text>}
      </Text>
      {!orderNumber && orderCode && (
        <Picture key={orderCode} uri={orderCode} name={name} style={styles.code} />
      )}
    </View>
  );
}

export const EntryBox = ({ children }: { children: ReactNode }) => (
  <View style={styles.box}>{children}</View>
);

/** Shows a picture in its own aspect ratio. Renders nothing if it fails to load. */
function Picture({ uri, name = '', style }: { uri: string; name?: string; style: ImageStyle }) {
  // A provisional ratio of width to height. A remote image has no height of its own in the layout,
  // so without a ratio it would take up no space before it is measured.
  const [aspectRatio, setAspectRatio] = useState(2);
  const [failed, setFailed] = useState(false);
  // Runs once the image has loaded: 300 by 600 gives 0.5, which makes the picture twice as high as
  // wide. A height of 0 is skipped to avoid dividing by it, and if measuring fails the ratio stays
  // at 2.
  const measure = () =>
    Image.getSize(
      uri,
      (width, height) => height > 0 && setAspectRatio(width / height),
      () => undefined,
    );
  if (failed) return null;
  // The measured ratio comes last in the style, and together with the width from `style` it sets
  // the height. An unnamed picture gets an empty `alt` and no label.
  return (
    <Image
      source={{ uri }}
      alt={name}
      aria-label={name || undefined}
      resizeMode="contain"
      onLoad={measure}
      onError={() => setFailed(true)}
      style={[style, { aspectRatio }]}
    />
  );
}

/**
 * The picture styles set a width and no height, because `Picture` derives the height from the
 * aspect ratio.
 */
const styles = StyleSheet.create({
  box: { backgroundColor: colors.shade, borderRadius: wp(14), gap: hp(14), padding: wp(14) },
  picture: { borderRadius: wp(10), width: '100%' },
  subTitle: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  text: { ...type.body, color: colors.soft, textAlign: 'center' },
  strong: { fontWeight: '700' },
  shipment: { alignItems: 'center', gap: hp(10) },
  code: { borderRadius: wp(8), width: '64%' },
});
