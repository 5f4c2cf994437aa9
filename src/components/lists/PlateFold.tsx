import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '../Icon';
import { images } from '../images';
import { PickerArrow } from '../pickers/PickerField';
import { Text, useTextScale } from '../Text';
import { hp, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { Fold } from './Fold';

interface Props {
  plate: string;
  open: boolean;
  onPress: () => void;
  /** Buttons at the end of the row. */
  actions?: ReactNode;
  /** Mounted only while the row is open, so their queries don't run before that. */
  children: ReactNode;
}

/** A collapsible list row for one vehicle. */
export function PlateFold({ plate, open, onPress, actions, children }: Props) {
  // Truck tyres are registered without a vehicle.
  const name = plate || '—';
  // With large text the buttons wrap below the plate.
  const flexBasis = wp(150) * useTextScale();
  return (
    <Fold open={open}>
      <View style={styles.line}>
        <Touchable
          label={name}
          aria-expanded={open}
          onPress={onPress}
          style={[styles.row, { flexBasis }]}
        >
          <Icon source={images.plateNumberIcon} size={22} />
          <Text style={styles.plate}>{name}</Text>
          <PickerArrow open={open} />
        </Touchable>
        {actions}
      </View>
      {open && <View style={styles.inside}>{children}</View>}
    </Fold>
  );
}

const styles = StyleSheet.create({
  line: {
    alignItems: 'center',
    columnGap: wp(6),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
  },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    flexGrow: 1,
    flexShrink: 1,
    gap: wp(12),
    minHeight: hp(58),
  },
  plate: { ...type.lead, flex: 1, fontWeight: '600' },
  inside: { gap: hp(12), paddingBottom: hp(16) },
});
