import { type Ref } from 'react';
import { StyleSheet, TextInput as PlainInput, type TextInputProps } from 'react-native';

import { useOwnScale } from '@/platform/textSize';
import { market } from '@/services/markets';

import { useFace } from './fonts';
import { between, colors, hp, largestScale } from './theme';

/** An entry field that neither corrects nor fills in anything: codes, plates and names are typed. */
export function TextInput({
  style,
  maxFontSizeMultiplier,
  ...props
}: TextInputProps & { ref?: Ref<PlainInput> }) {
  const face = useFace(market().brandInput);
  const { fontSize = hp(16) } = StyleSheet.flatten(style) ?? {};
  const limit = maxFontSizeMultiplier ?? largestScale;
  const ownScale = useOwnScale();
  const scale = between(1, ownScale, limit);
  return (
    <PlainInput
      autoCorrect={false}
      autoCapitalize="none"
      autoComplete="off"
      spellCheck={false}
      placeholderTextColor={colors.faint}
      selectionColor={colors.accent}
      allowFontScaling={ownScale <= 1}
      maxFontSizeMultiplier={limit}
      {...props}
      style={[styles.input, face, style, { fontSize: fontSize * scale }]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    color: colors.input,
    includeFontPadding: false,
    paddingVertical: 0,
    textAlignVertical: 'center',
  },
});
