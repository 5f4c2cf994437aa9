/*
 * Tests how a plate look-up changes the registration records, using the real wizard settings of
 * several markets against a test service. The helper sets up the service, the records and the
 * look-up, and its `type` imitates entering a plate and leaving the field. Most of the cases turn
 * on timing: a response may be late, fail, or arrive after the retailer has changed something.
 */
import { type Market } from '@/services/marketTable';
import { answering, startService, unreachable } from '@/testing/service';

import { retailerWizards } from './markets';
import { noCustomer, noVehicle, type RetailerRecords, retailerRecords } from './retailerRecords';
import { fullRecords } from './testRecords';
import { vehicleLookUp } from './vehicleLookUp';

const details = 'car/details';

async function wizard(market: Market, stored: Partial<RetailerRecords> = {}) {
  const service = await startService({ market, as: 'retailer' });
  const records = retailerRecords(retailerWizards[market]);
  records.open();
  // Must come before `vehicleLookUp`, which reads the plate once when it is created and treats it
  // as already settled. A plate stored later would count as a change and clear the records.
  records.change(stored);
  const lookUp = vehicleLookUp(retailerWizards[market].vehicle, records);
  const type = (plateNumber: string) => {
    records.change({ vehicle: { ...(records.get().vehicle ?? noVehicle), plateNumber } });
    return lookUp.plateLeft();
  };
  return { ...service, records, lookUp, type };
}

test('a vehicle on file is filled in even if it has no owner', async () => {
  const { records, type, fail } = await wizard('AU');
  // The answer has no phone number, so the owner becomes `noCustomer`. That differs from
  // undefined, which `resume` takes to mean that there is no result yet.
  fail(answering(details, [{ customerId: null, customerVehiclesId: 7, manufacturerId: 10 }]));
  await type('ABC12D');
  expect(records.get()).toMatchObject({
    vehicle: { brandId: 10 },
    customer: noCustomer,
  });
});

test('a known plate fills in the vehicle and owner; changing the plate clears them at once', async () => {
  const { records, type, lookUp, fail, sent } = await wizard('AU');
  await type('ABC12D');
  expect(records.get().vehicle).toMatchObject({ hasData: true, brandId: 10, categoryId: 1 });
  expect(records.get().customer).toMatchObject({
    name: 'Olivia Bennett',
    customerId: 41,
    hasData: true,
  });

  fail(unreachable(details));
  // Not awaited, because the old data must be gone as soon as the field is left, before the
  // request has ended.
  const lost = type('BBB2');
  expect(records.get().customer).toBeUndefined();
  expect(records.get().vehicle).toMatchObject({ plateNumber: 'BBB2', hasData: false });
  expect(records.get().vehicle?.brandId).toBeUndefined();
  await lost;
  // Continue retries the look-up, and gets no result if that fails too.
  expect(await lookUp.confirm(false)).toBeUndefined();
  // One request came from leaving the field and one from `confirm`.
  expect(sent('BBB2')).toHaveLength(2);
  expect(records.get().customer).toBeUndefined();
});

test('a late response for a previous plate changes nothing', async () => {
  const { records, type, hold } = await wizard('AU');
  const release = hold('ABC12D');
  const first = type('ABC12D');
  await type('BBB2');
  await release();
  expect(await first).toBeUndefined();
  expect(records.get()).toMatchObject({ vehicle: { plateNumber: 'BBB2', hasData: false } });
  expect(records.get().customer).toBeUndefined();
});

test('a late response changes nothing if its plate has been looked up again since', async () => {
  const { records, type, fail } = await wizard('AU');
  fail({ path: details, times: 1, delay: 100 });
  const first = type('ABC12D');
  await type('BBB2');
  // The plate is 'ABC12D' again, so comparing plates can't expose the delayed first response. Only
  // the check that its look-up is still the last one keeps it from overwriting 'Corrected'.
  await type('ABC12D');
  expect(records.read('customer').name).toBe('Olivia Bennett');
  records.change({ customer: { ...records.read('customer'), name: 'Corrected' } });
  await first;
  expect(records.read('customer').name).toBe('Corrected');
});

test('a choice made during the look-up is kept, and Continue waits for the same request', async () => {
  const { records, type, lookUp, sent } = await wizard('MY');
  void type('NEW1');
  records.change({ vehicle: { ...records.get().vehicle!, brandId: 8, brand: 'Chosen' } });
  // Waits for the request that `type` started; a request of its own would make the count below 2.
  const confirmed = lookUp.confirm(false);
  expect(await confirmed).toBeDefined();
  expect(records.get().vehicle).toMatchObject({ brandId: 8 });
  expect(sent(details)).toHaveLength(1);

  const found = type('WXY1234');
  // Brand 8 belonged to 'NEW1' and is cleared with that plate. The company car is set after the
  // change, and `applyVehicle` starts from the vehicle as it is when the response arrives, so it
  // stays.
  records.patch('vehicle', { companyCar: true });
  await found;
  expect(records.get().vehicle).toMatchObject({ brandId: 10, companyCar: true });
});

const city = { brandId: 20, brand: 'Brisko', modelId: 201, model: 'City' };

test.each([
  ['fills in the vehicle and its owner', {}, { hasData: true, brandId: 10, categoryId: 1 }, 801],
  ['keeps what was entered by hand', city, { hasData: false, ...city }, undefined],
])('looking up the plate of a draft %s', async (_, entered, vehicle, customerVehiclesId) => {
  const { tyres } = fullRecords;
  const draft = { ...noVehicle, plateNumber: 'กข1234', plateHead: 'กข', plateEnd: '1234' };
  const { records, lookUp, sent } = await wizard('TH', {
    vehicle: { ...draft, ...entered },
    tyres,
  });
  // The plate was there from the start, so entered values come before those on file. With nothing
  // entered, brand 10 is filled in and the vehicle id 801 is kept. With brand 20 entered, the two
  // differ, so `hasData` is false and the id is dropped.
  await lookUp.resume();
  expect(records.get()).toMatchObject({ vehicle, tyres, customer: { customerVehiclesId } });
  await lookUp.confirm(false);
  // The customer record now exists, even in the case without an id, so there is nothing left to
  // resume.
  expect(lookUp.resume()).toBeUndefined();
  expect(sent(details)).toHaveLength(1);
});

test('an unchanged plate changes nothing; in MY, finding a vehicle clears the tyres', async () => {
  const { records, type } = await wizard('MY', fullRecords);
  expect(type(fullRecords.vehicle.plateNumber)).toBeUndefined();
  // An emptied field isn't a new plate, so nothing is cleared yet.
  expect(type('')).toBeUndefined();
  expect(records.get()).toMatchObject({
    purchase: fullRecords.purchase,
    tyres: fullRecords.tyres,
    customer: fullRecords.customer,
  });

  // Changing the plate clears the purchase at once, but the tyres go only when a vehicle is found
  // and the market's step has `clearsTyres`.
  await type('WXY1234');
  expect(records.get().purchase).toBeUndefined();
  expect(records.get().tyres).toBeUndefined();
});

test('TH looks up a draft’s plate again, unless repeat registrations are allowed', async () => {
  const { lookUp, sent } = await wizard('TH', fullRecords);
  // No look-up has run and the draft has a customer, so with repeats allowed `confirm` returns an
  // empty result without a request.
  expect(await lookUp.confirm(true)).toEqual({});
  expect(sent(details)).toEqual([]);
  await lookUp.confirm(false);
  expect(sent(details)).toHaveLength(1);
});
