import { Children, type ReactNode } from 'react';
import { StyleSheet, Text as PlainText, type TextProps, type TextStyle } from 'react-native';

import { useLocale } from '@/i18n';
import { useManualFontScale, useSystemFontScale } from '@/platform/textSize';
import { market } from '@/services/markets';

import { useFontStyle } from './fonts';
import { between, colors, hp, largestScale, smallestText } from './theme';

/**
 * The app's `Text`: white, in the market's font, with a line height that suits the language. Centred
 * lines are of similar length, so that none has a single character.
 */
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
  const centred = own.textAlign === 'center';
  return (
    <PlainText
      allowFontScaling={ownScale <= 1}
      maxFontSizeMultiplier={limit}
      lineBreakStrategyIOS="standard"
      textBreakStrategy={centred ? 'balanced' : undefined}
      {...props}
      style={[styles.text, shrinks, centred && styles.balanced, font, own, size]}
    />
  );
}

/** Limits the font scale so that large text grows by no more points than body text. */
const largestFor = (fontSize: number) => 1 + (largestScale - 1) * Math.min(1, hp(16) / fontSize);

/** Thai needs taller lines, or the marks above and below its letters are clipped. */
export function useLineHeight(fontSize: number, content?: ReactNode): number {
  const thai = useLocale() === 'th' || Children.toArray(content).some(isThai);
  return Math.round(fontSize * (thai ? 1.6 : 1.3));
}

const isThai = (child: ReactNode) => typeof child === 'string' && /[\u0e00-\u0e7f]/.test(child);

/** The user's font scale, for sizing boxes that need an explicit height. */
export const useTextScale = (): number => between(1, useSystemFontScale(), largestScale);

/** Whether text is so large that side-by-side layouts have to stack. */
export const useLargeText = (): boolean => useTextScale() > 1.3;

// In the browser an inline link is a `span`, which the Enter key doesn't activate by default.
globalThis.document?.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && target instanceof HTMLElement && target.matches('span[role=link]')) {
    target.click();
  }
});

const styles = StyleSheet.create({
  text: { color: colors.text, includeFontPadding: false },
  // Phones break a word that is wider than its row. Browsers need this to do the same.
  shrinks: { minWidth: 0 },
  // A CSS property that React Native's types lack. Phones have the two strategies above.
  balanced: { textWrap: 'balance' } as TextStyle,
});
