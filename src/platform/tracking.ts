import { Platform } from 'react-native';

/** Apple wants users to be asked whether the app may follow them; the system keeps the answer. */
export async function askForTracking(): Promise<void> {
  if (Platform.OS !== 'ios') return;
  const { requestTrackingPermissionsAsync } = await import('expo-tracking-transparency');
  await requestTrackingPermissionsAsync();
}
