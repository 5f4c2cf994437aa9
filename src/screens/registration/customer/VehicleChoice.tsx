/*
 * Shows the selected vehicle and opens a list of the customer's own vehicles to change it. Whether
 * the list is open is held in `VehicleChoice`, and the list is mounted just while open, so its
 * search starts blank each time. A tap on an option closes the list and hands the complete vehicle
 * to `onChoose`; storing it, and clearing tyres if need be, is left to the caller.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { customerVehicles } from '@/api/vehicles';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { OptionList } from '@/components/pickers/OptionList';
import { chosenOption, searchOptions } from '@/components/pickers/options';
import { PickerField } from '@/components/pickers/PickerField';
import { PickerModal, PickerTop } from '@/components/pickers/PickerModal';
import { PickerSearch } from '@/components/pickers/PickerSearch';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type CustomerVehicle } from '@/contract/vehicles';
import { useTexts } from '@/i18n/useTexts';
import { goTo, marketRoute } from '@/services/navigation';
import { useQuery } from '@/services/queries';

import { type VehicleRules } from './markets/types';

interface Props {
  /**
   * `searchable` replaces the sheet's title with a search field, and `locksRegistered` locks
   * vehicles that have an active registration.
   */
  rules: VehicleRules;
  /**
   * Undefined until one is chosen.
   */
  vehicle?: CustomerVehicle;
  /** The selected vehicle's plate, formatted for the market. */
  plateNumber: string;
  onChoose: (vehicle: CustomerVehicle) => void;
}

/** Lets the customer pick one of their vehicles or add a new one. */
export function VehicleChoice({ plateNumber, ...choice }: Props) {
  const { t } = useTexts();
  const [open, setOpen] = useState(false);
  const { vehicle } = choice;
  const title = t('consumer_register_tyre.select_add_vehicle');
  // Leaves out a missing name together with its blank. A vehicle with neither make nor model gives
  // an empty string, and the line isn't rendered.
  const kind = [vehicle?.manufacturerName, vehicle?.modelName].filter(Boolean).join(' ');

  return (
    <>
      <PickerField
        name="vehicle"
        placeholder={title}
        text={plateNumber}
        open={open}
        onPress={() => setOpen(true)}
      />
      <View accessible style={styles.chosen}>
        <Icon
          source={plateNumber ? images.plateNumberIcon : images.plateNumberGreyIcon}
          size={22}
        />
        <Text style={plateNumber ? styles.plate : styles.faint}>
          {plateNumber || t('consumer_register_tyre.choose_car')}
        </Text>
        {kind !== '' && <Text style={styles.faint}>{kind}</Text>}
      </View>
      {open && <VehicleList {...choice} title={title} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * The plate is left out because the list finds the selected option from `vehicle`.
 */
interface ListProps extends Omit<Props, 'plateNumber'> {
  title: string;
  onClose: () => void;
}

/** Selects a vehicle only on an explicit tap, because changing it clears the entered tyres. */
function VehicleList({ title, rules, vehicle, onChoose, onClose }: ListProps) {
  const { t } = useTexts();
  // `error` and `vehicles` can both be set, when data from an earlier load is still there. The
  // error then appears above the list.
  const { data: vehicles, error, fetching, reload } = useQuery(customerVehicles());
  const [searched, setSearched] = useState('');
  // A list that was empty may have got its first vehicle since.
  const outdated = fetching && vehicles?.length === 0;
  // Stays undefined until there is data, which is different from an empty list. `own` travels with
  // the option so that a tap can return the whole vehicle, not just its id.
  const options = vehicles?.map((own) => ({
    id: own.id,
    name: own.plateNumber ?? '–',
    locked: rules.locksRegistered && own.hasActiveRegistration,
    own,
  }));

  // The list stays open underneath that screen, and shows the new vehicle on return.
  const add = () => {
    // A leftover search could hide the new vehicle on return.
    setSearched('');
    goTo(marketRoute('ConsumerAddAndEditVehicle'), { type: 'add' });
  };

  // The list is left out if loading failed and there is no data, so that the error stands alone.
  // An `outdated` empty list is passed on as undefined, like one that hasn't loaded, so that it
  // isn't presented as having no result.
  return (
    <PickerModal title={title} sheet={!rules.searchable} onClose={onClose}>
      <PickerTop onCancel={onClose}>
        {rules.searchable ? <PickerSearch value={searched} onChangeText={setSearched} /> : title}
      </PickerTop>
      <Touchable label={t('add_vehicle')} onPress={add} style={styles.add}>
        <Icon source={images.addIcon} size={18} />
        <Text style={styles.addText}>{t('add_vehicle')}</Text>
      </Touchable>
      {error && (
        <View style={styles.error}>
          <LoadError error={error} retry={reload} />
        </View>
      )}
      {(options ?? !error) && (
        <OptionList
          options={outdated ? undefined : options && searchOptions(searched.trim(), options)}
          chosen={chosenOption(options ?? [], vehicle)}
          onChoose={({ own }) => {
            // The tapped vehicle may be the one already selected. `takeVehicle` then recognises it
            // and keeps the tyres.
            onClose();
            onChoose(own);
          }}
        />
      )}
    </PickerModal>
  );
}

/**
 * The `add` row takes the larger of `minTouchSize` and its scaled height, so scaling can't make it
 * too small to tap.
 */
const styles = StyleSheet.create({
  chosen: {
    alignItems: 'center',
    columnGap: wp(10),
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: hp(32),
  },
  plate: { ...type.title, fontWeight: '600' },
  faint: { ...type.note, color: colors.faint },
  add: {
    alignItems: 'center',
    borderBottomColor: colors.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: wp(12),
    marginBottom: hp(6),
    marginHorizontal: wp(20),
    minHeight: Math.max(minTouchSize, hp(50)),
    paddingHorizontal: wp(12),
  },
  addText: { ...type.body, color: colors.accent, flex: 1 },
  error: { paddingHorizontal: wp(20) },
});
