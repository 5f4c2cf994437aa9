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
import { RowContext, useControl, useInvalid, useRowState } from './rowState';
import { TipBadge, type TipProps } from './TipBadge';

/** The props that all form rows share. */
export interface RowProps {
  /** The field's name in the form's rules, which use it to show errors on this row. */
  name?: string;
  label?: string;
  /** Help text shown below the label. */
  hint?: string;
  /** Marks the field with a star. */
  required?: boolean;
  /** Shown before the label. */
  icon?: ImageSourcePropType;
  /** Adds a "?" button that opens an explanation. */
  tip?: TipProps;
  /** A count, unit or link shown at the right end of the label's line. */
  note?: ReactNode;
  /** An error message, shown for as long as it is set. */
  error?: string;
  labelStyle?: StyleProp<TextStyle>;
}

interface FormRowProps extends RowProps {
  children: ReactNode;
  /** Only highlights the control on error, since an error text would shift the next checkbox. */
  hideErrorText?: boolean;
}

/** A field under its label. Rows have no margin; the form's `gap` separates them. */
export function FormRow({ children, name, hint, error, hideErrorText, ...header }: FormRowProps) {
  const [element, row] = useRowState(name, header.required, error);
  return (
    <View ref={element} collapsable={false} style={styles.row}>
      {(header.label || header.icon) && <Header {...header} />}
      {hint && <Text style={styles.affix}>{hint}</Text>}
      <RowContext value={row}>{children}</RowContext>
      {row.message && (
        // A validation error needs no alert role, since the prompt box has announced it already.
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

/** The bordered box around one or more inputs. It is highlighted on focus. */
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

/** A button that looks like a field. A change of `value` clears the row's validation error. */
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

/** Wraps a string or number in muted text, and returns anything else unchanged. */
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
    // A full-size touch target plus the border.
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
