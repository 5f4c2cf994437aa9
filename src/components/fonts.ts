import { Barlow_300Light } from '@expo-google-fonts/barlow/300Light';
import { Barlow_400Regular } from '@expo-google-fonts/barlow/400Regular';
import { Barlow_700Bold } from '@expo-google-fonts/barlow/700Bold';
import { loadAsync } from 'expo-font';
import { type TextStyle } from 'react-native';
import { create } from 'zustand';

type Face = 'MarvekFont' | 'MarvekFontBold' | 'MarvekFontLight';

const useFaces = create(() => ({ loaded: false }));

let asked = false;

/** The faces are fetched when the first text wants them; until then the system's face serves. */
function load() {
  if (asked) return;
  asked = true;
  loadAsync({
    MarvekFont: Barlow_400Regular,
    MarvekFontBold: Barlow_700Bold,
    MarvekFontLight: Barlow_300Light,
  } satisfies Record<Face, unknown>).then(
    () => useFaces.setState({ loaded: true }),
    () => console.warn('The brand typeface could not be loaded; the system face is used.'),
  );
}

function faceOf(weight: TextStyle['fontWeight']): Face {
  const heaviness = weight === 'bold' ? 700 : Number(weight ?? 500);
  if (heaviness > 500) return 'MarvekFontBold';
  return heaviness < 500 ? 'MarvekFontLight' : 'MarvekFont';
}

/**
 * The style that sets a text in the brand's typeface, each weight of which is a face of its own;
 * in markets without it, and while it is on its way, the system's face in the weight asked for.
 */
export function useFace(brand: boolean, weight?: TextStyle['fontWeight']): TextStyle {
  const loaded = useFaces((faces) => faces.loaded);
  if (!brand) return { fontWeight: weight };
  load();
  return loaded ? { fontFamily: faceOf(weight), fontWeight: 'normal' } : { fontWeight: weight };
}
