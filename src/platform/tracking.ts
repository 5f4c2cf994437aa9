import { Platform } from 'react-native';

/**
 * Shows the tracking prompt of iOS. The system shows it only once and stores the answer, which the
 * app doesn't use. Never fails.
 */
export async function askForTracking(): Promise<void> {
  if (Platform.OS !== 'ios') return;
  try {
    const { requestTrackingPermissionsAsync } = await import('expo-tracking-transparency');
    await requestTrackingPermissionsAsync();
  } catch {
    // Signing in doesn't depend on it.
  }
}
