/** Makes font files usable, each under its family's name. */
export { loadAsync as loadTypefaces } from 'expo-font';
