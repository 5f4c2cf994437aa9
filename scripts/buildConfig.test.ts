import { buildConfigFor, pageConfigFor } from '../build.config';

const before = { ...process.env };
afterEach(() => {
  for (const name of Object.keys(process.env)) if (!(name in before)) delete process.env[name];
});

test('a build for production needs a real service, and has no page of the stand-in', () => {
  process.env.APP_ENV = 'production';
  expect(() => buildConfigFor('JP')).toThrow('API_URL');
  process.env.API_URL = 'https://service.example/api/';
  expect(JSON.stringify(buildConfigFor('JP'))).not.toContain('localhost');
});

test.each(['API_URL', 'MALL_URL'])('a build for production takes no open line in %s', (name) => {
  Object.assign(process.env, { APP_ENV: 'production', API_URL: 'https://service.example/api/' });
  process.env[name] = 'http://service.example/';
  expect(() => buildConfigFor('JP')).toThrow(`https address in ${name}`);
});

test("the gateway's password goes into IN's phone builds alone", () => {
  process.env.BARCODE_GATEWAY_URL = 'https://gateway.example/?QRcode=';
  process.env.BARCODE_GATEWAY_PASSWORD = 'a secret';
  const builds = [buildConfigFor('IN'), buildConfigFor('AU'), pageConfigFor('IN')];
  const told = builds.map((build) => JSON.stringify(build).includes('a secret'));
  expect(told).toEqual([true, false, false]);
});
