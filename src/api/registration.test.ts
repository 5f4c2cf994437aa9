/*
 * Checks that `registerTyres` resolves to an empty object when the service accepts a registration
 * but its data is null, text or an empty list.
 */
import { type RegisterTyres } from '@/contract/registration';
import { answering, startService } from '@/testing/service';

import { registerTyres } from './registration';

test.each([[null], ['done'], [[]]])(
  'an accepted registration succeeds even if its data is %j',
  async (data) => {
    await startService({ as: 'retailer', faults: [answering('register/tyre', data)] });
    expect(await registerTyres('retailer/register/tyre', {} as RegisterTyres)).toEqual({});
  },
);
