/*
 * Takes photos from signed-in users, either to store them or to read a code from them.
 */
import { Hono } from 'hono';

import { oneOf, query } from '../read';
import { photoOf, shrink, storePhoto } from '../shared/photos';
import { ApiError, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { codeIn } from './codeReader';

const groupType = oneOf('registration', 'case', 'feedback', 'avatar');

export const cameraRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/file/upload', async (c) => {
    // Called for its check alone: the group isn't used afterwards.
    query(c, { groupType });
    // `wantedSize` is split off so that it isn't stored with the photo, which is shrunk only when
    // a size was sent.
    const { wantedSize, ...photo } = await photoOf(c);
    const kept = wantedSize ? await shrink(photo, wantedSize) : photo;
    return reply(c, storePhoto(c.var.programme, c.req.url, kept));
  })
  .post('/account/zxing/parse', async (c) => {
    const code = await codeIn(await photoOf(c));
    if (!code) throw new ApiError(1002, 'There is no readable code in this photo.');
    return reply(c, code);
  });
