// The main entry would register its own cleanup before the one below.
import { cleanupAsync, configure } from '@testing-library/react-native/pure';

import { setBuild } from '@/services/markets';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// Tests read the app in the system's face: one that arrives later would redraw it behind their back.
jest.mock('expo-font', () => ({ loadAsync: () => new Promise(() => undefined) }));

jest.mock('expo-secure-store', () => {
  const secureStore = new Map<string, string>();
  return {
    setItemAsync: async (key: string, value: string) => void secureStore.set(key, value),
    getItemAsync: async (key: string) => secureStore.get(key) ?? null,
    deleteItemAsync: async (key: string) => void secureStore.delete(key),
  };
});

// Its mere import asks for a phone, and a subject's screens are loaded together.
jest.mock('react-native-webview', () => ({ WebView: () => null }));

// It can't be loaded without a phone. Tests that need the album mock what `platform/` makes of it.
jest.mock('expo-media-library', () => ({}));

// A test's phone has neither files nor notifications.
jest.mock('@/platform/userData', () => ({
  trackPhoto: (uri: string) => uri,
  clearUserData: async () => undefined,
}));

jest.mock('zustand', () =>
  require('@/testing/stores').withStoreTracking(jest.requireActual('zustand')),
);

// Phones know browsers' names for what is drawn, though they have no page.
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
