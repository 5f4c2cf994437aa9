import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = [
  'chromium-headless-shell', // without the window that nobody sees, journeys take half the time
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
 * The installed Chromium or Chrome that runs the journeys; CHROMIUM names another.
 * @returns {string | undefined}
 */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...onPath, ...elsewhere].find((file) => existsSync(file));
}

/** How journeys and measurements start it. */
export const browser = () => ({
  executablePath: findBrowser(),
  // Chromium's own services ask hosts on the internet, which no page of ours needs.
  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
});
