/*
 * Checks the case lists through the API: that the list and the home count agree, and that a
 * signed-in user gets errors for what belongs to others.
 */
import { type CustomerCase } from '@/contract/cases';
import { type RetailerCounts } from '@/contract/home';
import { type Page } from '@/contract/read';
import { type Market } from '@/services/marketTable';

import { createService } from '../app';
import { type Person } from '../shared/users';
import { clientOf } from '../testClient';

/**
 * Each call creates its own service, so the clients of one test don't share a session or a
 * programme object.
 */
async function signedIn(market: Market, who: Person) {
  const client = clientOf(createService(), market);
  await client.signInAs(who);
  return client;
}

test('JP: a case for all tyres is listed once, and the count on the home matches the list', async () => {
  const { get, post, own } = await signedIn('JP', 'employee');
  const filter = { retailerId: 21, status: -1, plateNumber: '', productType: 'PLT' };
  // The page size must exceed the number of seeded cases. A shorter page would make
  // `numbers.length` smaller than the count it is compared with.
  const all = await post<Page<CustomerCase>>(own('retailer/jp/case/list?size=100'), filter);
  const numbers = all.data.result.map(({ caseNumber }) => caseNumber);
  expect(numbers.filter((number) => number === '91005001')).toHaveLength(1);
  const counts = await get<RetailerCounts>(
    own('retailer/jp/case-and-registration/count?retailerId=21'),
  );
  expect(counts.data.cases).toBe(numbers.length);
});

test('users can’t read each other’s lists or cases', async () => {
  const store = await signedIn('TW', 'leftRetailer');
  const owner = await signedIn('TW', 'fleetCustomer');
  const replies = await Promise.all([
    store.post(store.own('retailer/case/list?retailerId=21&status=-1&plateNumber=')),
    store.get(store.own('retailer/nw/case/detail?caseId=804001')),
    owner.get(owner.own('customer/tyre/case/detail?caseId=31002002')),
  ]);
  // `Promise.all` keeps the order of the requests: the foreign list is refused with 4007, while
  // the two foreign cases answer 1002.
  expect(replies.map(({ code }) => code)).toEqual([4007, 1002, 1002]);
});
