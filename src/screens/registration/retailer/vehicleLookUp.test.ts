import { findVehicle } from '@/api/vehicles';
import { type VehicleOnFile } from '@/contract/vehicles';
import { type Market } from '@/services/marketTable';

import { retailerWizards } from './markets';
import { noVehicle, type RetailerRecords, retailerRecords } from './retailerRecords';
import { fullRecords } from './testRecords';
import { vehicleLookUp } from './vehicleLookUp';

jest.mock('@/api/vehicles');

const onFile = {
  customerId: 1,
  customerName: 'Ana',
  phone: '400000001',
  customerVehiclesId: 2,
  categoryId: 4,
  categoryName: 'Sedan',
  manufacturerId: 5,
  manufacturerName: 'Make',
  modelId: 6,
  modelName: 'Model',
};

/** The service, which answers when the test says so. */
const answers = new Map<string, (vehicle?: VehicleOnFile | 'unreachable') => void>();
beforeEach(() => {
  jest.mocked(findVehicle).mockClear();
  jest.mocked(findVehicle).mockImplementation(
    (plate) =>
      new Promise((resolve, reject) =>
        answers.set(plate, (vehicle) => {
          if (vehicle === 'unreachable') reject(new Error());
          else resolve(vehicle);
        }),
      ),
  );
});

function wizard(market: Market, stored: Partial<RetailerRecords> = {}) {
  const records = retailerRecords(retailerWizards[market]);
  records.open();
  records.change(stored);
  const lookUp = vehicleLookUp(retailerWizards[market].vehicle, records);
  const type = (plateNumber: string) => {
    records.change({ vehicle: { ...(records.get().vehicle ?? noVehicle), plateNumber } });
    return lookUp.plateLeft();
  };
  return { records, lookUp, type };
}

test('a known plate brings its vehicle and owner; another plate takes them away at once', async () => {
  const { records, type, lookUp } = wizard('AU');
  const found = type('AAA1');
  answers.get('AAA1')!(onFile);
  await found;
  expect(records.get().vehicle).toMatchObject({ hasData: true, brandId: 5, categoryId: 4 });
  expect(records.get().customer).toMatchObject({ name: 'Ana', customerId: 1, hasData: true });

  const lost = type('BBB2');
  expect(records.get().customer).toBeUndefined();
  expect(records.get().vehicle).toMatchObject({ plateNumber: 'BBB2', hasData: false });
  expect(records.get().vehicle?.brandId).toBeUndefined();
  answers.get('BBB2')!('unreachable');
  await lost;
  // Continue asks again, and doesn't go on without an answer.
  const confirmed = lookUp.confirm(false);
  await Promise.resolve();
  await Promise.resolve();
  answers.get('BBB2')!('unreachable');
  expect(await confirmed).toBeUndefined();
  expect(records.get().customer).toBeUndefined();
});

test('a late answer for a former plate changes nothing', async () => {
  const { records, type } = wizard('AU');
  const first = type('AAA1');
  const second = type('BBB2');
  answers.get('BBB2')!();
  await second;
  answers.get('AAA1')!(onFile);
  expect(await first).toBeUndefined();
  expect(records.get()).toMatchObject({ vehicle: { plateNumber: 'BBB2', hasData: false } });
  expect(records.get().customer).toBeUndefined();
});

test('what is chosen while the service looks stays, and Continue waits for the one answer', async () => {
  const { records, type, lookUp } = wizard('MY');
  void type('NEW1');
  records.change({ vehicle: { ...records.get().vehicle!, brandId: 8, brand: 'Chosen' } });
  const confirmed = lookUp.confirm(false);
  answers.get('NEW1')!();
  expect(await confirmed).toBeDefined();
  expect(records.get().vehicle).toMatchObject({ brandId: 8 });
  expect(findVehicle).toHaveBeenCalledTimes(1);
});

test('leaving the plate as it is touches nothing; in MY a found vehicle has other tyres', async () => {
  const { records, type } = wizard('MY', fullRecords);
  expect(type(fullRecords.vehicle.plateNumber)).toBeUndefined();
  expect(type('')).toBeUndefined();
  expect(records.get()).toMatchObject({
    purchase: fullRecords.purchase,
    tyres: fullRecords.tyres,
    customer: fullRecords.customer,
  });

  const found = type('AAA1');
  answers.get('AAA1')!(onFile);
  await found;
  expect(records.get().purchase).toBeUndefined();
  expect(records.get().tyres).toBeUndefined();
});

test('TH asks again for a plate from a draft, unless the programme lets it be registered twice', async () => {
  const { lookUp } = wizard('TH', fullRecords);
  expect(await lookUp.confirm(true)).toEqual({});
  expect(findVehicle).not.toHaveBeenCalled();
  const asked = lookUp.confirm(false);
  answers.get(fullRecords.vehicle.plateNumber)!(onFile);
  await asked;
  expect(findVehicle).toHaveBeenCalledTimes(1);
});
