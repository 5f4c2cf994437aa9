/*
 * Draws a coupon's header from texts and flags that the list has worked out, and keeps no state
 * itself. A badge and status line stand above the title when there is something to show, and an
 * arrow shows whether the coupon is open. The whole row is a single button whose label combines
 * the same texts for screen readers.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';

interface Props {
  title?: string;
  /**
   * A text key and not a finished text: it is translated here, and `notWin` also selects a paler
   * background.
   */
  badge?: TextKey;
  statusLine?: string;
  /** Whether the row is highlighted to draw the customer's attention. */
  highlighted: boolean;
  open: boolean;
  onPress: () => void;
}

/** A coupon's header row in the list. Pressing it expands the coupon. */
export function CouponRow({ title, badge, statusLine, highlighted, open, onPress }: Props) {
  const { t } = useTexts();
  // Stays undefined without a badge, so the upper line can then depend on the status line alone.
  const result = badge && t(badge);
  // Filtering drops absent parts and their commas: title 'A', no badge and status 'B' give 'A, B'.
  // A missing title falls back to the general coupon title in this label, while the visible title
  // stays empty.
  return (
    <Touchable
      label={[title ?? t('coupon.title'), result, statusLine].filter(Boolean).join(', ')}
      aria-expanded={open}
      onPress={onPress}
      style={[styles.row, highlighted && styles.highlighted]}
    >
      {(result ?? statusLine) && (
        <View style={styles.line}>
          {result && (
            <Text style={[styles.badge, badge === 'notWin' && styles.lost]}>{result}</Text>
          )}
          <Text style={styles.status}>{statusLine}</Text>
        </View>
      )}
      <View style={styles.line}>
        <Text style={[styles.title, highlighted && styles.highlightedTitle]}>{title}</Text>
        <Icon source={open ? images.liftupIconBlack : images.dropdownIconBlack} size={16} />
      </View>
    </Touchable>
  );
}

/**
 * The row has a minimum height and no fixed one, so long texts can make it taller. The badge needs
 * `overflow: 'hidden'` for its background to follow the rounded corners on iOS. The status text
 * fills the rest of its line, which keeps it at the right edge with or without a badge.
 */
const styles = StyleSheet.create({
  row: {
    // Both black and white text are readable on this grey.
    backgroundColor: '#757575',
    borderRadius: wp(14),
    gap: hp(6),
    justifyContent: 'center',
    minHeight: hp(76),
    paddingHorizontal: wp(14),
    paddingVertical: hp(10),
  },
  highlighted: { backgroundColor: colors.accent },
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  badge: {
    ...type.tiny,
    backgroundColor: colors.accent,
    borderRadius: wp(8),
    color: 'black',
    fontWeight: '600',
    maxWidth: '60%',
    overflow: 'hidden',
    paddingHorizontal: wp(8),
    paddingVertical: hp(2),
  },
  lost: { backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  status: { ...type.small, color: 'black', flex: 1, textAlign: 'right' },
  title: { ...type.title, flex: 1, fontWeight: '700' },
  highlightedTitle: { color: 'black' },
});
