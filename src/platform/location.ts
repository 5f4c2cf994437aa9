import { requestForegroundPermissionsAsync } from 'expo-location';

/** Whether the app may know where the device is. The position itself is found by its web pages. */
export const mayLocate = (): Promise<boolean> =>
  requestForegroundPermissionsAsync().then(
    ({ granted }) => granted,
    () => false,
  );
