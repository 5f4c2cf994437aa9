import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { type Context, Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';

import { type Open } from '../shared/programme';

/** Serves a script, style sheet or page from disk. */
export const pageFile = (path: string) => async (c: Context) =>
  c.body(await readFile(path, 'utf8'), 200, {
    'Content-Type': getMimeType(path) ?? 'text/plain',
    'Cache-Control': 'no-cache',
  });

/** Serves a picture that any origin may display. */
export async function pictureFile(c: Context, path: string) {
  const picture = await readFile(path).catch(() => undefined);
  if (!picture) return c.notFound();
  return c.body(new Uint8Array(picture), 200, {
    'Content-Type': getMimeType(path) ?? 'application/octet-stream',
    'Cache-Control': 'public, max-age=86400',
    'Cross-Origin-Resource-Policy': 'cross-origin',
  });
}

/** Serves the script that pages load to communicate with the app. */
export const bridge = new Hono<Open>().get(
  '/pages/bridge.js',
  pageFile(join(__dirname, 'bridge.js')),
);
