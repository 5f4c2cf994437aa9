import { type TextStyle } from 'react-native';
import { create } from 'zustand';

import { loadFonts } from '@/platform/loadFonts';
import { market } from '@/services/markets';

import brandFonts from './brandFonts';
import thaiFonts from './thaiFonts';

const fonts = () => (market().thaiFont ? thaiFonts : brandFonts);

const useLoaded = create(() => ({ loaded: false }));

let requested = false;

/** Loads the fonts when the first text needs them. The system font is used until then. */
function load() {
  if (requested) return;
  requested = true;
  // Deferred so that the text renders before the fonts are requested.
  setTimeout(() =>
    loadFonts(fonts()).then(
      () => useLoaded.setState({ loaded: true }),
      () => console.warn('The brand font could not be loaded; using the system font.'),
    ),
  );
}

function fontOf(weight: TextStyle['fontWeight']): keyof typeof brandFonts {
  const numericWeight = weight === 'bold' ? 700 : Number(weight ?? 500);
  if (numericWeight > 500) return 'MarvekFontBold';
  return numericWeight < 500 ? 'MarvekFontLight' : 'MarvekFont';
}

/**
 * Returns the style for the brand font, which has a separate family for each weight. Falls back to
 * the system font while it loads, and in markets that don't use it.
 */
export function useFontStyle(brand: boolean, weight?: TextStyle['fontWeight']): TextStyle {
  const loaded = useLoaded((state) => state.loaded);
  if (!brand) return { fontWeight: weight };
  load();
  return loaded ? { fontFamily: fontOf(weight), fontWeight: 'normal' } : { fontWeight: weight };
}
