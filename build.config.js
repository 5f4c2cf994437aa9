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
  return {
    country,
    showTT: country === 'IN' && env.SHOW_TT !== 'off',
    env: env.APP_ENV ?? 'development',
    showVerificationCodePopup: env.SHOW_SMS_CODE === 'on',
    apiUrl: env.API_URL ?? apiUrl,
    accessId: env.ACCESS_ID ?? 'local',
    accessKey: env.ACCESS_KEY ?? 'local',
    mapUrl: env.MAP_URL ?? '',
    locationUrl: env.LOCATION_URL ?? '',
    appVersion: version,
    buildNumber: env.BUILD_NUMBER ?? '1',
    barcodeGateway: barcodeGateway(apiUrl),
  };
};

/** The stand-in service plays the gateway for builds that talk to it. */
function barcodeGateway(apiUrl) {
  const { BARCODE_GATEWAY_URL: url, BARCODE_GATEWAY_USER: user = '' } = env;
  if (url) return { url, user, password: env.BARCODE_GATEWAY_PASSWORD ?? '' };
  if (env.API_URL) return undefined;
  return { url: `${apiUrl}gateway/barcodes?QRcode=`, user: '', password: '' };
}
