/**
 * Reads a build's configuration from environment variables, with defaults for local development. It
 * reaches phone builds through app.config.js, the browser build through metro.config.js, and each
 * market's page through backend/site.ts.
 */
const { version } = require('./package.json');

const markets = ['AU', 'IN', 'MY', 'JP', 'TW', 'KR', 'TH'];

/** Tokens, SMS codes and the device's position are sent to these URLs. */
const serviceUrls = [
  'API_URL',
  'SITE_URL',
  'MAP_URL',
  'LOCATION_URL',
  'MALL_URL',
  'BARCODE_GATEWAY_URL',
];
/** These URLs are only opened outside the app. */
const linkUrls = [
  'WEBSITE_FEEDBACK_URL',
  'KAKAO_FEEDBACK_URL',
  'INSTAGRAM_URL',
  'FACEBOOK_URL',
  'YOUTUBE_URL',
];

/** Every environment variable that a build reads. docs/release.md explains them. */
const settingNames = [
  'MARKET',
  'APP_ENV',
  'ACCESS_ID',
  'ACCESS_KEY',
  'API_LANGUAGE',
  ...serviceUrls,
  ...linkUrls,
  'BARCODE_GATEWAY_USER',
  'BARCODE_GATEWAY_PASSWORD',
  'SHOW_TT',
  'SHOW_COUPON',
  'SHOW_SETTINGS',
  'SHOW_SMS_CODE',
  'APP_ID',
  'URL_SCHEME',
  'BUILD_NUMBER',
  'PUSH_PROJECT_ID',
  'GOOGLE_SERVICES_FILE',
  'DEV_API_URL',
];

/**
 * The settings that have a value; an empty one counts as not set.
 * @returns {Record<string, string | undefined>}
 */
const readSettings = () =>
  Object.fromEntries(
    settingNames.map((name) => [name, process.env[name]?.trim()]).filter(([, value]) => value),
  );

/**
 * @param {string} country market code, such as "AU"
 * @param {string} [apiUrl] the service's base URL
 * @returns {import('./src/contract/build').BuildConfig}
 */
