import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** Keeps the native splash screen visible until `hideSplash` is called. */
export const keepSplashUp = () => void preventAutoHideAsync().catch(() => undefined);

export const hideSplash = () => void hideAsync().catch(() => undefined);
