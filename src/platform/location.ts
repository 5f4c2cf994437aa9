import { requestForegroundPermissionsAsync } from 'expo-location';

/** Requests the location permission. The position itself comes from the embedded web pages. */
export const mayLocate = (): Promise<boolean> =>
  requestForegroundPermissionsAsync().then(
    ({ granted }) => granted,
    () => false,
  );
