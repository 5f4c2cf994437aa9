import { type Ref, useLayoutEffect, useState } from 'react';
import { StyleSheet, TextInput as PlainInput, type TextInputProps } from 'react-native';

import { useManualFontScale } from '@/platform/textSize';
import { market } from '@/services/markets';

import { useFontStyle } from './fonts';
import { between, colors, largestScale, type } from './theme';

/** An input without autocorrect or autofill, since users mostly type codes, plates and names. */
export function TextInput({
  style,
  maxFontSizeMultiplier,
  value,
  ...props
}: Omit<TextInputProps, 'onChange'> & { ref?: Ref<PlainInput> }) {
  const font = useFontStyle(market().brandInput);
  const { fontSize = type.field.fontSize } = StyleSheet.flatten(style) ?? {};
  const limit = maxFontSizeMultiplier ?? largestScale;
  const ownScale = useManualFontScale();
  const scale = between(1, ownScale, limit);
  const [typed, keepTyped] = useTypedText(value);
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
      onChange={keepTyped}
      style={[styles.input, font, style, { fontSize: fontSize * scale }]}
    />
  );
}

interface ChangeEvent {
  /** Only browsers tell whether an input method is composing the text. */
  nativeEvent: { text: string; isComposing?: boolean };
  target: unknown;
}

/**
 * Keeps the typed text for one render. In an `Overlay` the new `value` arrives one render after the
 * keystroke. Until then a phone would write the old text back, which interrupts Korean and Japanese
 * composition (`useTextInputStateSynchronization` in react-native's TextInput.js).
 *
 * In a browser a formatted `value` interrupts it too, so there it waits for the composition's end.
 */
function useTypedText(value?: string) {
  const [typed, setTyped] = useState<{ text: string; composedIn?: HTMLInputElement }>();
  useLayoutEffect(() => {
    const field = typed?.composedIn;
    // eslint-disable-next-line react-hooks/set-state-in-effect -- batched with the overlay's update
    if (!field || value === typed.text) return setTyped(undefined);
    // Some browsers report the last change after this event.
    const end = () => field.value === typed.text && setTyped(undefined);
    field.addEventListener('compositionend', end);
    return () => field.removeEventListener('compositionend', end);
  }, [typed, value]);
  const keepTyped = ({ nativeEvent: { text, isComposing }, target }: ChangeEvent) =>
    setTyped({ text, composedIn: isComposing ? (target as HTMLInputElement) : undefined });
  return [typed?.text, keepTyped] as const;
}

const styles = StyleSheet.create({
  input: {
    color: colors.input,
    includeFontPadding: false,
    paddingVertical: 0,
    textAlignVertical: 'center',
  },
});
