/*
 * Shows a field for the number of tyres, followed by a serial number field for each tyre. The
 * number decides through `serialNumbers` how many fields there are, and edits go to the parent as
 * partial changes. Lowering the number therefore hides fields without touching the stored list.
 */
import { useRef } from 'react';
import { type TextInput } from 'react-native';

import { FormText } from '@/components/forms/FormText';
import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';

import { SerialNumberField } from './SerialNumberField';
import { serialNumbers, tooManyTyres, type TruckTyres, withSerialNumber } from './truckTyres';

interface Props {
  value: TruckTyres;
  onChange: (changes: Partial<TruckTyres>) => void;
}

/** The form for the number of tyres and the serial number of each. */
export function TruckTyresForm({ value, onChange }: Props) {
  const { t } = useTexts();
  // The inputs by index, so that the return key in one field can focus the next. An unmounted
  // field leaves null and the last one has no successor; the optional call then does nothing.
  const fields = useRef<(TextInput | null)[]>([]);
  // Padded with empty strings: a count of 3 with only 'A' entered gives 'A', '', ''. The third
  // then counts as `twice`, but `SerialNumberField` shows no error while its value is empty.
  const serials = serialNumbers(value);
  return (
    <>
      <FormText
        name="tyreNumber"
        label={t('register_tt.step_one.number_of_tyres')}
        required
        placeholder={t('register_tt.step_one.number_of_tyres_placeholder')}
        inputMode="numeric"
        value={value.tyreNumber}
        onChangeText={(text) => onChange({ tyreNumber: digits(text) })}
        error={tooManyTyres(value, t)}
      />
      {serials.map((serialNumber, index) => (
        <SerialNumberField
          key={index}
          ref={(field) => void (fields.current[index] = field)}
          place={index + 1}
          value={serialNumber}
          onChange={(text) =>
            onChange({ SerialNumberList: withSerialNumber(value.SerialNumberList, index, text) })
          }
          twice={serials.indexOf(serialNumber) !== index}
          onNext={() => fields.current[index + 1]?.focus()}
          last={index === serials.length - 1}
        />
      ))}
    </>
  );
}
