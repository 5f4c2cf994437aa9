import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

import { findBrowser } from './browser.mjs';
import { root } from './run.mjs';

/** Installs the npm packages if they are missing, so that the commands need only Node. */
export function installPackages() {
  if (Number(process.versions.node.split('.')[0]) < 20) {
    fail(`Node 20 or later is needed; this is ${process.version}.`);
  }
  if (packagesAreInstalled()) return;
  console.log('Installing the packages (a minute or so) …');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const options = ['--include=dev', '--no-audit', '--no-fund', '--loglevel=error'];
  if (!succeeds(npm, ['ci', ...options])) fail('The packages could not be installed.');
}

/** Installs a browser for the journeys if running as root with apt. Otherwise asks the user to. */
export function installBrowser() {
  if (findBrowser()) return;
  const packages = [
    'chromium-headless-shell',
    'fonts-noto-cjk',
    'fonts-thai-tlwg',
    'fonts-liberation',
  ];
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    // Hide apt's progress, but show its errors.
    const apt = {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      stdio: ['ignore', 'ignore', 'inherit'],
    };
    succeeds('apt-get', ['update', '-qq'], apt);
    succeeds('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages], apt);
  }
  if (!findBrowser()) {
    fail(
      'The journeys need a browser: install Chrome or Chromium ' +
        `(Debian: apt-get install ${packages.join(' ')}), or name one in CHROMIUM.`,
    );
  }
}

/** Whether the installed packages match the lock file. */
function packagesAreInstalled() {
  try {
    const installed = packagesOf('node_modules/.package-lock.json');
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, { version, optional }]) =>
        path === '' || optional || installed[path]?.version === version,
    );
  } catch {
    return false;
  }
}

const packagesOf = (lock) => JSON.parse(readFileSync(new URL(lock, root), 'utf8')).packages;

const succeeds = (command, args, options) =>
  spawnSync(command, args, {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: process.platform === 'win32',
    ...options,
  }).status === 0;

function fail(message) {
  console.error(message);
  process.exit(1);
}
