import { type Ref } from 'react';
import { StyleSheet, TextInput as PlainInput, type TextInputProps } from 'react-native';

import { market } from '@/services/markets';

import { useFace } from './fonts';
import { colors, hp, largestScale } from './theme';

/** An entry field that neither corrects nor fills in anything: codes, plates and names are typed. */
export function TextInput({ style, ...props }: TextInputProps & { ref?: Ref<PlainInput> }) {
  const face = useFace(market().brandInput);
  return (
    <PlainInput
      autoCorrect={false}
      autoCapitalize="none"
      autoComplete="off"
      spellCheck={false}
      placeholderTextColor={colors.faint}
      selectionColor={colors.accent}
      maxFontSizeMultiplier={largestScale}
      {...props}
      style={[styles.input, face, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    color: colors.input,
    fontSize: hp(16),
    includeFontPadding: false,
    paddingVertical: 0,
    textAlignVertical: 'center',
  },
});
