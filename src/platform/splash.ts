import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The system's own start picture stays up until there is something to show in its place. */
export const keepSplashUp = () => void preventAutoHideAsync().catch(() => undefined);

export const hideSplash = () => void hideAsync().catch(() => undefined);
