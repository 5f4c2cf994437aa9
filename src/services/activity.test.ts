/*
 * Records two stays as a signed-in customer and compares the bodies that were sent, in order.
 */
import { actAndSettle, startService } from '@/testing';

import { recordActivity } from './activity';

test('the time on a page is sent in seconds, and 0 as an empty string', async () => {
  const { sent } = await startService({ as: 'customer' });
  // 0 is falsy, so `detail || ''` turns it into ''.
  for (const detail of [12, 0]) {
    await actAndSettle(() =>
      recordActivity({ eventType: 'stay_time', detail, sourcePage: 'homepage' }),
    );
  }
  expect(sent('activity/record')).toMatchObject([
    { body: { detail: 12 } },
    { body: { detail: '' } },
  ]);
});
