import { Image, StyleSheet, View } from 'react-native';

import { type FormOption } from '@/contract/forms';

import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { FormRow, type RowProps } from './FormRow';
import { useControl } from './rowState';

interface Props extends RowProps {
  options: readonly FormOption[];
  value?: unknown;
  /** Receives null when the user presses the selected option again, which clears it. */
  onChange: (value: FormOption['value'] | null) => void;
  disabled?: boolean;
  /** Shows full-width options with several pictures each, instead of two options per row. */
  wide?: boolean;
}

/** A radio group of pictures. */
export const FormRadio = ({ options, value, onChange, disabled, wide, ...row }: Props) => (
  <FormRow {...row}>
    <Options {...{ options, value, onChange, disabled, wide }} label={row.label} />
  </FormRow>
);

function Options({ label, options, value, onChange, disabled, wide }: Props) {
  const [first, a11yProps, invalid] = useControl<View>(value);
  return (
    <View role="radiogroup" aria-label={label} {...a11yProps} style={styles.options}>
      {options.map((option, index) => {
        const chosen = option.value === value;
        const pictures = wide ? (option.imageUrls ?? []) : [option.imageUrl];
        return (
          <Touchable
            key={String(option.value)}
            ref={index === 0 ? first : undefined}
            role="radio"
            label={option.label}
            aria-checked={chosen}
            disabled={disabled}
            onPress={() => onChange(chosen ? null : option.value)}
            style={[
              styles.option,
              wide && styles.wide,
              chosen && styles.chosen,
              invalid && styles.invalid,
            ]}
          >
            <View style={styles.pictures}>
              {pictures.map((uri, position) => (
                <Image
                  key={position}
                  source={{ uri }}
                  alt=""
                  resizeMode="contain"
                  style={wide ? styles.low : styles.square}
                />
              ))}
            </View>
            {option.label !== '' && <Text style={styles.label}>{option.label}</Text>}
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(10) },
  option: {
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(10),
    borderWidth: 1.5,
    flexBasis: '40%',
    flexGrow: 1,
    gap: hp(8),
    maxWidth: '49%',
    overflow: 'hidden',
    padding: wp(8),
  },
  wide: { flexBasis: '100%', maxWidth: '100%' },
  invalid: { borderColor: colors.error },
  chosen: { borderColor: colors.accent },
  pictures: { flexDirection: 'row', gap: wp(10) },
  square: { aspectRatio: 1, flex: 1 },
  low: { flex: 1, height: hp(100) },
  label: { ...type.small, color: colors.soft, textAlign: 'center' },
});
