import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { type Context, Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';

import { type Open } from '../shared/programme';

/** Answers with a script, a style sheet or a page as it lies on the disk. */
export const pageFile = (path: string) => async (c: Context) =>
  c.body(await readFile(path, 'utf8'), 200, {
    'Content-Type': getMimeType(path) ?? 'text/plain',
    'Cache-Control': 'no-cache',
  });

/** Answers with a picture that any site may show. */
export async function pictureFile(c: Context, path: string) {
  const picture = await readFile(path).catch(() => undefined);
  if (!picture) return c.notFound();
  return c.body(new Uint8Array(picture), 200, {
    'Content-Type': getMimeType(path) ?? 'application/octet-stream',
    'Cache-Control': 'public, max-age=86400',
    'Cross-Origin-Resource-Policy': 'cross-origin',
  });
}

/** What every page loads that talks with the app. */
export const bridge = new Hono<Open>().get(
  '/pages/bridge.js',
  pageFile(join(__dirname, 'bridge.js')),
);
