import Constants from 'expo-constants';

import { type BuildConfig } from '@/services/markets';

/** On phones the build's configuration is part of the app's own. */
export const buildConfig = (): BuildConfig => Constants.expoConfig?.extra as BuildConfig;
