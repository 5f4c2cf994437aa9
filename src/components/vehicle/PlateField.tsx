import { useRef, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput } from 'react-native';

import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';

import { FieldInput } from '../forms/FieldInput';
import { FieldBox, fieldBox, FormRow, type RowProps } from '../forms/FormRow';
import { Spinner } from '../Loading';
import { Text } from '../Text';
import { colors } from '../theme';
import { finishedPlate, hasAllParts, type Plate, type PlateForm, wholePlate } from './plates';

interface Props extends RowProps {
  form: PlateForm;
  plate: Plate;
  onChange: (plate: Plate) => void;
  /** Called on blur, after `onChange` has received the same formatted plate. */
  onLeave?: (plate: Plate) => unknown;
  /** Shows a spinner while the plate is being looked up. */
  looking?: boolean;
  /** Makes the field read-only and skips validation, for a plate that is already on file. */
  locked?: boolean;
  autoFocus?: boolean;
  /** Ignored if the plate has two fields. */
  placeholder?: TextKey;
}

/** A plate input with one or two fields, depending on the market. Its name in rules is `plate`. */
export function PlateField({
  form,
  plate,
  onChange,
  onLeave,
  looking,
  locked,
  autoFocus,
  placeholder: example = 'register_tyre.step_one.vehicle_plate_number_placeholder',
  ...row
}: Props) {
  const { t } = useTexts();
  const [left, setLeft] = useState(false);
  const end = useRef<PlainInput>(null);
  const { label = t('register_tyre.step_one.vehicle_plate_number') } = row;
  const complete = hasAllParts(form, plate);
  // Some vehicles on file have only the joined plate, which is shown in one field.
  const inParts = form.split && (complete || !locked);

  const input = (part: keyof Plate, placeholder: TextKey) => (
    <FieldInput
      ref={part === 'plateEnd' ? end : undefined}
      aria-label={inParts ? `${label} ${t(placeholder)}` : label}
      placeholder={t(placeholder)}
      editable={!locked}
      autoCapitalize="characters"
      autoFocus={autoFocus && part !== 'plateEnd'}
      inputMode={part === 'plateEnd' && form.numericEnd ? 'numeric' : undefined}
      returnKeyType={part === 'plateHead' ? 'next' : 'done'}
      submitBehavior={part === 'plateHead' ? 'submit' : 'blurAndSubmit'}
      onSubmitEditing={() => part === 'plateHead' && end.current?.focus()}
      value={plate[part] ?? ''}
      onChangeText={(text) => {
        setLeft(false);
        onChange(wholePlate(form, { ...plate, [part]: form.typed(text) }));
      }}
      onBlur={() => {
        if (locked) return;
        const finished = finishedPlate(form, plate);
        setLeft(true);
        onChange(finished);
        onLeave?.(finished);
      }}
    />
  );

  const wrong = left && !locked && complete && !form.valid(plate);
  return (
    <FormRow name="plate" error={wrong ? t('plate_number_tip') : undefined} {...row} label={label}>
      <FieldBox style={locked && fieldBox.closed}>
        {inParts ? (
          <>
            {input('plateHead', 'common.placeholder.vehicleInfo.vehiclePlateHead')}
            <Text style={styles.dash}>—</Text>
            {input('plateEnd', 'common.placeholder.vehicleInfo.vehiclePlateEnd')}
          </>
        ) : (
          input('plateNumber', example)
        )}
        {looking && <Spinner size={18} />}
      </FieldBox>
    </FormRow>
  );
}

const styles = StyleSheet.create({
  dash: { color: colors.faint },
});
