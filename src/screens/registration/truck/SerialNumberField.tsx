import { type Ref, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';

import { truckTyre } from '@/api/registration';
import { FormText } from '@/components/forms/FormText';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { ScanButton } from '@/components/ScanButton';
import { Text } from '@/components/Text';
import { colors, type, wp } from '@/components/theme';
import { useTips } from '@/components/tyres/tips';
import { useTexts } from '@/i18n/useTexts';
import { scanCode } from '@/services/camera';
import { useQuery } from '@/services/queries';
import { factsOf, sizeText } from '@/services/tyreFacts';

import { serialField } from './truckTyres';

interface Props {
  ref?: Ref<TextInput>;
  /** The tyre's position in the list, starting at 1. */
  place: number;
  value: string;
  onChange: (serialNumber: string) => void;
  /** Whether a field above has the same serial number. */
  twice: boolean;
  /** Called on the return key, which hardware scanners send too, to focus the next field. */
  onNext: () => void;
  last: boolean;
}

/** The serial number field of one truck tyre. Shows the pattern and size once they are found. */
export function SerialNumberField({ ref, place, value, onChange, twice, onNext, last }: Props) {
  const { t } = useTexts();
  const tips = useTips();
  // Updated on blur or scan, so a half-typed number is neither looked up nor shown as an error.
  const [entered, setEntered] = useState(value);
  const settled = value !== '' && value === entered;
  const { data: found, fetching } = useQuery(settled && !twice && truckTyre(entered));

  const unknown = found?.known === false && !fetching;
  const error = twice
    ? 'consumer_register_tyre.add_same_tip'
    : unknown && 'common.tips.invalid_serial_number_tip';

  const scan = async () => {
    const code = await scanCode();
    if (!code) return;
    onChange(code.data);
    setEntered(code.data);
  };

  return (
    <View style={styles.tyre}>
      <FormText
        ref={ref}
        name={serialField(place - 1)}
        error={settled && error ? t(error) : undefined}
        label={`${t('register_tt.step_one.serial_number_tyre')} ${place}`}
        required
        tip={tips.serial_number_tip}
        placeholder={t('register_tt.step_one.serial_number_tyre_placeholder')}
        keyboardType="numbers-and-punctuation"
        returnKeyType={last ? 'done' : 'next'}
        submitBehavior={last ? 'blurAndSubmit' : 'submit'}
        onSubmitEditing={onNext}
        value={value}
        onChangeText={onChange}
        onBlur={() => setEntered(value)}
        suffix={<ScanButton place={place} looking={settled && fetching} onPress={scan} />}
      />
      {settled && !twice && found?.known && (
        <View style={styles.found}>
          <Icon source={images.duihaoYellowIcon} size={14} />
          <Text style={styles.facts}>
            {[found.item.productPattern, sizeText(factsOf(found.item))].filter(Boolean).join('  ')}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tyre: { gap: wp(6) },
  found: { alignItems: 'center', flexDirection: 'row', gap: wp(6) },
  facts: { ...type.small, color: colors.soft, flex: 1 },
});
