import Constants from 'expo-constants';

import { type BuildConfig } from '@/contract/build';

/** On phones the build configuration is in the Expo config's `extra`. */
export const buildConfig = (): BuildConfig => Constants.expoConfig?.extra as BuildConfig;
