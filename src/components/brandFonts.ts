/*
 * Maps three font names to the regular, bold and light weights of Barlow.
 */
import { Barlow_300Light } from '@expo-google-fonts/barlow/300Light';
import { Barlow_400Regular } from '@expo-google-fonts/barlow/400Regular';
import { Barlow_700Bold } from '@expo-google-fonts/barlow/700Bold';

export default {
  MarvekFont: Barlow_400Regular,
  MarvekFontBold: Barlow_700Bold,
  MarvekFontLight: Barlow_300Light,
};
