import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = [
  'chromium-headless-shell', // runs the journeys twice as fast as the full browser
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome.exe',
];

const elsewhere = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];

/**
 * Finds the installed Chromium or Chrome that runs the journeys. CHROMIUM overrides it.
 * @returns {string | undefined}
 */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...onPath, ...elsewhere].find((file) => existsSync(file));
}

/** The browser's launch options for journeys and benchmarks. */
export const browser = () => ({
  executablePath: findBrowser(),
  // Turn off Chromium's background requests to the internet, which the app doesn't need.
  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
});
