/**
 * The configuration of a build, from the environment, with what a developer's machine needs as
 * default. It goes into phone builds by app.config.js and into the browser's page by the service.
 */
const { version } = require('./package.json');

const { env } = process;

/**
 * @param {string} country market code, such as "AU"
 * @param {string} [apiUrl] where the service answers
 * @returns {import('./src/services/markets').BuildConfig}
 */
module.exports = function buildConfigFor(country, apiUrl = 'http://localhost:4100/api/') {
  const page = (path) => (env.API_URL ? '' : standInPages(apiUrl) + path);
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
    mapUrl: env.MAP_URL ?? page('/map'),
    locationUrl: env.LOCATION_URL ?? page('/location'),
    siteUrl: env.SITE_URL ?? page(''),
    mallUrl: env.MALL_URL ?? page('/mall'),
    websiteFeedbackUrl: env.WEBSITE_FEEDBACK_URL ?? 'https://www.marvek.example/kr/customer-centre',
    kakaoFeedbackUrl: env.KAKAO_FEEDBACK_URL ?? 'https://www.marvek.example/kr/kakao',
    appVersion: version,
    buildNumber: env.BUILD_NUMBER ?? '1',
    barcodeGateway: barcodeGateway(apiUrl),
  };
};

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
