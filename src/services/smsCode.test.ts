import { refusing, startService } from '@/testing/service';

import { checkSmsCode } from './smsCode';

test('a code is wrong when the service says so, not when it breaks down', async () => {
  await startService({ faults: [refusing('check/code', 500, 'Down.', 1)] });
  await expect(checkSmsCode('400000003', '0000')).rejects.toThrow('Down.');
  expect(await checkSmsCode('400000003', '0000')).toBe(false);
});
