const buildConfigFor = require('./build.config');

const market = (process.env.MARKET ?? 'AU').toUpperCase();

module.exports = {
  name: 'Marvek Rallo',
  slug: 'tyre-programme',
  scheme: 'marvekrallo',
  version: require('./package.json').version,
  orientation: 'portrait',
  userInterfaceStyle: 'dark',
  backgroundColor: '#141416',
  icon: './assets/images/icon.png',
  ios: {
    bundleIdentifier: 'com.marvek.rallo',
    supportsTablet: true,
    usesAppleSignIn: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: 'com.marvek.rallo',
    adaptiveIcon: {
      foregroundImage: './assets/images/adaptive-icon.png',
      backgroundColor: '#141416',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './assets/images/splash-icon.png', backgroundColor: '#141416' }],
    'expo-font',
    'expo-secure-store',
    'expo-apple-authentication',
    'expo-notifications',
    [
      'expo-camera',
      { cameraPermission: 'Scan tyre codes and photograph tyres and receipts.', recordAudioAndroid: false },
    ],
    ['expo-image-picker', { photosPermission: 'Choose photos of tyres and receipts.' }],
    ['expo-location', { locationWhenInUsePermission: 'Find tyre retailers near you.' }],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'Helps us to improve the programme for you.' },
    ],
  ],
  experiments: { reactCompiler: true },
  extra: {
    ...buildConfigFor(market, process.env.DEV_API_URL),
    // The project whose notifications reach the app; without one it asks for no address.
    eas: { projectId: process.env.PUSH_PROJECT_ID },
  },
};
