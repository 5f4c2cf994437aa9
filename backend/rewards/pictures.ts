import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { type Context, Hono } from 'hono';

import { type Open } from '../shared/programme';

export const pictureAddress = (c: Context, name: string) =>
  new URL(`/rewards/${name}.jpg`, c.req.url).href;

export const rewardPictures = new Hono<Open>().get('/rewards/:name{[a-z]+\\.jpg}', async (c) => {
  const picture = await readFile(join(__dirname, 'pictures', c.req.param('name'))).catch(
    () => null,
  );
  if (!picture) return c.notFound();
  return c.body(new Uint8Array(picture), 200, {
    'Content-Type': 'image/jpeg',
    'Cache-Control': 'public, max-age=86400',
    // A browser draws another site's picture into the saved invitation only with its leave.
    'Access-Control-Allow-Origin': '*',
    'Cross-Origin-Resource-Policy': 'cross-origin',
  });
});
