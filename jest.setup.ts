// The testing library's main entry would register its own cleanup before the `afterEach` below.
import { cleanupAsync, configure } from '@testing-library/react-native/pure';

import { setBuild } from '@/services/markets';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// Fonts never load in tests, since a late font would re-render the app outside `act`.
jest.mock('expo-font', () => ({ loadAsync: () => new Promise(() => undefined) }));

jest.mock('expo-secure-store', () => {
  const secureStore = new Map<string, string>();
  return {
    setItemAsync: async (key: string, value: string) => void secureStore.set(key, value),
    getItemAsync: async (key: string) => secureStore.get(key) ?? null,
    deleteItemAsync: async (key: string) => void secureStore.delete(key),
  };
});

// Importing it needs a native module, and a subject's screens are all imported together.
jest.mock('react-native-webview', () => ({ WebView: () => null }));

// Importing it needs a native module. Tests that use the album mock its wrapper in `platform/`.
jest.mock('expo-media-library', () => ({}));

// Tests have no file system and no notifications.
jest.mock('@/platform/userData', () => ({
  trackPhoto: (uri: string) => uri,
  clearUserData: async () => undefined,
}));

jest.mock('zustand', () =>
  require('@/testing/stores').withStoreTracking(jest.requireActual('zustand')),
);

// React Native defines `HTMLElement` on phones too, but the Jest preset doesn't.
Object.assign(globalThis, { HTMLElement: class {} });

configure({ asyncUtilTimeout: 10_000 });

// Unmounts as soon as a test ends. The library's own cleanup first waits a turn of the event loop, in
// which a FlatList's pending timer fires and updates state outside `act`.
afterEach(cleanupAsync);

beforeEach(() => {
  setBuild({
    country: 'AU',
    showTT: false,
    showCoupon: true,
    showSettings: true,
    env: 'development',
    apiUrl: 'http://au.localhost/api/',
    accessId: 'local',
    accessKey: 'local',
    mapUrl: 'http://pages.localhost/map',
    locationUrl: 'http://pages.localhost/location',
    siteUrl: 'http://pages.localhost',
    mallUrl: 'http://pages.localhost/mall',
    appVersion: '1.0.0',
    buildNumber: '1',
  });
});
