import { join } from 'node:path';

import { type Context, Hono } from 'hono';

import { pictureFile } from '../pages/files';
import { type Open } from '../shared/programme';
import { onThisHost } from '../shared/replies';

export const pictureAddress = (c: Context, name: string) => onThisHost(c, `/rewards/${name}.jpg`);

export const rewardPictures = new Hono<Open>().get('/rewards/:name{[a-z]+\\.jpg}', (c) => {
  // Without CORS, a browser can't draw this picture into the invitation image that users save.
  c.header('Access-Control-Allow-Origin', '*');
  return pictureFile(c, join(__dirname, 'pictures', c.req.param('name')));
});
