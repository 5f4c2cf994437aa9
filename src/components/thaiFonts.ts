/*
 * Maps the three MarvekFont names to the regular, bold and light weights of the Bai Jamjuree
 * typeface.
 */
import { BaiJamjuree_300Light } from '@expo-google-fonts/bai-jamjuree/300Light';
import { BaiJamjuree_400Regular } from '@expo-google-fonts/bai-jamjuree/400Regular';
import { BaiJamjuree_700Bold } from '@expo-google-fonts/bai-jamjuree/700Bold';

export default {
  MarvekFont: BaiJamjuree_400Regular,
  MarvekFontBold: BaiJamjuree_700Bold,
  MarvekFontLight: BaiJamjuree_300Light,
};
