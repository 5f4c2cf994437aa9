import { Hono } from 'hono';

import { photoOf, shrink, storePhoto } from '../photos';
import { oneOf, query } from '../read';
import { reply } from '../replies';
import { type SignedIn } from '../sessions';

const groupType = oneOf('registration', 'case', 'feedback', 'avatar');

export const uploads = new Hono<SignedIn>().post('/account/:accountId/file/upload', async (c) => {
  query(c, { groupType });
  const { wantedSize, ...photo } = await photoOf(c);
  const kept = wantedSize ? await shrink(photo, wantedSize) : photo;
  return reply(c, storePhoto(c.var.programme, c.req.url, kept));
});
