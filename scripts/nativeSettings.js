/**
 * Pins a native project to the settings that `expo prebuild` ran with. Gradle and Xcode evaluate
 * app.config.js again on every build, usually without those environment variables, and would
 * otherwise build the defaults into the app: the AU market and a service on localhost.
 */
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const { basename, join } = require('node:path');

const { missingForPhones, readSettings } = require('../build.config');

const settingsFile = (root, platform) => join(root, platform, 'build-settings.json');

/**
 * A config plugin that checks the phone-only settings and saves all settings in the native project.
 */
function withSavedSettings(config) {
  // Loaded here, because tests import app.config.js without running its plugins.
  const { withDangerousMod, withFinalizedMod } = require('expo/config-plugins');
  const check = (mod) => {
    checkPhoneSettings(mod.modRequest.platform);
    return mod;
  };
  const save = (mod) => {
    const { projectRoot, platform } = mod.modRequest;
    writeFileSync(settingsFile(projectRoot, platform), JSON.stringify(readSettings(), null, 2));
    return mod;
  };
  // Dangerous mods run first and finalized ones last, so a prebuild that fails saves nothing.
  return ['android', 'ios'].reduce(
    (result, platform) =>
      withFinalizedMod(withDangerousMod(result, [platform, check]), [platform, save]),
    config,
  );
}

function checkPhoneSettings(platform) {
  const settings = readSettings();
  const missing = missingForPhones(settings, platform);
  if (missing.length === 0) return;
  const message = `The ${platform} app needs ${missing.join(', ')} for its store and for notifications (see docs/release.md).`;
  if (settings.APP_ENV === 'production') throw new Error(message);
  console.warn(message);
}

/** Under Gradle or Xcode, puts the saved settings back into the environment. */
function restorePrebuildSettings() {
  // Both run this script of expo-constants: see get-app-config-android.gradle and
  // get-app-config-ios.sh beside it. It runs in the project's root, and only under Xcode
  // does it write into a resource bundle.
  const [, script = '', , destination = ''] = process.argv;
  if (basename(script) !== 'getAppConfig.js') return;
  const platform = destination.includes('EXConstants.bundle') ? 'ios' : 'android';
  const file = settingsFile(process.cwd(), platform);
  if (!existsSync(file)) throw new Error(`${file} is missing: run expo prebuild again.`);

  const saved = JSON.parse(readFileSync(file, 'utf8'));
  const changed = Object.entries(readSettings())
    .filter(([name, value]) => saved[name] !== value)
    .map(([name]) => name);
  if (changed.length > 0) {
    throw new Error(`${changed.join(', ')} changed since expo prebuild: run it again.`);
  }
  Object.assign(process.env, saved);
}

module.exports = { restorePrebuildSettings, withSavedSettings };
