import { StyleSheet, Text as PlainText, type TextProps } from 'react-native';

import { market } from '@/services/markets';

import { useFace } from './fonts';
import { colors, hp } from './theme';

/** All words of the app: white, in the market's typeface, with room between the lines. */
export function Text({ style, ...props }: TextProps) {
  const { fontWeight, fontSize = hp(16), ...own } = StyleSheet.flatten(style) ?? {};
  const face = useFace(market().brandText, fontWeight);
  return (
    <PlainText
      maxFontSizeMultiplier={1.6}
      {...props}
      style={[styles.text, { fontSize, lineHeight: Math.round(fontSize * 1.3) }, face, own]}
    />
  );
}

// In the browser, links within a text are no elements that the Enter key presses by itself.
globalThis.document?.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && target instanceof HTMLElement && target.matches('span[role=link]')) {
    target.click();
  }
});

const styles = StyleSheet.create({
  text: { color: colors.text, includeFontPadding: false },
});
