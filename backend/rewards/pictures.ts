import { join } from 'node:path';

import { type Context, Hono } from 'hono';

import { pictureFile } from '../pages/files';
import { type Open } from '../shared/programme';
import { onThisHost } from '../shared/replies';

export const pictureAddress = (c: Context, name: string) => onThisHost(c, `/rewards/${name}.jpg`);

export const rewardPictures = new Hono<Open>().get('/rewards/:name{[a-z]+\\.jpg}', (c) => {
  // A browser draws another site's picture into the saved invitation only if this allows it.
  c.header('Access-Control-Allow-Origin', '*');
  return pictureFile(c, join(__dirname, 'pictures', c.req.param('name')));
});
