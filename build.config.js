/**
 * The configuration of a build, from the environment, with what a developer's machine needs as
 * default. It goes into phone builds by app.config.js, into the browser build by metro.config.js, and
 * into that build's page, market by market, by backend/site.ts.
 */
const { version } = require('./package.json');

const { env } = process;

/**
 * @param {string} country market code, such as "AU"
 * @param {string} [apiUrl] where the service answers
 * @returns {import('./src/contract/build').BuildConfig}
 */
function buildConfigFor(country, apiUrl = 'http://localhost:4100/api/') {
  if (env.APP_ENV === 'production' && !env.API_URL) {
    throw new Error('APP_ENV=production needs API_URL: where the real service answers.');
  }
  if (env.APP_ENV === 'production') refuseOpenLines();
  const page = (path) => (env.API_URL ? '' : standInPages(apiUrl) + path);
  const example = (path) => (env.API_URL ? '' : `https://www.marvek.example${path}`);
  return {
    country,
    showTT: country === 'IN' && env.SHOW_TT !== 'off',
    showCoupon: env.SHOW_COUPON !== 'off',
    showSettings: env.SHOW_SETTINGS !== 'off',
    env: env.APP_ENV ?? 'development',
    showVerificationCodePopup: env.SHOW_SMS_CODE === 'on',
    apiUrl: env.API_URL ?? apiUrl,
    accessId: env.ACCESS_ID ?? 'local',
    accessKey: env.ACCESS_KEY ?? 'local',
    language: env.API_LANGUAGE,
    mapUrl: env.MAP_URL ?? page('/map'),
    locationUrl: env.LOCATION_URL ?? page('/location'),
    siteUrl: env.SITE_URL ?? page(''),
    mallUrl: env.MALL_URL ?? page('/mall'),
    websiteFeedbackUrl: env.WEBSITE_FEEDBACK_URL ?? 'https://www.marvek.example/kr/customer-centre',
    kakaoFeedbackUrl: env.KAKAO_FEEDBACK_URL ?? 'https://www.marvek.example/kr/kakao',
    instagramUrl: env.INSTAGRAM_URL ?? example('/kr/instagram'),
    facebookUrl: env.FACEBOOK_URL ?? example('/kr/facebook'),
    youtubeUrl: env.YOUTUBE_URL ?? example('/kr/youtube'),
    appVersion: version,
    buildNumber: env.BUILD_NUMBER ?? '1',
    barcodeGateway: country === 'IN' ? barcodeGateway(apiUrl) : undefined,
  };
}

/**
 * The same for a page, which is public: the credentials of other services don't belong in it.
 * @type {typeof buildConfigFor}
 */
function pageConfigFor(country, apiUrl) {
  const config = buildConfigFor(country, apiUrl);
  return config.barcodeGateway?.password ? { ...config, barcodeGateway: undefined } : config;
}

/** The market of a build that serves only one. */
const ownMarket = () => (env.MARKET ?? 'AU').toUpperCase();

module.exports = { buildConfigFor, ownMarket, pageConfigFor };

/** Tokens, SMS codes and the device's position travel to these addresses. */
function refuseOpenLines() {
  const open = [
    'API_URL',
    'MALL_URL',
    'MAP_URL',
    'LOCATION_URL',
    'SITE_URL',
    'BARCODE_GATEWAY_URL',
  ].find((name) => env[name] && !/^https:\/\//i.test(env[name]));
  if (open) throw new Error(`APP_ENV=production needs an https address in ${open}.`);
}

/** The stand-in's web pages are another site than the app, as the real ones are: `kr.pages.localhost`. */
const standInPages = (apiUrl) =>
  new URL(apiUrl).origin.replace(/\.localhost(?=:|$)/, '.pages.localhost');

/** The stand-in service plays the gateway for builds that talk to it. */
function barcodeGateway(apiUrl) {
  const { BARCODE_GATEWAY_URL: url, BARCODE_GATEWAY_USER: user = '' } = env;
  if (url) return { url, user, password: env.BARCODE_GATEWAY_PASSWORD ?? '' };
  if (env.API_URL) return undefined;
  return { url: `${apiUrl}gateway/barcodes?QRcode=`, user: '', password: '' };
}
