import { type TextStyle } from 'react-native';
import { create } from 'zustand';

import { loadFonts } from '@/platform/loadFonts';
import { market } from '@/services/markets';

import brandFonts from './brandFonts';
import thaiFonts from './thaiFonts';

const fonts = () => (market().thaiFont ? thaiFonts : brandFonts);

const useLoaded = create(() => ({ loaded: false }));

let requested = false;

/** The faces are fetched when the first text wants them; until then the system's face serves. */
function load() {
  if (requested) return;
  requested = true;
  // The text is on the screen before its typeface is asked for.
  setTimeout(() =>
    loadFonts(fonts()).then(
      () => useLoaded.setState({ loaded: true }),
      () => console.warn('The brand typeface could not be loaded; the system face is used.'),
    ),
  );
}

function fontOf(weight: TextStyle['fontWeight']): keyof typeof brandFonts {
  const numericWeight = weight === 'bold' ? 700 : Number(weight ?? 500);
  if (numericWeight > 500) return 'MarvekFontBold';
  return numericWeight < 500 ? 'MarvekFontLight' : 'MarvekFont';
}

/**
 * The style that sets a text in the brand's typeface, each weight of which is a face of its own;
 * in markets without it, and while it is on its way, the system's face in the weight asked for.
 */
export function useFontStyle(brand: boolean, weight?: TextStyle['fontWeight']): TextStyle {
  const loaded = useLoaded((state) => state.loaded);
  if (!brand) return { fontWeight: weight };
  load();
  return loaded ? { fontFamily: fontOf(weight), fontWeight: 'normal' } : { fontWeight: weight };
}
