import { Linking } from 'react-native';

/** The app's own page in the system's settings, where what was refused can be allowed after all. */
export const openDeviceSettings = () => void Linking.openSettings();
