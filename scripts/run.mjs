import { spawn } from 'node:child_process';
import { delimiter } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = new URL('../', import.meta.url);

const tools = fileURLToPath(new URL('node_modules/.bin', root));

/**
 * Starts one of the project's tools, such as `expo`, in the project's folder.
 * @param {string} command the command line, which must not contain untrusted input
 * @param {import('node:child_process').SpawnOptions} [options]
 */
export function start(command, { env, ...options } = {}) {
  const [tool, ...args] = command.split(' ');
  return spawn(tool, args, {
    cwd: root,
    shell: process.platform === 'win32',
    stdio: 'inherit',
    ...options,
    env: { ...process.env, PATH: `${tools}${delimiter}${process.env.PATH}`, ...env },
  });
}

/** Runs a tool to its end; resolves with its exit code. */
export const run = (command, options) =>
  new Promise((ended) => {
    start(command, options)
      .on('error', () => ended(1))
      .on('exit', (code) => ended(code ?? 1));
  });

/** Opens a page in the user's browser, where there is one. */
export function openPage(address) {
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform] ?? 'xdg-open';
  spawn(opener, [address], { stdio: 'ignore', detached: true })
    .on('error', () => undefined)
    .unref();
}

/** Lets Expo's commands run without a terminal and without internet access. */
export const offline = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };

export const browserBuild = 'expo export -p web --output-dir dist';
