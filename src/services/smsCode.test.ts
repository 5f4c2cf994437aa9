import { refusing, startService } from '@/testing/service';

import { checkSmsCode } from './smsCode';

test('a code counts as wrong when the service rejects it, but not after a server error', async () => {
  await startService({ faults: [refusing('check/code', 500, 'Down.', 1)] });
  await expect(checkSmsCode('400000003', '0000')).rejects.toThrow('Down.');
  expect(await checkSmsCode('400000003', '0000')).toBe(false);
});
