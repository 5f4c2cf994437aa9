import { type ReactNode, useState } from 'react';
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
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable, type TouchableProps } from '../Touchable';
import { RowContext, useControl, useRowState, useInvalid } from './rowState';
import { TipBadge, type TipProps } from './TipBadge';

/** What every row of a form can say about its field. */
export interface RowProps {
  /** What the form's rules call the field, so that they can mark it. */
  name?: string;
  label?: string;
  /** Explains the field, below its label. */
  hint?: string;
  /** Marks the field with a star. */
  required?: boolean;
  /** Stands before the label. */
  icon?: ImageSourcePropType;
  /** Explains the field behind a "?". */
  tip?: TipProps;
  /** Stands at the right end of the label's line: a count, a unit, a link. */
  note?: ReactNode;
  /** What is wrong with what was entered, for as long as it is given. */
  error?: string;
  labelStyle?: StyleProp<TextStyle>;
}

interface FormRowProps extends RowProps {
  children: ReactNode;
  /** A mark shows on the control alone: a line that came and went would move the next box to tick. */
  hideErrorText?: boolean;
}

/** A field under its label. Rows have no space around them: the form's own gap sets them apart. */
export function FormRow({ children, name, hint, error, hideErrorText, ...header }: FormRowProps) {
  const [element, row] = useRowState(name, header.required, error);
  return (
    <View ref={element} collapsable={false} style={styles.row}>
      {(header.label || header.icon) && <Header {...header} />}
      {hint && <Text style={styles.affix}>{hint}</Text>}
      <RowContext value={row}>{children}</RowContext>
      {row.message && (
        // A mark is no alert: the prompt box has read it out already.
        <Text
          id={row.messageId}
          role={row.fieldError ? undefined : 'alert'}
          style={hideErrorText ? styles.unseen : styles.error}
        >
          {row.message}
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
  const invalid = useInvalid();
  return (
    <View
      onFocus={() => setActive(true)}
      onBlur={() => setActive(false)}
      style={[fieldBox.box, active && fieldBox.active, invalid && fieldBox.invalid, style]}
    >
      {children}
    </View>
  );
}

/** A box that is pressed in place of typed in. `value` tells its row when the entry has changed. */
export function FieldButton({ value, style, ...props }: TouchableProps & { value: unknown }) {
  const [button, a11yProps, invalid] = useControl<View>(value);
  return (
    <Touchable
      ref={button}
      {...a11yProps}
      {...props}
      style={[fieldBox.box, props.disabled && fieldBox.closed, invalid && fieldBox.invalid, style]}
    />
  );
}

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
    // A thumb's room within the border.
    minHeight: Math.max(minTouchSize + 2, hp(48)),
    paddingHorizontal: wp(14),
  },
  active: { borderColor: colors.accent },
  invalid: { borderColor: colors.error },
  closed: { backgroundColor: 'transparent' },
});

const styles = StyleSheet.create({
  row: { gap: hp(8), width: '100%' },
  header: { alignItems: 'center', flexDirection: 'row', gap: wp(6) },
  label: { ...type.note, color: colors.soft, flexShrink: 1 },
  star: { ...type.note, color: colors.accent },
  note: { alignItems: 'flex-end', flexGrow: 1 },
  error: { color: colors.error, fontSize: Math.max(13, hp(13)), marginTop: -hp(3) },
  unseen: { display: 'none' },
  affix: { ...type.small, color: colors.faint },
});
