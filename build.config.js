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
module.exports = function buildConfigFor(country, apiUrl) {
  return {
    country,
    showTT: country === 'IN' && env.SHOW_TT !== 'off',
    env: env.APP_ENV ?? 'development',
    showVerificationCodePopup: env.SHOW_SMS_CODE === 'on',
    apiUrl: env.API_URL ?? apiUrl ?? 'http://localhost:4100/api/',
    accessId: env.ACCESS_ID ?? 'local',
    accessKey: env.ACCESS_KEY ?? 'local',
    mapUrl: env.MAP_URL ?? '',
    locationUrl: env.LOCATION_URL ?? '',
    appVersion: version,
    buildNumber: env.BUILD_NUMBER ?? '1',
    ...(env.BARCODE_GATEWAY_URL && {
      barcodeGateway: {
        url: env.BARCODE_GATEWAY_URL,
        user: env.BARCODE_GATEWAY_USER ?? '',
        password: env.BARCODE_GATEWAY_PASSWORD ?? '',
      },
    }),
  };
};
