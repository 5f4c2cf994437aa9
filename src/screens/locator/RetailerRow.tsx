/*
 * Renders one retailer as a name line with icons and distance, followed by its address lines and
 * optional controls. The same content goes into a plain view or, if `onPress` is given, into a
 * boxed touchable with a spoken label. The caller formats the distance and decides about the
 * badge.
 */
import { type ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { badgeFlag, type NearbyRetailer, shownName } from '@/contract/locator';

/** The highlight colour for retailers that have the badge. */
export const peach = '#ffdab9';

/**
 * Tests a single bit, so other bits don't matter. If the flag were 4, a `userType` of 6 would have
 * the badge and 3 would not. A missing `userType` counts as 0.
 */
export const hasBadge = ({ userType = 0 }: NearbyRetailer) => (userType & badgeFlag) !== 0;

interface Props {
  retailer: NearbyRetailer;
  /**
   * Text that is ready to show. An empty string is left out of the spoken label.
   */
  distance: string;
  /** The address lines. Defaults to street and city. */
  address?: (string | undefined)[];
  badge?: boolean;
  tick?: ImageSourcePropType;
  /**
   * Applied after the default name style, so it wins where both set a property.
   */
  nameStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Makes the whole row pressable, for the pickers. */
  onPress?: () => void;
  /** Controls below the address, for the location tab. */
  children?: ReactNode;
}

/** A retailer in any list of the locator. */
export function RetailerRow({
  retailer,
  distance,
  address = [retailer.address1, [retailer.address5, retailer.city].join(' ').trim()],
  badge,
  tick = images.selectRetailerIcon,
  nameStyle,
  style,
  onPress,
  children,
}: Props) {
  const name = shownName(retailer);
  // Drops missing and empty lines. In the default address, a missing `address5` with the city
  // "City" joins to " City" and is trimmed to "City"; if both are missing, the line is empty and
  // disappears here.
  const lines = address.filter(Boolean);
  const facts = (
    <>
      <View style={styles.head}>
        <Text style={[styles.name, nameStyle]}>{name}</Text>
        <Icon source={tick} size={13} />
        {badge && <Icon source={images.BDIcon} size={40} height={13} />}
        <Text style={styles.distance}>{distance}</Text>
      </View>
      <View>
        {lines.map((line, place) => (
          <Text key={place} style={styles.address}>
            {line}
          </Text>
        ))}
      </View>
      {children}
    </>
  );
  // Without `onPress` the row is no button itself, so controls in `children` aren't nested inside
  // another button.
  if (!onPress) return <View style={[styles.row, style]}>{facts}</View>;
  return (
    <Touchable
      label={[name, distance, ...lines].filter(Boolean).join(', ')}
      onPress={onPress}
      style={[styles.row, styles.box, style]}
    >
      {facts}
    </Touchable>
  );
}

/**
 * A long name shrinks and wraps, while the distance keeps its full width at the right edge.
 */
const styles = StyleSheet.create({
  row: { gap: hp(4) },
  box: {
    backgroundColor: 'rgba(51, 51, 51, 0.7)',
    borderColor: 'transparent',
    borderRadius: wp(14),
    borderWidth: 1,
    paddingHorizontal: wp(14),
    paddingVertical: hp(12),
  },
  head: { alignItems: 'center', flexDirection: 'row', gap: wp(8) },
  name: { ...type.body, color: colors.accent, flexShrink: 1, fontWeight: '600' },
  distance: { ...type.note, color: colors.soft, flexGrow: 1, flexShrink: 0, textAlign: 'right' },
  address: { ...type.small, color: colors.faint },
});
