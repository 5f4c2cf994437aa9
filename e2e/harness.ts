import { writeFile } from 'node:fs/promises';
import { type Server } from 'node:http';
import { type AddressInfo } from 'node:net';
import { resolve } from 'node:path';

import { serve } from '@hono/node-server';
import { type BrowserContextOptions, type Page, test as base } from '@playwright/test';
import sharp from 'sharp';

import { createService } from '../backend/app';
import { type Fault } from '../backend/shared/faults';
import { type Person } from '../backend/shared/users';
import { site } from '../backend/site';
import { clientOf } from '../backend/testClient';
import { type LoginRecord } from '../src/contract/session';
import { type Market } from '../src/services/marketTable';
import { inspectEachScreen } from './inspection';
import { forceKeyboard } from './inspection/byKeys';

export { expect, type Page } from '@playwright/test';
export { type Market, markets } from '../src/services/marketTable';

interface Start extends BrowserContextOptions {
  market: Market;
  /** The user who is signed in when the app starts. Defaults to nobody. */
  as?: Person;
  /** What the camera sees: the path of a picture, or its bytes. */
  camera?: string | Buffer;
}

interface Fixtures {
  /**
   * Opens the app as on a phone in the market. With `@checked` in the journey's title, every new
   * page gets an accessibility check, and any issue that stays fails the journey. With `@keys` in
   * the title, or with `KEYS` set, the journey uses only the keyboard.
   */
  open: (start: Start) => Promise<Page>;
  /** Changes what the camera sees. Call it while the camera is off. */
  showToCamera: (page: Page, picture: Buffer) => Promise<void>;
  /**
   * Allows errors that contain `text`; call it before they happen. Any other page error, console
   * error or failed request fails the journey.
   */
  expectError: (text: string) => void;
  /** The stand-in with its seed data. Each journey gets a fresh one. */
  service: {
    /** Calls the service directly, to act as another user or to get the `lastCode` sent by SMS. */
    client: (market: Market) => ReturnType<typeof clientOf>;
    /** Injects a fault into the next requests whose URL contains `fault.path`. */
    fail: (market: Market, fault: Fault) => Promise<unknown>;
    /** Ends the user's sessions, as if they had expired. */
    endSessions: (market: Market, phone: string) => Promise<unknown>;
    port: number;
  };
  errors: { expected: string[]; seen: string[] };
}

export const test = base.extend<Fixtures, { build: ReturnType<typeof site> }>({
  // The browser build, shared by a worker's journeys so that it is compressed only once.
  build: [
    async ({}, provide) => provide(site(process.env.DIST ?? resolve(__dirname, '../dist'))),
    { scope: 'worker' },
  ],

  service: async ({ build }, provide) => {
    const service = createService();
    service.route('/', build);
    const server = serve({ fetch: service.fetch, port: 0 }) as Server;
    await new Promise((listening) => server.once('listening', listening));

    const local = async (market: Market, path: string, body: object) =>
      service.request(`http://${host(market)}/local/${path}`, {
        method: 'POST',
        body: JSON.stringify(body),
      });
    await provide({
      client(market) {
        const client = clientOf(service, market);
        // The app starts its countdown before the request for a code arrives, so poll for the code.
        const lastCode = async (phone: string) => {
          await base.expect.poll(() => client.lastCode(phone)).toBeDefined();
          return client.lastCode(phone);
        };
        return { ...client, lastCode };
      },
      fail: (market, fault) => local(market, 'faults', fault),
      endSessions: (market, phone) => local(market, 'sessions/end', { phone }),
      port: (server.address() as AddressInfo).port,
    });
    server.closeAllConnections();
    server.close();
  },

  showToCamera: async ({}, provide) =>
    provide(async (page, picture) => writeFile(videos.get(page)!, await asVideo(picture))),

  errors: async ({}, provide) => provide({ expected: [], seen: [] }),

  expectError: async ({ errors }, provide) => provide((text) => void errors.expected.push(text)),

  open: async ({ browser, playwright, launchOptions, service, errors }, provide, info) => {
    const pages: Page[] = [];
    await provide(async ({ market, as, camera, ...options }) => {
      const origin = `http://${host(market)}:${service.port}`;
      const login = as && (await service.client(market).signInAs(as)).data;
      const video = info.outputPath(`camera-${pages.length}.mjpeg`);
      if (camera) await writeFile(video, await asVideo(camera));
      const from = camera
        ? await playwright.chromium.launch({
            ...launchOptions,
            args: [...(launchOptions.args ?? []), ...withCamera(video)],
          })
        : browser;
      const context = await from.newContext({
        locale: browserLocales[market],
        storageState: login && signedIn(origin, login),
        ...options,
        // Playwright denies every permission that isn't in the list.
        ...(camera && options.permissions && { permissions: [...options.permissions, 'camera'] }),
      });
      const page = await context.newPage();
      pages.push(page);
      if (camera) videos.set(page, video);
      watch(page, errors);
      if (process.env.KEYS || info.tags.includes('@keys')) forceKeyboard(page);
      const checked = info.tags.includes('@checked');
      await inspectEachScreen(page, checked ? (error) => errors.seen.push(error) : undefined);
      await page.goto(origin);
      return page;
    });

    const unexpected = errors.seen.length > 0;
    for (const [index, page] of pages.entries()) {
      if (unexpected && !page.isClosed()) {
        await page.screenshot({ path: info.outputPath(`error-${index}.png`) });
      }
      const own = page.context().browser();
      await page.context().close();
      if (own !== browser) await own?.close();
    }
    if (unexpected) throw new Error(`The app reported:\n${errors.seen.join('\n')}`);
  },
});

const host = (market: Market) => `${market.toLowerCase()}.localhost`;

const browserLocales: Record<Market, string> = {
  AU: 'en-AU',
  IN: 'en-IN',
  MY: 'en-MY',
  JP: 'ja-JP',
  TW: 'zh-TW',
  KR: 'ko-KR',
  TH: 'th-TH',
};

/** The storage state that an earlier sign-in would have left behind. */
function signedIn(origin: string, { token, ...record }: LoginRecord) {
  const localStorage = [
    { name: 'accountInfo', value: JSON.stringify({ ...record, token: '' }) },
    { name: 'session_token', value: token },
  ];
  return { cookies: [], origins: [{ origin, localStorage }] };
}

function watch(page: Page, { expected, seen }: Fixtures['errors']) {
  const note = (error: string) => {
    if (!expected.some((text) => error.includes(text))) seen.push(error);
  };
  page.on('pageerror', (error) => note(`error: ${error.stack ?? error.message}`));
  page.on('console', (message) => {
    if (message.type() === 'error') note(`console: ${message.text()} ${message.location().url}`);
  });
  page.on('requestfailed', (request) => {
    const reason = request.failure()?.errorText ?? '';
    // A request that a screen aborts when it unmounts is not an error.
    if (reason !== 'net::ERR_ABORTED') note(`request: ${request.url()} ${reason}`);
  });
}

const videos = new WeakMap<Page, string>();

/** Chromium flags that loop a video file as the camera. A single JPEG is a valid MJPEG video. */
const withCamera = (video: string) => [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-video-capture=${video}`,
];

const asVideo = (picture: string | Buffer) =>
  sharp(picture)
    .resize(1280, 720, { fit: 'contain', background: '#777' })
    .flatten({ background: '#fff' })
    .jpeg({ quality: 95 })
    .toBuffer();
