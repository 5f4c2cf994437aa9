import { type Ref, useLayoutEffect, useState } from 'react';
import { StyleSheet, TextInput as PlainInput, type TextInputProps } from 'react-native';

import { useManualFontScale } from '@/platform/textSize';
import { market } from '@/services/markets';

import { useFontStyle } from './fonts';
import { between, colors, hp, largestScale } from './theme';

/** An input without autocorrect or autofill, since users mostly type codes, plates and names. */
export function TextInput({
  style,
  maxFontSizeMultiplier,
  value,
  onChangeText,
  ...props
}: TextInputProps & { ref?: Ref<PlainInput> }) {
  const font = useFontStyle(market().brandInput);
  const { fontSize = hp(16) } = StyleSheet.flatten(style) ?? {};
  const limit = maxFontSizeMultiplier ?? largestScale;
  const ownScale = useManualFontScale();
  const scale = between(1, ownScale, limit);
  const [typed, setTyped] = useTypedText();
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
      value={typed ?? value}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(text);
      }}
      style={[styles.input, font, style, { fontSize: fontSize * scale }]}
    />
  );
}

/**
 * Keeps the typed text for one render. In an `Overlay` the new `value` arrives one render after the
 * keystroke. Until then a phone would write the old text back, which interrupts Korean and Japanese
 * composition (`useTextInputStateSynchronization` in react-native's TextInput.js).
 */
function useTypedText() {
  const [typed, setTyped] = useState<string>();
  // eslint-disable-next-line react-hooks/set-state-in-effect -- batched with the overlay's update
  useLayoutEffect(() => setTyped(undefined), [typed]);
  return [typed, setTyped] as const;
}

const styles = StyleSheet.create({
  input: {
    color: colors.input,
    includeFontPadding: false,
    paddingVertical: 0,
    textAlignVertical: 'center',
  },
});
