/*
 * Checks that a native project keeps the settings it was prebuilt with, by running Expo's real
 * command line and config script in child processes. They work on a temporary project that holds
 * copies of the configuration files and links to the large folders. The steps of the single test
 * build on each other: prebuilds save the settings, and the later native builds read them back.
 */
import { spawnSync } from 'node:child_process';
import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

// Runs Expo's own tools on a copy of the project, so that an upgrade which changes them is noticed.

const root = join(__dirname, '..');
const project = mkdtempSync(join(tmpdir(), 'prebuild-'));
const read = (file: string) => readFileSync(join(project, file), 'utf8');

beforeAll(() => {
  for (const file of [
    'app.config.js',
    'build.config.js',
    'package.json',
    'scripts/nativeSettings.js',
  ]) {
    cpSync(join(root, file), join(project, file));
  }
  // Linked rather than copied, and removing the project deletes only the links. Windows can create
  // a `junction` without special rights.
  for (const folder of ['assets', 'node_modules']) {
    symlinkSync(join(root, folder), join(project, folder), 'junction');
  }
  // Output folders for the config script. The second name is what makes the restored settings
  // those of iOS.
  for (const folder of ['generated', 'EXConstants.bundle']) mkdirSync(join(project, folder));
  writeFileSync(join(project, 'push.json'), '{"push":true}');
});
afterAll(() => rmSync(project, { recursive: true }));

/** Runs a package's script with only these settings. Returns its stderr if it fails. */
function run(script: string, args: string[], settings = {}) {
  // Built from scratch, so settings in the developer's own environment can't leak into the result.
  const env = { PATH: process.env.PATH, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
  const { status, stderr } = spawnSync(process.execPath, [join('node_modules', script), ...args], {
    cwd: project,
    env: { ...env, NODE_ENV: 'production', ...settings },
    encoding: 'utf8',
  });
  // Success is undefined, so a failing `toBeUndefined` prints the tool's error output.
  return status === 0 ? undefined : stderr;
}

const prebuild = (platform: string, settings: object) =>
  run('expo/bin/cli', ['prebuild', '--no-install', '-p', platform], settings);
const nativeBuild = (destination: string, settings?: object) =>
  run('expo-constants/scripts/getAppConfig.js', [project, join(project, destination)], settings);

const production = {
  APP_ENV: 'production',
  API_URL: 'https://service.test/api/',
  ACCESS_ID: 'id',
  ACCESS_KEY: 'key',
  SITE_URL: 'https://site.test',
  MAP_URL: 'https://pages.test/map',
  LOCATION_URL: 'https://pages.test/location',
  BUILD_NUMBER: '41',
  PUSH_PROJECT_ID: 'project',
};

test('a native project keeps the settings that it was made with', () => {
  const korea = { ...production, MARKET: 'KR' };
  expect(prebuild('android', korea)).toContain('needs GOOGLE_SERVICES_FILE');
  // The failed prebuild saved no settings file, so the native build has nothing to restore.
  expect(nativeBuild('generated')).toContain('run expo prebuild again');

  expect(prebuild('android', { ...korea, GOOGLE_SERVICES_FILE: 'push.json' })).toBeUndefined();
  expect(read('android/app/build.gradle')).toMatch(
    /applicationId 'com.marvek.rallo.kr'.*versionCode 41/s,
  );
  expect(read('android/app/google-services.json')).toBe('{"push":true}');
  // A different market than Android's shows that each platform keeps its own settings.
  expect(prebuild('ios', { ...production, MARKET: 'JP' })).toBeUndefined();
  expect(read('ios/MarvekRallo.xcodeproj/project.pbxproj')).toContain('com.marvek.rallo.jp');
  expect(read('ios/MarvekRallo/Info.plist')).toMatch(/CFBundleVersion<\/key>\s*<string>41</);

  for (const [destination, country] of [
    ['generated', 'KR'],
    ['EXConstants.bundle', 'JP'],
  ]) {
    // No settings are passed, so the market and the URL can only come from the saved file.
    expect(nativeBuild(destination)).toBeUndefined();
    const { extra } = JSON.parse(read(`${destination}/app.config`));
    expect(extra).toMatchObject({ country, apiUrl: production.API_URL, buildNumber: '41' });
  }
  // A variable that contradicts the saved one, here TH against KR, must stop the build instead of
  // being overridden.
  expect(nativeBuild('generated', { MARKET: 'TH' })).toContain('MARKET changed');
});
