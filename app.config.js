/**
 * Builds the Expo configuration of one market's app when it is loaded. The settings and the market
 * give `build`, from which the identifier and both platforms' build numbers come, and which the
 * app can also read through `extra`. The permission texts take two routes: English goes into the
 * plugins' options, the other four languages go into `locales`. The order counts at the top, where
 * `restorePrebuildSettings` runs before the settings are read and `build` needs them.
 */
const { buildConfigFor, ownMarket, readSettings } = require('./build.config');
const { restorePrebuildSettings, withSavedSettings } = require('./scripts/nativeSettings');

// Runs as a side effect of loading the configuration, so each tool that evaluates it triggers this
// call, not just a build.
restorePrebuildSettings();

/**
 * `APP_ID` and `URL_SCHEME` have fallbacks through `??`, which apply only to null and undefined.
 * `GOOGLE_SERVICES_FILE` and `PUSH_PROJECT_ID` have none and are passed on as they are.
 */
const settings = readSettings();
/**
 * A country of 'JP' gives the identifier com.marvek.rallo.jp unless `APP_ID` is set. The build
 * number must be numeric text such as '42': iOS takes it as it stands, while Android needs an
 * integer and gets it through `Number`. All of `build` is spread into `extra`, which ships inside
 * the app, so it must hold no secrets.
 */
const build = buildConfigFor(ownMarket(), settings.DEV_API_URL);
/** App stores allow one app per identifier, so each market has its own. */
const appId = settings.APP_ID ?? `com.marvek.rallo.${build.country.toLowerCase()}`;

/** The texts of the iOS permission dialogs, by device language. */
const reasons = {
  NSCameraUsageDescription: {
    en: 'Scan tyre codes and photograph tyres and receipts.',
    ja: 'タイヤのコードの読み取りと、タイヤやレシートの撮影に使用します。',
    ko: '타이어 코드를 스캔하고 타이어와 영수증을 촬영하는 데 사용합니다.',
    th: 'ใช้สแกนรหัสยางและถ่ายภาพยางและใบเสร็จ',
    'zh-Hant': '用於掃描輪胎條碼，以及拍攝輪胎與購買憑證。',
  },
  NSPhotoLibraryUsageDescription: {
    en: 'Choose photos of tyres and receipts, for your profile and for feedback.',
    ja: 'タイヤやレシート、プロフィール、フィードバックの写真を選ぶために使用します。',
    ko: '타이어, 영수증, 프로필, 피드백에 쓸 사진을 선택하는 데 사용합니다.',
    th: 'ใช้เลือกภาพยาง ใบเสร็จ รูปโปรไฟล์ และภาพประกอบข้อเสนอแนะ',
    'zh-Hant': '用於選擇輪胎、購買憑證、個人頭像與意見回饋的照片。',
  },
  NSPhotoLibraryAddUsageDescription: {
    en: 'Save your invitation card among your photos.',
    ja: '招待カードを写真に保存するために使用します。',
    ko: '초대 카드를 사진에 저장하는 데 사용합니다.',
    th: 'ใช้บันทึกการ์ดเชิญลงในรูปภาพของคุณ',
    'zh-Hant': '用於將邀請卡儲存至您的相簿。',
  },
  NSLocationWhenInUseUsageDescription: {
    en: 'Find the retailers near you.',
    ja: 'お近くの販売店を探すために使用します。',
    ko: '가까운 매장을 찾는 데 사용합니다.',
    th: 'ใช้ค้นหาร้านค้าใกล้คุณ',
    'zh-Hant': '用於尋找您附近的經銷商。',
  },
  NSUserTrackingUsageDescription: {
    en: 'Marvek records how you use this app in order to improve the programme. The app doesn’t follow you in other companies’ apps or websites.',
    ja: 'プログラムの改善のため、Marvekはこのアプリの利用状況を記録します。他社のアプリやウェブサイトでの行動は追跡しません。',
    ko: 'Marvek은 프로그램 개선을 위해 이 앱의 이용 내역을 기록합니다. 다른 회사의 앱이나 웹사이트에서의 활동은 추적하지 않습니다.',
    th: 'Marvek บันทึกการใช้งานแอปนี้เพื่อปรับปรุงโปรแกรม โดยไม่ติดตามคุณในแอปหรือเว็บไซต์ของบริษัทอื่น',
    'zh-Hant':
      'Marvek 會記錄您使用本 App 的情形以改善服務，不會追蹤您在其他公司 App 或網站上的活動。',
  },
};

