/** Loads font files, keyed by font family name. */
export { loadAsync as loadFonts } from 'expo-font';
