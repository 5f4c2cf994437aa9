import { useNavigation } from '@react-navigation/native';
import { type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text, useLargeText, useTextScale } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable, type TouchableProps } from '@/components/Touchable';

import { type TileState } from './tiles';

interface TileProps extends TileState {
  title: string;
  onPress: () => void;
}

/** Ignores presses once the home screen has lost focus, so a double tap navigates only once. */
function Tile({ onPress, ...props }: TouchableProps & { onPress: () => void }) {
  const navigation = useNavigation();
  return <Touchable {...props} onPress={() => navigation.isFocused() && onPress()} />;
}

/** The row with the two main actions. */
export const ActionTiles = ({ children }: { children: ReactNode }) => (
  <View style={[styles.actions, { maxHeight: hp(184) * useTextScale() }]}>{children}</View>
);

export const ActionTile = ({
  title,
  picture,
  faded,
  inert,
  onPress,
}: TileProps & { picture: ImageSourcePropType }) => (
  <Tile
    label={title}
    disabled={inert}
    onPress={onPress}
    style={[styles.action, faded && styles.fadedAction]}
  >
    <View style={styles.badge}>
      <Icon source={picture} size={48} />
    </View>
    <Text style={styles.actionTitle}>{title}</Text>
  </Tile>
);

interface ListTileProps extends TileProps {
  description: string;
  /** The number of entries, shown as a dash until `value` has loaded. Omitted for customers. */
  count?: { value?: number };
  /** Rendered before the count. */
  notice?: ReactNode;
  /** An extra line that names another use of the list, such as filing a case. */
  also?: string;
}

/** A tile that opens a list and shows its number of entries. */
export const ListTile = ({
  title,
  description,
  count,
  notice,
  also,
  faded,
  hidden,
  onPress,
}: ListTileProps) => {
  const scale = useTextScale();
  // Tiles share the remaining height up to a maximum, which doesn't apply to large text.
  const maxHeight = useLargeText() ? undefined : hp(104) * scale;
  return hidden ? null : (
    <View style={[styles.list, { maxHeight }]}>
      <Tile
        label={[title, count?.value, also].filter((part) => part !== undefined).join(', ')}
        accessibilityHint={description}
        onPress={onPress}
        style={[styles.texts, { flexBasis: wp(110) * scale }, faded && styles.fadedList]}
      >
        <Text style={styles.listTitle}>{title}</Text>
        <Text style={styles.description}>{description}</Text>
        {also && <Text style={styles.also}>{also}</Text>}
      </Tile>
      {notice}
      {/* The tile's second touch area. It is split because the notice is a separate button. */}
      <Tile
        label={title}
        aria-hidden
        tabIndex={-1}
        onPress={onPress}
        style={[styles.end, faded && styles.fadedList]}
      >
        {count && (
          <Text style={[styles.count, count.value === undefined && styles.unknown]}>
            {count.value ?? '–'}
          </Text>
        )}
        <Icon source={images.enterIcon} size={16} />
      </Tile>
    </View>
  );
};

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexGrow: 1, gap: wp(12) },
  action: {
    alignItems: 'center',
    backgroundColor: colors.accent,
    borderRadius: wp(16),
    flex: 1,
    gap: hp(10),
    justifyContent: 'center',
    minHeight: hp(148),
    paddingHorizontal: wp(8),
    paddingVertical: hp(14),
  },
  fadedAction: { backgroundColor: '#d4d4d8', opacity: 0.7 },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.onAccent,
    borderRadius: wp(36),
    height: wp(72),
    justifyContent: 'center',
    width: wp(72),
  },
  actionTitle: {
    ...type.body,
    color: colors.onAccent,
    fontWeight: '600',
    textAlign: 'center',
  },
  // If large text needs the full width, the count wraps below it.
  list: {
    alignContent: 'stretch',
    alignItems: 'center',
    backgroundColor: 'rgba(40, 40, 46, 0.94)',
    borderRadius: wp(16),
    flexDirection: 'row',
    flexGrow: 1,
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    minHeight: Math.max(minTouchSize, hp(78)),
  },
  fadedList: { opacity: 0.5 },
  texts: {
    alignSelf: 'stretch',
    flexGrow: 1,
    gap: hp(3),
    justifyContent: 'center',
    paddingLeft: wp(18),
    paddingVertical: hp(12),
  },
  listTitle: { ...type.body, fontWeight: '600' },
  description: { ...type.small, color: colors.faint },
  also: { ...type.small, color: colors.accent, fontWeight: '600' },
  end: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: wp(10),
    paddingLeft: wp(8),
    paddingRight: wp(16),
  },
  count: {
    ...type.headline,
    fontVariant: ['tabular-nums'],
    fontWeight: '600',
    minWidth: wp(30),
    textAlign: 'right',
  },
  unknown: { opacity: 0.3 },
});
