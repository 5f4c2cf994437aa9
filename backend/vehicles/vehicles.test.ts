/*
 * Tests how vehicles are added, listed and protected, by sending requests as a signed-in customer.
 * Each test starts with `newCustomer`, which creates a service, signs in by phone and returns
 * shortcuts bound to that customer.
 */
import { type CustomerVehicle } from '@/contract/vehicles';
import { type Market } from '@/services/marketTable';

import { createService } from '../app';
import { app, clientOf } from '../testClient';

async function newCustomer(market: Market, phone: string) {
  const client = clientOf(createService(), market);
  const customerId = (await client.signIn('consumer', phone)).data.customer?.id;
  const car = { customerId, imageUrl: '', manufacturerId: 10, modelId: 101 };
  return {
    client,
    customerId,
    // `plate` is spread last, so a test can override the car's defaults, as `modelId: null` does.
    // Code 0 means success.
    add: async (plate: object) =>
      (await client.post(client.own('customer/add/vehicle'), { ...car, ...plate })).code,
    list: async () =>
      (await client.get<CustomerVehicle[]>(client.own(`customer/${customerId}/vehicles`))).data,
  };
}

test('TH: the parts of a plate are joined, and adding the same plate twice is rejected', async () => {
  const { add, list } = await newCustomer('TH', '811111111');
  // This refused attempt must store nothing, or the next one would be a duplicate and get 3006
  // instead of 0.
  expect(await add({ plateHead: 'กข', plateEnd: '1234', modelId: null })).toBe(12007);
  expect(await add({ plateHead: 'กข', plateEnd: '1234' })).toBe(0);
  expect(await add({ plateHead: 'กข', plateEnd: '1234' })).toBe(3006);
  expect(await list()).toMatchObject([{ plateNumber: 'กข1234', plateHead: 'กข' }]);
});

test('a customer can have at most 20 vehicles', async () => {
  const { client, add } = await newCustomer('AU', '411111111');
  const room = async (plate = '') =>
    (await client.get(client.own(`customer/411111111/limitation?plateNumber=${plate}`))).data;
  // Adds CAR1 to CAR19, one short of the limit.
  for (let count = 1; count < 20; count++) await add({ plateNumber: `CAR${count}` });
  expect(await room()).toBe(true);
  await add({ plateNumber: 'CAR20' });
  // With 20 vehicles a new plate is refused, but CAR7 is already the customer's and takes no extra
  // room.
  expect([await room(), await room('CAR7')]).toEqual([false, true]);
  expect(await add({ plateNumber: 'CAR21' })).not.toBe(0);
});

test('a customer can’t see who owns another vehicle, or change it', async () => {
  const { client, customerId } = await newCustomer('AU', '411111111');
  const { data } = await client.get(client.own('retailer/car/details?plateNumber=ABC12D'));
  expect(data).toMatchObject([{ manufacturerName: 'Aldera' }]);
  // Searching the whole reply as text finds an owner's field at any depth.
  expect(JSON.stringify(data)).not.toMatch(/customer|phone|address/);
  const refused = [
    await client.get(client.own('customer/41/vehicles')),
    await client.get(client.own(`customer/${customerId}/delete/vehicle/801`)),
    await client.post(client.own('customer/update/vehicle/801'), {
      customerId,
      imageUrl: '',
      plateNumber: 'MINE',
    }),
    await client.post(client.own('customer/41/complete/profile'), { ...app, name: 'Eve' }),
  ];
  // Comparing the replies that succeeded with an empty list makes a failure print them.
  expect(refused.filter(({ success }) => success)).toEqual([]);
});
