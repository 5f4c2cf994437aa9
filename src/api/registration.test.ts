import { type RegisterTyres } from '@/contract/registration';
import { answering, startService } from '@/testing/service';

import { registerTyres } from './registration';

test.each([[null], ['done'], [[]]])(
  'a yes to a registration holds with %j for its data',
  async (data) => {
    await startService({ as: 'retailer', faults: [answering('register/tyre', data)] });
    expect(await registerTyres('retailer/register/tyre', {} as RegisterTyres)).toEqual({});
  },
);
