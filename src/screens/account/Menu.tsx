import { Children, type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';

/** A panel of rows with thin lines between them. */
export const Menu = ({ children }: { children: ReactNode }) => (
  <View style={menu.panel}>
    {Children.map(Children.toArray(children), (row, place) => (
      <View style={place > 0 && styles.divided}>{row}</View>
    ))}
  </View>
);

interface RowProps {
  icon?: ImageSourcePropType;
  title: string;
  /** Shown at the right of the row. */
  value?: string;
  /** Makes the row a button, with an arrow. */
  onPress?: () => unknown;
  /** Extra content below the title, inside the pressable area. Needs `onPress`. */
  children?: ReactNode;
}

export function MenuRow({ icon, title, value, onPress, children }: RowProps) {
  const content = (
    <>
      {icon && <Icon source={icon} size={20} />}
      <View style={styles.texts}>
        <Text style={menu.title}>{title}</Text>
        {value ? <Text style={styles.value}>{value}</Text> : null}
      </View>
    </>
  );
  if (!onPress) return <View style={menu.row}>{content}</View>;
  return (
    <Touchable label={value ? `${title}, ${value}` : title} onPress={onPress}>
      <View style={menu.row}>
        {content}
        <Icon source={images.enterIcon} size={12} />
      </View>
      {children}
    </Touchable>
  );
}

/** The menu's styles, for rows that don't use `MenuRow`. */
export const menu = StyleSheet.create({
  panel: { backgroundColor: colors.box, borderRadius: wp(14), paddingHorizontal: wp(16) },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(12),
    minHeight: Math.max(minTouchSize, hp(54)),
    paddingVertical: hp(8),
  },
  title: { ...type.body, flexGrow: 1, flexShrink: 1 },
});

const styles = StyleSheet.create({
  divided: { borderTopColor: colors.line, borderTopWidth: 1 },
  // A value that doesn't fit beside its title goes below it.
  texts: {
    alignItems: 'center',
    columnGap: wp(12),
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  value: { ...type.note, color: colors.soft, flexShrink: 1, maxWidth: '100%' },
});
