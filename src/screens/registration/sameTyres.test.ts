/*
 * Checks what `sameTyres` concludes when a registration got no response: the tyres are there, not
 * there, or it can't tell. An older registration of the same product is present from the start, so
 * finding the product alone proves nothing.
 */
import { toResult } from '@/services/requestError';
import { refusing, startService } from '@/testing/service';

import { registrations, tyreById } from '../../../backend/registration/registrations';
import { sameTyres } from './sameTyres';

test.each([
  ['only an older one is there', 'not there', {}],
  ['it is there', 'there', { arrives: true }],
  ['it is there, but the older ones didn’t load', 'can’t tell', { arrives: true, fails: true }],
  ['it isn’t listed, but the service accepts duplicates', 'can’t tell', { duplicates: true }],
])('after a registration got no response: %s', async (_, verdict, start: Start) => {
  const { programme, fail } = await startService({ as: 'retailer' });
  const { productId, registration: older } = tyreById(programme, 1_001_001)!;
  const { lookUp } = sameTyres(
    { plateNumber: older.vehicle?.plateNumber, registrationItems: [{ productId }] },
    { enable_duplicated_registration: start.duplicates },
  );
  // The single refusal falls on `prepare`, so `find` doesn't know which registrations are older.
  if (start.fails) fail(refusing('registration/vehicles', 1, '', 1));
  await lookUp?.prepare?.();
  if (start.arrives) {
    // New tyre ids make this a later registration of the same product, and not the older one
    // listed twice.
    const tyres = older.tyres.map((tyre) => ({ ...tyre, id: tyre.id + 1_000_000 }));
    registrations(programme).unshift({ ...older, tyres });
  }
  const { data, error } = await toResult(lookUp!.find());
  expect(error ? 'can’t tell' : data ? 'there' : 'not there').toBe(verdict);
});

interface Start {
  arrives?: boolean;
  fails?: boolean;
  duplicates?: boolean;
}
