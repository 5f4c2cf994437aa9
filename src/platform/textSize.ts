import { Platform, useWindowDimensions } from 'react-native';

/** The text scale that the user has set in the system settings. */
export const useSystemFontScale = (): number => useWindowDimensions().fontScale;

/**
 * The scale that the app applies manually, with `allowFontScaling` off; 1 on iOS, which scales
 * text correctly. Android applies `maxFontSizeMultiplier` to the font size but not the line height
 * (react-native, TextAttributeProps.kt). A smaller line height wouldn't make up for it, because
 * Android 14 and later enlarges large values less than small ones.
 */
export function useManualFontScale(): number {
  const wanted = useSystemFontScale();
  return Platform.OS === 'android' ? wanted : 1;
}
