import { Linking } from 'react-native';

/** Opens the app's page in the system settings, where the user can grant a denied permission. */
export const openDeviceSettings = () => void Linking.openSettings();
