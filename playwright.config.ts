import { defineConfig } from '@playwright/test';

import { browser } from './scripts/browser.mjs';

const width = Number(process.env.WIDTH) || 390;

/** A full inspection (see e2e/inspection) pauses a journey at every new page. */
const timeoutFactor = process.env.INSPECT ? 2 : 1;

/** Journeys of a user through the built app; each has its own browser window and its own service. */
export default defineConfig({
  testDir: 'e2e',
  projects: [
    { name: 'journeys', testMatch: '**/*.journey.ts' },
    // Playwright clears `outputDir` on each run. A separate one keeps the journeys' screenshots.
    { name: 'phones', testMatch: '**/*.phone.ts', outputDir: 'test-results/phones' },
    { name: 'readme', testMatch: '**/*.picture.ts' },
  ],
  fullyParallel: true,
  workers: Number(process.env.JOURNEYS_AT_ONCE) || '75%',
  // A busy machine can fail a journey. `npm test` names those that passed only the second time.
  retries: 1,
  timeout: 120_000 * timeoutFactor,
  expect: { timeout: 20_000 * timeoutFactor },
  reporter: 'list',
  outputDir: 'test-results',
  use: {
    viewport: { width, height: Math.min(Math.round(width * 2.164), 1180) },
    hasTouch: true,
    isMobile: true,
    actionTimeout: 20_000 * timeoutFactor,
    screenshot: 'only-on-failure',
    launchOptions: browser(),
  },
});
