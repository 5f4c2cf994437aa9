import { requestForegroundPermissionsAsync } from 'expo-location';

export type LocationAccess = 'granted' | 'approximate' | 'refused';

/**
 * Requests the location permission. The position itself comes from the embedded web pages. With an
 * approximate position only, Android gives them none (RNCWebChromeClient.java), and iOS a rough one.
 */
export const askForLocation = (): Promise<LocationAccess> =>
  requestForegroundPermissionsAsync().then(
    ({ granted, android }) => {
      if (!granted) return 'refused';
      return android?.accuracy === 'coarse' ? 'approximate' : 'granted';
    },
    () => 'refused',
  );
