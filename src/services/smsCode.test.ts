/*
 * Runs the phone and code checks against a test service, to separate a refusal from a failure and
 * to count the SMS requests.
 */
import { phones, refusing, startService } from '@/testing/service';

import { checkSmsCode, checkThenSend } from './smsCode';

test('a code counts as wrong when the service rejects it, but not after a server error', async () => {
  await startService({ faults: [refusing('check/code', 500, 'Down.', 1)] });
  // The same call is made twice: the 500 rejects with its message, and the refusal that follows
  // becomes false.
  await expect(checkSmsCode('400000003', '0000')).rejects.toThrow('Down.');
  expect(await checkSmsCode('400000003', '0000')).toBe(false);
});

test('a taken number gets a code only if it is the user’s own', async () => {
  const { sent } = await startService({ as: 'customer' });
  const sends = (isOwn: boolean) =>
    checkThenSend(phones.AU.customer, { owner: 'nobody', isOwn: async () => isOwn });
  // `isOwn` runs before the post, so false ends with nothing sent.
  expect([await sends(false), sent('sms/send').length]).toEqual([undefined, 0]);
  expect([await sends(true), sent('sms/send').length]).toEqual([expect.anything(), 1]);
});