/**
 * Turns the table round for one language: 'ja' gives the five permission keys, each with its
 * Japanese text. A missing translation gives undefined without an error, so a new permission needs
 * all four languages listed in `locales`, and `en` if a plugin uses it.
 */
const reasonsIn = (language) =>
  Object.fromEntries(
    Object.entries(reasons).map(([key, translations]) => [key, translations[language]]),
  );

// A `false` for a permission keeps the plugin from adding it with a default text. The colour
// #141416 is repeated for the app, the adaptive icon and the splash screen, so change all three
// together to keep the launch in one colour. The icon, splash, notification and favicon images
// have their drawings in assets/drawings/pictures.mjs.
module.exports = {
  name: 'Marvek Rallo',
  slug: 'tyre-programme',
  scheme: settings.URL_SCHEME ?? 'marvekrallo',
  version: require('./package.json').version,
  orientation: 'portrait',
  userInterfaceStyle: 'dark',
  backgroundColor: '#141416',
  icon: './assets/images/icon.png',
  locales: Object.fromEntries(
    ['ja', 'ko', 'th', 'zh-Hant'].map((language) => [language, { ios: reasonsIn(language) }]),
  ),
  ios: {
    bundleIdentifier: appId,
    buildNumber: build.buildNumber,
    supportsTablet: true,
    usesAppleSignIn: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: appId,
    versionCode: Number(build.buildNumber),
    // Without this file Android gets no push token.
    googleServicesFile: settings.GOOGLE_SERVICES_FILE,
    // Permissions that libraries add by default, but that this app doesn't need.
    blockedPermissions: [
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'com.google.android.gms.permission.AD_ID',
    ],
    adaptiveIcon: {
      foregroundImage: './assets/images/adaptive-icon.png',
      backgroundColor: '#141416',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png' },
  plugins: [
    [
      'expo-splash-screen',
      { image: './assets/images/splash-icon.png', backgroundColor: '#141416' },
    ],
    'expo-font',
    'expo-system-ui',
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-apple-authentication',
    ['expo-notifications', { icon: './assets/images/notification-icon.png', color: '#ffa500' }],
    [
      'expo-camera',
      {
        cameraPermission: reasons.NSCameraUsageDescription.en,
        microphonePermission: false,
        recordAudioAndroid: false,
      },
    ],
    [
      'expo-image-picker',
      { photosPermission: reasons.NSPhotoLibraryUsageDescription.en, microphonePermission: false },
    ],
    [
      'expo-media-library',
      {
        photosPermission: reasons.NSPhotoLibraryUsageDescription.en,
        savePhotosPermission: reasons.NSPhotoLibraryAddUsageDescription.en,
        // 'photo' adds READ_MEDIA_IMAGES, which only `RecentPhotos` needs. If Google Play objects
        // to that permission, use an empty list (docs/release.md).
        granularPermissions: ['photo'],
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: reasons.NSLocationWhenInUseUsageDescription.en,
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: reasons.NSUserTrackingUsageDescription.en },
    ],
    withSavedSettings,
  ],
  experiments: { reactCompiler: true },
  extra: {
    ...build,
    // The push notification project. Without one, the app doesn't request a push token.
    eas: { projectId: settings.PUSH_PROJECT_ID },
  },
};
