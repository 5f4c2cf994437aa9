import Constants from 'expo-constants';

import { type BuildConfig } from '@/contract/build';

/** On phones the build's configuration is part of the app's own. */
export const buildConfig = (): BuildConfig => Constants.expoConfig?.extra as BuildConfig;
