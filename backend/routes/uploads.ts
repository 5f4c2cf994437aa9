/*
 * Takes photos from signed-in users: one route stores them, the other returns the code found in
 * them.
 */
import { Hono } from 'hono';

import { codeIn } from '../codeReader';
import { photoOf, shrink, storePhoto } from '../photos';
import { oneOf, query } from '../read';
import { Refusal, reply } from '../replies';
import { type SignedIn } from '../sessions';

const groupType = oneOf('registration', 'case', 'feedback', 'avatar');

export const uploads = new Hono<SignedIn>()
  .post('/account/:accountId/file/upload', async (c) => {
    // Called for its check alone, as the group isn't used further on.
    query(c, { groupType });
    const { wantedSize, ...photo } = await photoOf(c);
    // Shrinks the photo only if a size was asked for, and a size of 0 counts as none.
    const kept = wantedSize ? await shrink(photo, wantedSize) : photo;
    return reply(c, storePhoto(c.var.programme, c.req.url, kept));
  })
  .post('/account/zxing/parse', async (c) => {
    const code = await codeIn(await photoOf(c));
    if (!code) throw new Refusal(1002, 'There is no readable code in this photo.');
    return reply(c, code);
  });
