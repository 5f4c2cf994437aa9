/**
 * Browsers have no native splash screen to keep or hide.
 */
export const keepSplashUp = () => undefined;

export const hideSplash = () => undefined;
