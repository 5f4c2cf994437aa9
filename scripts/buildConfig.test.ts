/*
 * Checks how the build configuration turns environment variables into settings, and which values a
 * production build refuses. Each test fills `process.env` and then calls a function of
 * `build.config`, which has to read the variables during that call, since the module is imported
 * only once. The cleanup after each test removes the added variables, so that the next one starts
 * without them.
 */
import { markets } from '@/contract/build';

import { buildConfigFor, ownMarket, pageConfigFor } from '../build.config';

const before = { ...process.env };
afterEach(() => {
  // Deletes the variables, since assigning undefined would store the text "undefined".
  for (const name of Object.keys(process.env)) if (!(name in before)) delete process.env[name];
});

const production = {
  APP_ENV: 'production',
  MARKET: 'KR',
  API_URL: 'https://service.test/api',
  ACCESS_ID: 'id',
  ACCESS_KEY: 'key',
  SITE_URL: 'https://site.test/',
  MAP_URL: 'https://pages.test/map',
  LOCATION_URL: 'https://pages.test/location',
};

test('a production build lists all missing settings in one error', () => {
  process.env.APP_ENV = 'production';
  const names = 'MARKET API_URL ACCESS_ID ACCESS_KEY SITE_URL MAP_URL LOCATION_URL BUILD_NUMBER';
  // The names are joined with `.*` and the `s` flag, so they must all appear in this order, on any
  // lines of one message.
  expect(ownMarket).toThrow(new RegExp(names.replaceAll(' ', '.*'), 's'));
  expect(() => buildConfigFor('JP')).toThrow('API_URL');
});

test.each([
  ['API_URL', 'http://service.test/'],
  ['MALL_URL', 'http://service.test/'],
  ['ACCESS_KEY', 'local'],
  ['SITE_URL', ' '],
  ['KAKAO_FEEDBACK_URL', 'kakao.test/marvek'],
  ['MARKET', 'KO'],
  ['APP_ENV', 'prod'],
  ['BUILD_NUMBER', '1.2'],
])('a production build rejects %s="%s"', (name, value) => {
  // The bad value comes last and so replaces the valid one from `production`.
  Object.assign(process.env, production, { [name]: value });
  expect(() => buildConfigFor('KR')).toThrow(new RegExp(`^- .*${name}`, 'm'));
});

test('a production build normalises its URLs, and contains none of the stand-in’s', () => {
  Object.assign(process.env, production);
  const build = buildConfigFor('KR');
  expect(build).toMatchObject({
    apiUrl: 'https://service.test/api/',
    siteUrl: 'https://site.test',
  });
  expect(JSON.stringify(build)).not.toMatch(/localhost|\.example/);
});

test.each(markets)('%s can be built', (market) => {
  // Lower-case market codes are accepted and come back in upper case.
  process.env.MARKET = market.toLowerCase();
  expect(ownMarket()).toBe(market);
});

test("the gateway's password is only included in IN's phone builds", () => {
  process.env.BARCODE_GATEWAY_URL = 'https://gateway.example/?QRcode=';
  process.env.BARCODE_GATEWAY_PASSWORD = 'a secret';
  const builds = [buildConfigFor('IN'), buildConfigFor('AU'), pageConfigFor('IN')];
  const hasPassword = builds.map((build) => JSON.stringify(build).includes('a secret'));
  expect(hasPassword).toEqual([true, false, false]);
});
