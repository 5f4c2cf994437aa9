/*
 * Draws the closed state of a picker: a form row with a button that shows the chosen text, or a
 * hint while there is none. It keeps no state, so the picker around it passes in `text` and `open`
 * and reacts to `onPress`. The arrow is a component of its own because other pickers draw it
 * inside their own buttons.
 */
import { type ImageSourcePropType, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { FieldButton, FormRow, type RowProps } from '../forms/FormRow';
import { Icon } from '../Icon';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, type } from '../theme';

/** The props that all pickers share. */
export interface PickerProps extends RowProps {
  /** Shown while nothing is chosen. */
  placeholder?: string;
  /**
   * Also removes the arrow.
   */
  disabled?: boolean;
  /** Replaces the arrow icon. */
  arrow?: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
}

interface Props extends PickerProps {
  text?: string | null;
  open: boolean;
  onPress: () => void;
}

export function PickerField({
  text,
  open,
  onPress,
  placeholder,
  disabled,
  arrow,
  style,
  ...row
}: Props) {
  const { t } = useTexts();
  // Also names the button for screen readers if the row has no label.
  const hint = placeholder ?? t('select_tip');
  return (
    <FormRow {...row}>
      <FieldButton
        value={text}
        role="combobox"
        label={row.label ?? hint}
        aria-expanded={open}
        aria-valuetext={text ?? undefined}
        disabled={disabled}
        onPress={onPress}
        style={style}
      >
        <Text style={[styles.text, !text && styles.placeholder]}>{text || hint}</Text>
        {!disabled && <PickerArrow open={open} picture={arrow} />}
      </FieldButton>
    </FormRow>
  );
}

/**
 * A custom `picture` stays the same whether the list is open or closed, while the default icon
 * changes with `open`.
 */
export const PickerArrow = ({ open, picture }: { open: boolean; picture?: ImageSourcePropType }) =>
  picture ? (
    <Icon source={picture} size={18} />
  ) : (
    <Icon source={open ? images.shouqiIcon : images.xialaIcon} size={14} height={8} />
  );

const styles = StyleSheet.create({
  text: { ...type.field, color: colors.input, flex: 1, paddingVertical: hp(8) },
  placeholder: { color: colors.faint },
});