function buildConfigFor(country, apiUrl = 'http://localhost:4100/api/') {
  const env = readSettings();
  checkSettings(env);
  const page = (path) => (env.API_URL ? '' : standInPages(apiUrl) + path);
  const example = (path) => (env.API_URL ? '' : `https://www.marvek.example${path}`);
  return {
    country,
    showTT: country === 'IN' && env.SHOW_TT !== 'off',
    showCoupon: env.SHOW_COUPON !== 'off',
    showSettings: env.SHOW_SETTINGS !== 'off',
    env: env.APP_ENV ?? 'development',
    showVerificationCodePopup: env.SHOW_SMS_CODE === 'on',
    apiUrl: (env.API_URL ?? apiUrl).replace(/\/*$/, '/'),
    accessId: env.ACCESS_ID ?? 'local',
    accessKey: env.ACCESS_KEY ?? 'local',
    language: env.API_LANGUAGE,
    mapUrl: env.MAP_URL ?? page('/map'),
    locationUrl: env.LOCATION_URL ?? page('/location'),
    siteUrl: env.SITE_URL?.replace(/\/+$/, '') ?? page(''),
    mallUrl: env.MALL_URL ?? page('/mall'),
    websiteFeedbackUrl: env.WEBSITE_FEEDBACK_URL ?? example('/kr/customer-centre'),
    kakaoFeedbackUrl: env.KAKAO_FEEDBACK_URL ?? example('/kr/kakao'),
    instagramUrl: env.INSTAGRAM_URL ?? example('/kr/instagram'),
    facebookUrl: env.FACEBOOK_URL ?? example('/kr/facebook'),
    youtubeUrl: env.YOUTUBE_URL ?? example('/kr/youtube'),
    appVersion: version,
    buildNumber: env.BUILD_NUMBER ?? '1',
    barcodeGateway: country === 'IN' ? barcodeGateway(env, apiUrl) : undefined,
  };
}

/**
 * Like `buildConfigFor`, but for a web page. Pages are public, so the gateway's password is left
 * out.
 * @type {typeof buildConfigFor}
 */
function pageConfigFor(country, apiUrl) {
  const config = buildConfigFor(country, apiUrl);
  return config.barcodeGateway?.password ? { ...config, barcodeGateway: undefined } : config;
}

/** The market of a build that serves only one. */
function ownMarket() {
  const env = readSettings();
  checkSettings(env, ['MARKET']);
  return (env.MARKET ?? 'AU').toUpperCase();
}

/** The missing settings that a phone build needs for app stores and push notifications. */
function missingForPhones(env, platform = 'android') {
  const pushFile = platform === 'android' ? ['GOOGLE_SERVICES_FILE'] : [];
  return ['BUILD_NUMBER', 'PUSH_PROJECT_ID', ...pushFile].filter((name) => !env[name]);
}

module.exports = { buildConfigFor, missingForPhones, ownMarket, pageConfigFor, readSettings };

/** Throws one error that lists every invalid or missing setting. */
function checkSettings(env, alsoRequired = []) {
  const production = env.APP_ENV === 'production';
  const errors = [...formatErrors(env), ...(production ? productionErrors(env, alsoRequired) : [])];
  if (errors.length === 0) return;

  const lines = errors.map((error) => `- ${error}`);
  // Only `expo prebuild` fails without these, since a browser build doesn't need them.
  const forPhones = production ? missingForPhones(env) : [];
  if (forPhones.length > 0) lines.push(`Phone apps also need ${forPhones.join(', ')}.`);
  throw new Error(["The build's settings can't work (see docs/release.md):", ...lines].join('\n'));
}

function formatErrors({ MARKET = 'AU', APP_ENV = 'development', BUILD_NUMBER = '1' }) {
  return [
    !markets.includes(MARKET.toUpperCase()) && `MARKET must be one of ${markets.join(', ')}`,
    // A misspelt "production" would skip all of its checks.
    !/^(development|stage|production)$/.test(APP_ENV) &&
      'APP_ENV must be development, stage or production',
    !/^[1-9]\d*$/.test(BUILD_NUMBER) && 'BUILD_NUMBER must be a whole number from 1 up',
  ].filter(Boolean);
}

function productionErrors(env, alsoRequired) {
  const credentials = ['ACCESS_ID', 'ACCESS_KEY'];
  const required = [
    ...alsoRequired,
    'API_URL',
    ...credentials,
    'SITE_URL',
    'MAP_URL',
    'LOCATION_URL',
  ];
  const notMatching = (names, pattern) =>
    names.filter((name) => env[name] && !pattern.test(env[name]));
  return [
    ...required.filter((name) => !env[name]).map((name) => `${name} is missing`),
    ...credentials
      .filter((name) => env[name] === 'local')
      .map((name) => `${name} is "local", which only the stand-in accepts`),
    ...notMatching(serviceUrls, /^https:\/\/[^/\s]/i).map(
      (name) => `production needs an https address in ${name}`,
    ),
    ...notMatching(linkUrls, /^https?:\/\/[^/\s]/i).map((name) => `${name} must be a web address`),
  ];
}

/** Like the real ones, the stand-in's web pages have their own origin: `kr.pages.localhost`. */
const standInPages = (apiUrl) =>
  new URL(apiUrl).origin.replace(/\.localhost(?=:|$)/, '.pages.localhost');

/** Builds that use the stand-in also use it as their barcode gateway. */
function barcodeGateway(env, apiUrl) {
  const { BARCODE_GATEWAY_URL: url, BARCODE_GATEWAY_USER: user = '' } = env;
  if (url) return { url, user, password: env.BARCODE_GATEWAY_PASSWORD ?? '' };
  if (env.API_URL) return undefined;
  return { url: `${apiUrl}gateway/barcodes?QRcode=`, user: '', password: '' };
}
