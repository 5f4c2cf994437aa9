import { type ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Icon } from './Icon';
import { Text, useLargeText } from './Text';
import { colors, hp, type, wp } from './theme';
import { Touchable } from './Touchable';

interface CardRow {
  icon?: ImageSourcePropType;
  /** A row without text isn't rendered. */
  text?: string | null;
  /** Highlights the text as a warning. */
  warning?: boolean;
  /** Shown at the right end of the row. */
  mark?: ReactNode;
}

export interface CardProps {
  title?: string;
  icon?: ImageSourcePropType;
  /** Text, such as a status, or an element shown to the right of the title. */
  aside?: ReactNode;
  /** Lines of text, each with an optional icon. */
  rows?: CardRow[];
  children?: ReactNode;
  /** Makes the whole card a button. */
  onPress?: () => void;
  /** Greys out the title and the status. */
  dim?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The standard panel of lists and detail pages. */
export function Card({ title, onPress, style, ...content }: CardProps) {
  const inside = <Content title={title} {...content} />;
  if (!onPress) return <View style={[styles.card, style]}>{inside}</View>;
  const { aside, rows = [] } = content;
  const labelParts = [title, typeof aside === 'string' && aside, ...rows.map(({ text }) => text)];
  return (
    <Touchable
      label={labelParts.filter(Boolean).join(', ')}
      onPress={onPress}
      style={[styles.card, style]}
    >
      {inside}
    </Touchable>
  );
}

const Content = ({ rows = [], children, ...head }: CardProps) => (
  <>
    {head.title && <Head {...head} />}
    <CardRows rows={rows} />
    {children}
  </>
);

function Head({ title, icon, aside, dim }: CardProps) {
  const below = useLargeText() && typeof aside === 'string';
  const state = (style?: TextStyle) => (
    <Text style={[styles.state, style, dim && styles.dim]}>{aside}</Text>
  );
  return (
    <View style={styles.header}>
      {icon && <Icon source={icon} size={18} />}
      <View style={styles.titleBox}>
        <Text style={[styles.title, dim && styles.dim]}>{title}</Text>
        {below && state()}
      </View>
      {typeof aside === 'string' ? !below && state(styles.aside) : aside}
    </View>
  );
}

/** Renders a card's rows. Use `small` where space is tight. */
export const CardRows = ({ rows, small }: { rows: CardRow[]; small?: boolean }) =>
  rows.map(
    ({ icon, text, warning, mark }, place) =>
      text && (
        <View key={place} style={[styles.row, small && styles.smallRow]}>
          {icon && <Icon source={icon} size={small ? 13 : 16} />}
          <Text style={[styles.fact, small && styles.small, warning && styles.warning]}>
            {text}
          </Text>
          {mark}
        </View>
      ),
  );

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.panel,
    borderRadius: wp(14),
    gap: hp(10),
    paddingHorizontal: wp(16),
    paddingVertical: hp(14),
  },
  header: {
    alignItems: 'center',
    borderBottomColor: colors.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: wp(8),
    paddingBottom: hp(10),
  },
  titleBox: { flex: 1 },
  title: { ...type.body, fontWeight: '600' },
  state: { ...type.note, color: colors.accent },
  aside: { maxWidth: '50%', textAlign: 'right' },
  dim: { color: colors.faint },
  row: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  smallRow: { gap: wp(6) },
  fact: { ...type.note, color: colors.soft, flex: 1 },
  small: type.tiny,
  warning: { color: colors.accent },
});
