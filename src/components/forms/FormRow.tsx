import { type ComponentProps, type ReactNode, useState } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Icon } from '../Icon';
import { Text } from '../Text';
import { TextInput } from '../TextInput';
import { colors, hp, thumb, type, wp } from '../theme';
import { TipBadge, type TipProps } from './TipBadge';

/** What every row of a form can say about its field. */
export interface RowProps {
  label?: string;
  /** Marks the field with a star. */
  required?: boolean;
  /** Stands before the label. */
  icon?: ImageSourcePropType;
  /** Explains the field behind a "?". */
  tip?: TipProps;
  /** Stands at the right end of the label's line: a count, a unit, a link. */
  note?: ReactNode;
  /** What is wrong with what was entered. */
  fault?: string;
  labelStyle?: StyleProp<TextStyle>;
}

/** A field under its label. Rows have no space around them: the form's own gap sets them apart. */
export function FormRow({ children, fault, ...row }: RowProps & { children: ReactNode }) {
  return (
    <View style={styles.row}>
      {(row.label || row.icon) && <Header {...row} />}
      {children}
      {fault && (
        <Text role="alert" numberOfLines={1} style={styles.fault}>
          {fault}
        </Text>
      )}
    </View>
  );
}

const Header = ({ label, required, icon, tip, note, labelStyle }: RowProps) => (
  <View style={styles.header}>
    {icon && <Icon source={icon} size={18} />}
    {label && (
      <Text style={[styles.label, labelStyle]}>
        {label}
        {required && <Text style={styles.star}>{'\u00a0*'}</Text>}
      </Text>
    )}
    {tip && <TipBadge {...tip} />}
    {note && <View style={styles.note}>{affix(note)}</View>}
  </View>
);

/** The box around what is entered; several inputs can share one. It lights up with the focus. */
export function FieldBox({
  children,
  style,
}: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const [active, setActive] = useState(false);
  return (
    <View
      onFocus={() => setActive(true)}
      onBlur={() => setActive(false)}
      style={[fieldBox.box, active && fieldBox.active, style]}
    >
      {children}
    </View>
  );
}

/** An input that fills its box. */
export const FieldInput = ({ style, ...props }: ComponentProps<typeof TextInput>) => (
  <TextInput {...props} style={[styles.input, props.multiline && styles.area, style]} />
);

/** Words get the quiet look that stands beside a field's own; anything else stays as it is. */
export const affix = (part: ReactNode) =>
  typeof part === 'string' || typeof part === 'number' ? (
    <Text style={styles.affix}>{part}</Text>
  ) : (
    part
  );

export const fieldBox = StyleSheet.create({
  box: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(10),
    borderWidth: 1,
    flexDirection: 'row',
    gap: wp(10),
    minHeight: Math.max(thumb, hp(48)),
    paddingHorizontal: wp(14),
  },
  active: { borderColor: colors.accent },
  closed: { backgroundColor: 'transparent' },
});

const styles = StyleSheet.create({
  row: { gap: hp(8), width: '100%' },
  header: { alignItems: 'center', flexDirection: 'row', gap: wp(6) },
  label: { ...type.note, color: colors.soft, flexShrink: 1 },
  star: { ...type.note, color: colors.accent },
  note: { alignItems: 'flex-end', flexGrow: 1 },
  // Stands in the gap below, so that nothing moves away from under a finger.
  fault: {
    ...type.tiny,
    bottom: -hp(15),
    color: colors.error,
    left: wp(4),
    position: 'absolute',
    right: 0,
  },
  input: {
    ...type.body,
    alignSelf: 'stretch',
    flex: 1,
    minWidth: 0,
    // The box shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  area: { minHeight: hp(96), paddingVertical: hp(12), textAlignVertical: 'top' },
  affix: { ...type.small, color: colors.faint },
});
