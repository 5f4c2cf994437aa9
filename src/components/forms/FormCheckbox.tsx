import { type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { Icon } from '../Icon';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useControl } from './rowState';

type Props = {
  value: boolean;
  onChange: (value: boolean) => void;
  /** Shown after the label. */
  icon?: ImageSourcePropType;
} & ({ label: string } | { label: ReactNode; 'aria-label': string });

/** A checkbox with a label. The whole row is pressable. */
export function FormCheckbox({ value, onChange, icon, ...props }: Props) {
  const { label } = props;
  const [box, a11yProps, invalid] = useControl<View>(value);
  return (
    <Touchable
      ref={box}
      {...a11yProps}
      role="checkbox"
      label={'aria-label' in props ? props['aria-label'] : props.label}
      aria-checked={value}
      onPress={() => onChange(!value)}
      style={styles.row}
    >
      <View style={[styles.box, value && styles.ticked, invalid && styles.invalid]}>
        {value && <Icon source={images.checkIcon} size={14} />}
      </View>
      {typeof label === 'string' ? <Text style={styles.label}>{label}</Text> : label}
      {icon && <Icon source={icon} size={18} />}
    </Touchable>
  );
}

export const boxSize = hp(22);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(10),
    minHeight: minTouchSize,
    minWidth: minTouchSize,
    // Keeps the touch target on top of text that overlaps it, as in `ConsentBox`.
    zIndex: 1,
  },
  box: {
    alignItems: 'center',
    borderColor: colors.faint,
    borderRadius: wp(5),
    borderWidth: 1.5,
    height: boxSize,
    justifyContent: 'center',
    width: boxSize,
  },
  invalid: { borderColor: colors.error },
  ticked: { borderColor: colors.accent },
  label: { ...type.note, color: colors.soft, flexShrink: 1 },
});
