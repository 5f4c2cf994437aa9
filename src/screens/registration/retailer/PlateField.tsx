/*
 * Shows a plate as one input or as two and passes the parent a whole plate at each keystroke. The
 * plate itself lives in the parent; the state here just decides about focus and when a fault may
 * be shown. Typed text goes through `form.typed` and then `whole`, which keeps the joined number
 * in step with its parts. `finishedPlate` does the same with `form.left` for a plate that is no
 * longer being typed.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput } from 'react-native';

import { FieldBox, FieldInput, FormRow } from '@/components/forms/FormRow';
import { Spinner } from '@/components/Loading';
import { Text } from '@/components/Text';
import { colors } from '@/components/theme';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { joinPlate } from '@/services/formats';

import { type Plate, type VehicleStep } from './markets/types';

type Form = VehicleStep['plate'];
type Part = keyof Plate;

interface Props {
  form: Form;
  plate: Plate;
  /** The service is being asked about the plate. */
  looking: boolean;
  onChange: (plate: Plate) => void;
  /**
   * Called whenever an input loses focus, so with a split plate also on the way from the first
   * part to the second.
   */
  onLeave: () => unknown;
}

/** A plate in one field or, where plates are written so, in two. */
export function PlateField({ form, plate, looking, onChange, onLeave }: Props) {
  const { t } = useTexts();
  // True from leaving an input until the next keystroke, so no fault appears while someone is
  // typing.
  const [left, setLeft] = useState(false);
  // Kept from the first render: focus depends on whether the plate was empty on opening, not on
  // what is typed later.
  const [empty] = useState(plate.plateNumber === '');
  const end = useRef<PlainInput>(null);

  const input = (part: Part, placeholder: TextKey) => (
    <FieldInput
      ref={part === 'plateEnd' ? end : undefined}
      aria-label={`${t('register_tyre.step_one.vehicle_plate_number')}${form.split ? ` ${t(placeholder)}` : ''}`}
      placeholder={t(placeholder)}
      autoCapitalize="characters"
      autoFocus={empty && part !== 'plateEnd'}
      returnKeyType={part === 'plateHead' ? 'next' : 'done'}
      submitBehavior={part === 'plateHead' ? 'submit' : 'blurAndSubmit'}
      onSubmitEditing={() => part === 'plateHead' && end.current?.focus()}
      value={plate[part] ?? ''}
      onChangeText={(text) => {
        setLeft(false);
        // The other part is carried along. If the end is 1234 and AB is typed as the head, the
        // parent gets both parts and the number joined from them.
        onChange(whole(form, { ...plate, [part]: form.typed(text) }));
      }}
      onBlur={() => {
        setLeft(true);
        onLeave();
      }}
    />
  );

  // A split plate counts as complete once both parts have text. Without this, moving on to the
  // second input would already report the plate as invalid.
  const complete = form.split ? plate.plateHead && plate.plateEnd : plate.plateNumber;
  return (
    <FormRow
      label={t('register_tyre.step_one.vehicle_plate_number')}
      required
      fault={left && complete && !form.valid(plate) ? t('plate_number_tip') : undefined}
    >
      <FieldBox>
        {form.split ? (
          <>
            {input('plateHead', 'common.placeholder.vehicleInfo.vehiclePlateHead')}
            <Text style={styles.dash}>—</Text>
            {input('plateEnd', 'common.placeholder.vehicleInfo.vehiclePlateEnd')}
          </>
        ) : (
          input('plateNumber', 'register_tyre.step_one.vehicle_plate_number_placeholder')
        )}
        {looking && <Spinner size={18} />}
      </FieldBox>
    </FormRow>
  );
}

/** With its two parts joined, where it has them. */
const whole = ({ split }: Form, { plateNumber, plateHead = '', plateEnd = '' }: Plate): Plate =>
  split ? { plateHead, plateEnd, plateNumber: joinPlate(plateHead, plateEnd) } : { plateNumber };

/** What a plate becomes when nobody types in it any more. */
export const finishedPlate = (form: Form, { plateNumber, plateHead, plateEnd }: Plate): Plate =>
  whole(form, {
    plateNumber: form.left(plateNumber),
    plateHead: form.left(plateHead ?? ''),
    plateEnd: form.left(plateEnd ?? ''),
  });

const styles = StyleSheet.create({
  dash: { color: colors.faint },
});
