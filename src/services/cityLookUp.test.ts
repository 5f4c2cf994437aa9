import { answering, startService, unreachable } from '@/testing/service';

import { cityLookUp } from './cityLookUp';

test('each field gets only the city of its latest postal code', async () => {
  const faults = [
    answering('postalCode=1', [{ city: 'Delhi' }]),
    answering('postalCode=9', []),
    unreachable('postalCode=5'),
  ];
  await startService({ market: 'IN', as: 'retailer', faults });
  const [home, work] = [cityLookUp(), cityLookUp()];
  const cities = await Promise.all([home('110001'), work('110001'), home('999999')]);
  expect(cities).toEqual([undefined, 'Delhi', '']);
  expect(await home('500001')).toBeUndefined();
});
