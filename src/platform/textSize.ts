import { useWindowDimensions } from 'react-native';

/** How many times their usual size the user wants texts to have. */
export const useWantedScale = (): number => useWindowDimensions().fontScale;

/** What of that is left for the app to do: a phone enlarges every text by itself. */
export const useOwnScale = (): number => 1;
