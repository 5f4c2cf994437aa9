import { defineConfig } from '@playwright/test';

import { browser } from './scripts/browser.mjs';

/** Journeys of a user through the built app; each has its own browser window and its own service. */
export default defineConfig({
  testDir: 'e2e',
  projects: [
    { name: 'journeys', testMatch: '**/*.journey.ts' },
    { name: 'phones', testMatch: '**/*.phone.ts' },
    { name: 'readme', testMatch: '**/*.picture.ts' },
  ],
  fullyParallel: true,
  workers: Number(process.env.JOURNEYS_AT_ONCE) || '75%',
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  outputDir: 'test-results',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    actionTimeout: 20_000,
    screenshot: 'only-on-failure',
    launchOptions: browser(),
  },
});
