/*
 * Edits a number of uses as text that the parent owns. Typing passes on the digits without a range
 * check, so the text can be empty or too large for a while. The buttons and the blur event all go
 * through `add`, which brings it back into range.
 */
import { StyleSheet, View } from 'react-native';

import { FieldInput } from '@/components/forms/FieldInput';
import { FieldBox, FormRow } from '@/components/forms/FormRow';
import { Text } from '@/components/Text';
import { between, colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { maxCardUses } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';

interface Props {
  /** The text as typed. On blur, it is clamped to the allowed range. */
  value: string;
  /**
   * Can receive an empty or too large number during typing, so the parent has to check the range
   * itself before using it.
   */
  onChange: (text: string) => void;
}

/** The field for a card's number of uses, with plus and minus buttons. */
export function TimesField({ value, onChange }: Props) {
  const { t } = useTexts();
  const label = t('card.issue.time.avaliableTime');
  // `Number` is needed because '1' + 1 would give '11'. At '1', a step down gives 0 and is raised
  // to 1. An empty text counts as 0, so `add(0)` on blur also turns it into '1'.
  const add = (more: number) => onChange(String(between(1, Number(value) + more, maxCardUses)));
  return (
    <FormRow name="times" label={label} required note={t('card.issue.time.maxInputNo')}>
      <View style={styles.row}>
        <Step sign="—" label="One less" onPress={() => add(-1)} />
        <FieldBox style={styles.box}>
          <FieldInput
            aria-label={label}
            inputMode="numeric"
            selectTextOnFocus
            value={value}
            onChangeText={(text) => onChange(digits(text))}
            onBlur={() => add(0)}
            style={styles.number}
          />
        </FieldBox>
        <Step sign="+" label="One more" onPress={() => add(1)} />
      </View>
    </FormRow>
  );
}

const Step = ({ sign, label, onPress }: { sign: string; label: string; onPress: () => void }) => (
  <Touchable label={label} onPress={onPress} style={styles.step}>
    <Text style={styles.sign}>{sign}</Text>
  </Touchable>
);

/**
 * `Math.max` keeps the step buttons from becoming narrower than the minimum touch size when
 * `hp(60)` comes out smaller.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wp(10) },
  box: { flex: 1 },
  number: { ...type.lead, textAlign: 'center' },
  step: {
    alignItems: 'center',
    borderColor: colors.accent,
    borderRadius: wp(10),
    borderWidth: 1,
    justifyContent: 'center',
    minWidth: Math.max(minTouchSize, hp(60)),
  },
  sign: { ...type.title, color: colors.accent },
});
