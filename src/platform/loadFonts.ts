/** Makes font files usable, each under its family's name. */
export { loadAsync as loadFonts } from 'expo-font';
