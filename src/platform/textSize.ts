import { Platform, useWindowDimensions } from 'react-native';

/** How many times their usual size the user wants texts to have. */
export const useSystemFontScale = (): number => useWindowDimensions().fontScale;

/**
 * The part of that scale which the app applies itself, with `allowFontScaling` off. iOS enlarges texts
 * correctly. Android applies `maxFontSizeMultiplier` to the font size but not to the line height
 * (react-native, TextAttributeProps.kt). A smaller line height wouldn't make up for it, because
 * Android 14 and later enlarges large values less than small ones.
 */
export function useManualFontScale(): number {
  const wanted = useSystemFontScale();
  return Platform.OS === 'android' ? wanted : 1;
}
