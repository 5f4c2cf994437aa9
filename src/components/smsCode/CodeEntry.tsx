import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';

import { Text } from '../Text';
import { TextInput } from '../TextInput';
import { colors, hp, thumb, wp } from '../theme';

const length = 4;

interface Props {
  code: string;
  onChange: (code: string) => void;
  /** The Enter key, where there is one. */
  onSubmit?: () => void;
  /** When a code was sent: the field then takes the focus. */
  sentAt?: number;
}

/** Four boxes over one field that nobody sees: it takes typing, pasting and the phone's suggestion. */
export function CodeEntry({ code, onChange, onSubmit, sentAt }: Props) {
  const { t } = useTexts();
  const field = useRef<PlainInput>(null);
  const [focused, setFocused] = useState(false);
  useEffect(() => {
    if (sentAt) field.current?.focus();
  }, [sentAt]);
  const next = Math.min(code.length, length - 1);
  return (
    <View style={styles.entry}>
      {Array.from({ length }, (_, place) => (
        <View
          key={place}
          style={[
            styles.box,
            code[place] !== undefined && styles.filled,
            focused && place === next && styles.next,
          ]}
        >
          <Text style={styles.digit}>{code[place]}</Text>
        </View>
      ))}
      <TextInput
        ref={field}
        aria-label={t('verification_code_tip')}
        value={code}
        onChangeText={(text) => onChange(digits(text, length))}
        onSubmitEditing={onSubmit}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        caretHidden
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flex: 1, flexDirection: 'row', gap: wp(8) },
  box: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(8),
    borderWidth: 1,
    flex: 1,
    height: Math.max(thumb, hp(48)),
    justifyContent: 'center',
  },
  filled: { borderColor: colors.faint },
  next: { borderColor: colors.accent },
  digit: { fontSize: hp(24), fontWeight: '600' },
  // Some systems take no touches for what they count as invisible.
  field: { ...StyleSheet.absoluteFill, color: 'transparent', opacity: 0.02 },
});
