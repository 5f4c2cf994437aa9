/*
 * Lays out the plate and the vehicle pickers in the order the form's item gives them. The values,
 * the running look-up and the lock all live in the `vehicle` controls, so this component only
 * displays them and passes edits back. Leaving the plate, or choosing from a picker, tells the
 * controls that the plate is finished.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { PlateField } from '@/components/vehicle/PlateField';
import { VehicleFields } from '@/components/vehicle/VehicleFields';
import { useTexts } from '@/i18n/useTexts';

import { plateOnFile } from '../vehicleForm';
import { type VehicleItem } from './types';
import { type FirstVehicleControls } from './useFirstVehicle';

/** The vehicle's fields, under a heading of their own. */
export function VehicleGroup({
  item,
  vehicle,
}: {
  item: VehicleItem;
  vehicle: FirstVehicleControls;
}) {
  const { t } = useTexts();
  const { form, state, change } = vehicle;
  // For a form with `starsWithPlate`, the other fields are marked as required as soon as a plate
  // is entered, and lose the mark when it is emptied. A field that is required anyway keeps it.
  const starred = form.starsWithPlate && state.entry.plateNumber !== '';
  return (
    <View role="group" aria-label={t('common.name.vehicle')} style={styles.group}>
      <View style={styles.heading}>
        <Icon source={images.vehicleIcon} size={20} />
        <Text role="heading" style={styles.title}>
          {t('common.name.vehicle')}
          {item.required && <Text style={styles.star}>{'\u00a0*'}</Text>}
        </Text>
      </View>
      {item.items.map((part, place) =>
        part.field === 'plate' ? (
          <PlateField
            key={place}
            label={t('common.name.vehicleInfo.vehiclePlateNumber')}
            placeholder="common.placeholder.vehicleInfo.vehiclePlateNumber"
            hint={plateOnFile(form, state)}
            required={part.required}
            form={form.plate}
            plate={state.entry}
            locked={state.locked}
            looking={vehicle.looking}
            onChange={change}
            onLeave={() => vehicle.plateLeft(true)}
          />
        ) : (
          <VehicleFields
            key={place}
            fields={[{ ...part, required: part.required || starred }]}
            vehicle={state.entry}
            onChange={(changes) => {
              // On a phone, the plate field may still have the focus.
              vehicle.plateLeft();
              // Must follow `plateLeft`: the choice then counts as made after the look-up began,
              // so a late answer for the plate doesn't overwrite it.
              change(changes);
            }}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { backgroundColor: colors.panel, borderRadius: wp(14), gap: hp(14), padding: wp(14) },
  heading: { alignItems: 'center', flexDirection: 'row', gap: wp(8) },
  title: { ...type.body, flexShrink: 1, fontWeight: '600' },
  star: { ...type.body, color: colors.accent },
});
