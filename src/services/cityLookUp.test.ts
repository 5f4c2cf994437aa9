/*
 * Runs two look-ups side by side against prepared answers and collects what each one fills in.
 */
import { answering, startService, unreachable } from '@/testing/service';

import { cityLookUp } from './cityLookUp';
import { lookUpsDone } from './fieldLookUps';

test('each field gets only the city of its latest postal code', async () => {
  const faults = [
    answering('postalCode=1', [{ city: 'Delhi' }]),
    answering('postalCode=9', []),
    unreachable('postalCode=5'),
  ];
  await startService({ market: 'IN', as: 'retailer', faults });
  const cities: Record<string, string[]> = { home: [], work: [] };
  const [home, work] = [cityLookUp(), cityLookUp()];
  const type = (field: typeof home, postalCode: string) => {
    field.codeTyped(postalCode);
    field.fill((city) => cities[field === home ? 'home' : 'work'].push(city));
  };
  type(home, '110001');
  type(work, '110001');
  // Typed before Delhi can arrive, so home drops Delhi and gets only the '' of 999999.
  type(home, '999999');
  await lookUpsDone();
  // A failed look-up fills in nothing.
  type(home, '500001');
  await lookUpsDone();
  // Without this, the empty result for 999999 would replace work's city with ''.
  work.cityTyped();
  type(work, '999999');
  await lookUpsDone();
  expect(cities).toEqual({ home: [''], work: ['Delhi'] });
});
