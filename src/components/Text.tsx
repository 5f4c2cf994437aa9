import { Children, type ReactNode } from 'react';
import { StyleSheet, Text as PlainText, type TextProps } from 'react-native';

import { useLocale } from '@/i18n';
import { useManualFontScale, useSystemFontScale } from '@/platform/textSize';
import { market } from '@/services/markets';

import { useFontStyle } from './fonts';
import { between, colors, hp, largestScale, smallestText } from './theme';

/** All words of the app: white, in the market's typeface, with room between the lines. */
export function Text({ style, maxFontSizeMultiplier, ...props }: TextProps) {
  const { fontWeight, fontSize: wanted = hp(16), ...own } = StyleSheet.flatten(style) ?? {};
  const fontSize = Math.max(smallestText, wanted);
  const line = useLineHeight(fontSize, props.children);
  const limit = maxFontSizeMultiplier ?? largestFor(fontSize);
  const ownScale = useManualFontScale();
  const scale = between(1, ownScale, limit);
  const size = { fontSize: fontSize * scale, lineHeight: (own.lineHeight ?? line) * scale };
  const font = useFontStyle(market().brandText, fontWeight);
  const shrinks = Boolean(own.flex || own.flexShrink) && styles.shrinks;
  return (
    <PlainText
      allowFontScaling={ownScale <= 1}
      maxFontSizeMultiplier={limit}
      {...props}
      style={[styles.text, shrinks, font, own, size]}
    />
  );
}

/** What is large already grows by no more points than usual text does. */
const largestFor = (fontSize: number) => 1 + (largestScale - 1) * Math.min(1, hp(16) / fontSize);

/** Thai sets marks above and below its letters, which a usual line cuts off. */
export function useLineHeight(fontSize: number, content?: ReactNode): number {
  const thai = useLocale() === 'th' || Children.toArray(content).some(isThai);
  return Math.round(fontSize * (thai ? 1.6 : 1.3));
}

const isThai = (child: ReactNode) => typeof child === 'string' && /[\u0e00-\u0e7f]/.test(child);

/** By how much the user's setting enlarges texts, for boxes whose height has to be given. */
export const useTextScale = (): number => between(1, useSystemFontScale(), largestScale);

/** Whether texts are so large that what stands side by side has to go one below the other. */
export const useLargeText = (): boolean => useTextScale() > 1.3;

// In the browser, links within a text are no elements that the Enter key presses by itself.
globalThis.document?.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && target instanceof HTMLElement && target.matches('span[role=link]')) {
    target.click();
  }
});

const styles = StyleSheet.create({
  text: { color: colors.text, includeFontPadding: false },
  // A phone breaks a word that is longer than its row. A browser needs this to do the same.
  shrinks: { minWidth: 0 },
});
