/**
 * Compares the app's start-up with that of an empty app (one stack, one text) on the same
 * libraries. Both are built and served the same way and opened alternately, so the ratios are
 * comparable on any machine, however busy.
 */
import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

import { browser } from './browser.mjs';
import { browserBuild, offline, root, run, start } from './run.mjs';
import { installBrowser, installPackages } from './setup.mjs';

/**
 * The count is odd, so the median is a measured value: index 7 of 15 sorted samples.
 */
const rounds = 15;
const slowedDown = 4;
const goal = 1.5;

// This must come before the import of Playwright below, which is dynamic for that reason: a static
// import would be resolved before any package could be installed.
installPackages();
installBrowser();
const { chromium } = await import('@playwright/test');

/**
 * The trailing slash matters: without it, URLs resolved against this one would replace `empty-app`
 * instead of going inside it.
 */
const emptyApp = new URL('build/empty-app/', root);
writeEmptyApp();
console.log('Building the empty app and this one …');
const quietly = { env: offline, stdio: ['ignore', 'ignore', 'inherit'] };
// `run` resolves with the exit code, so a failed first build is truthy and skips the second.
if (
  (await run(browserBuild, { ...quietly, cwd: emptyApp })) ||
  (await run(browserBuild, quietly))
) {
  process.exit(1);
}

/**
 * The order counts: `row` takes the first app as the baseline and the second as the one being
 * judged.
 */
const apps = [
  { name: 'empty app', port: 4181, build: new URL('dist', emptyApp) },
  { name: 'this app', port: 4182, build: new URL('dist', root) },
].map((app) => ({ ...app, code: [], time: [] }));
/**
 * Nothing waits for the servers here; `firstScreen` retries until they answer.
 */
const servers = apps.map(({ port, build }) =>
  start('tsx backend/server.ts', {
    env: { PORT: port, DIST: fileURLToPath(build) },
    stdio: ['ignore', 'ignore', 'inherit'],
  }),
);
const chrome = await chromium.launch(browser());
try {
  // TH has the largest language chunk.
  const address = ({ port }) => `http://th.localhost:${port}/`;
  // Warm-up at full processor speed: it waits for each server, and its results are discarded.
  for (const app of apps) await firstScreen(address(app), 1);
  for (let round = 0; round < rounds; round += 1) {
    // Both apps are measured in every round, so equal indexes in their sample lists belong to the
    // same round.
    for (const app of apps) {
      const { code, time } = await firstScreen(address(app), slowedDown);
      app.code.push(code / 1000);
      app.time.push(time);
    }
  }
} finally {
  // Runs even if a measurement throws, so that no browser or server process is left behind.
  await chrome.close();
  servers.forEach((server) => server.kill());
}

console.log(`\n${'median of '.concat(rounds).padEnd(38)}empty app  this app  ratio`);
const ratios = [
  row('start-up code, compressed (kB)', 'code'),
  row(`first screen, processor ÷ ${slowedDown} (ms)`, 'time'),
];
console.log(`The goal is ${goal} for both.`);
// The exit code tells a calling script the result: a ratio of exactly 1.5 passes, and one miss is
// enough to fail.
process.exit(ratios.some((ratio) => ratio > goal) ? 1 : 0);

function row(title, what) {
  const [empty, own] = apps.map((app) => median(app[what]));
  // Takes the median of the per-round ratios, not the ratio of the two medians shown, so a busy
  // moment that slows both apps cancels out. With times 100, 200, 400 against 150, 500, 480, the
  // ratios are 1.5, 2.5 and 1.2, which gives 1.5, while the medians alone would give 480 / 200 =
  // 2.4.
  const ratio = median(apps[1][what].map((value, round) => value / apps[0][what][round]));
  const numbers = [
    empty.toFixed(0).padStart(9),
    own.toFixed(0).padStart(10),
    ratio.toFixed(2).padStart(7),
  ];
  console.log(title.padEnd(38) + numbers.join(''));
  return ratio;
}

function median(values) {
  // Sorts a copy, because `row` still needs the samples in round order to pair them.
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
}

/**
 * Opens a URL with an empty cache, and measures time and code size until the first text is painted.
 */
async function firstScreen(address, slowness) {
  const context = await chrome.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  // Registered before navigation, so the observer is in place before the page's own scripts can
  // render.
  await page.addInitScript(() => {
    globalThis.firstScreen = new Promise((shown) => {
      new MutationObserver((_, observer) => {
        if (!document.getElementById('root')?.textContent) return;
        observer.disconnect();
        // A frame callback runs before its frame is painted, so the timeout moves the reading to
        // after it.
        requestAnimationFrame(() => setTimeout(() => shown(performance.now())));
      }).observe(document, { childList: true, characterData: true, subtree: true });
    });
  });
  for (let tries = 0; tries < 50; tries += 1) {
    // `goto` rejects while nothing listens on the port. 50 tries with 200 ms pauses allow about
    // ten seconds.
    if (await page.goto(address).catch(() => undefined)) break;
    await sleep(200); // the server is starting
  }
  const measured = await page.evaluate(async () => {
    const time = await globalThis.firstScreen;
    const files = performance.getEntriesByType('resource');
    // Scripts requested after the first text don't count as start-up code.
    const scripts = files.filter(({ name, startTime }) => /\.js$/.test(name) && startTime < time);
    return { time, code: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) };
  });
  await context.close();
  return measured;
}

function writeEmptyApp() {
  const file = (name, text) => writeFileSync(new URL(name, emptyApp), text);
  mkdirSync(emptyApp, { recursive: true });
  // The same Babel configuration keeps the two builds comparable.
  cpSync(new URL('babel.config.js', root), new URL('babel.config.js', emptyApp));
  file('package.json', JSON.stringify({ name: 'empty-app', version: '1.0.0', main: 'entry.js' }));
  const web = { bundler: 'metro', output: 'single' };
  const experiments = { reactCompiler: true };
  file('app.json', JSON.stringify({ expo: { name: 'Empty', slug: 'empty', web, experiments } }));
  file(
    'metro.config.js',
    `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(fileURLToPath(new URL('node_modules', root)))}];
module.exports = config;
`,
  );
  file(
    'entry.js',
    `import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

const Stack = createNativeStackNavigator();
const Home = () => <Text>Hello</Text>;

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Home" component={Home} />
    </Stack.Navigator>
  </NavigationContainer>
));
`,
  );
}
