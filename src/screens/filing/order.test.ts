/*
 * Compares the path and body that `filingOrder` builds for each scope, for retailers and customers
 * in several markets. The role and the market come from the session that `startService` sets up,
 * so it has to run before the order is built. The bodies are assembled from shared parts, and each
 * row adds what is special to it.
 */
import { type RegisteredTyre } from '@/contract/filing';
import { type Market } from '@/services/markets';
import { startService } from '@/testing/service';

import { type Filing, filingOrder } from './order';

/**
 * `retailerId` and `retailer.id` differ on purpose, so the expected body reveals which of the two
 * was used.
 */
const tyre = (id: number): RegisteredTyre => ({
  id,
  status: 1,
  programs: [],
  customerId: 7,
  customerTyreRegistrationId: 70,
  operatorId: 31,
  operatorType: 'SUBACCOUNT',
  retailerId: 21,
  retailer: { id: 22 },
});

/**
 * Without a programme, `programId` is undefined in the order. `toEqual` ignores undefined
 * properties, so the expected bodies can omit it, but a null must be listed.
 */
const one: Filing = { scope: 'one', tyres: [tyre(1)] };
const programme = { programId: 3, programName: '60' };
const all: Filing = { scope: 'all', tyres: [tyre(1), tyre(2)], ...programme };
/**
 * The ids are in the opposite order to the tyres, which shows that the order of choice is kept.
 */
const each: Filing = { scope: 'each', tyres: [tyre(1), tyre(2)], ids: [2, 1] };

const some = expect.any(String);
const device = { os: some, osVersion: some, appVersion: some, deviceDetail: some };
const common = { operatorId: 31, operatorType: 'SUBACCOUNT', registrationId: 70, ...device };
const shop = { ...common, accountId: 11, customerId: 7, retailerId: 21 };
/**
 * An owner's own id, 41, replaces the tyre's customer id, 7.
 */
const owner = { ...common, accountId: 13, customerId: 41, retailerId: 22 };
const named = { programId: 3, programeName: '60' };
const both = (body: object) =>
  [1, 2].map((registrationItemId) => ({ ...body, ...named, registrationItemId, status: 1 }));

// For scope `all`, a customer's bodies build on `shop`, because that scope returns before the
// owner's ids are merged in. So customer 7 and retailer 21 stay, and only the account differs. A
// chosen retailer, 9, replaces either default.
test.each<[Market, 'retailer' | 'customer', string, Filing, object]>([
  ['AU', 'retailer', 'file/case', one, { ...shop, registrationItemId: 1, status: 1 }],
  ['KR', 'retailer', 'kr/file/case', one, { ...shop, registrationItemId: 1, status: 1 }],
  ['JP', 'retailer', 'file/case', { ...one, ...programme }, both(shop)[0]],
  ['JP', 'retailer', 'jp/file/case', all, both(shop)],
  ['TH', 'retailer', 'case/file_multiple', each, { ...shop, registrationItemIds: [2, 1] }],
  ['TW', 'customer', 'file/case', one, { ...owner, registrationItemId: 1, programeName: null }],
  [
    'KR',
    'customer',
    'kr/file/case',
    { ...one, retailerId: 9 },
    { ...owner, retailerId: 9, registrationItemId: 1, programeName: null },
  ],
  [
    'JP',
    'customer',
    'file/case',
    { ...one, ...programme },
    { ...owner, registrationItemId: 1, programeName: '60' },
  ],
  ['JP', 'customer', 'jp/file/case', all, both({ ...shop, accountId: 13 })],
  [
    'JP',
    'customer',
    'jp/file/case',
    { ...all, retailerId: 9 },
    both({ ...shop, accountId: 13, retailerId: 9 }),
  ],
  ['TH', 'customer', 'case/file_multiple', each, { ...owner, registrationItemIds: [2, 1] }],
])('%s: a %s files at %s', async (market, as, address, filing, body) => {
  await startService({ market, as });
  const order = filingOrder(filing);
  expect([order.address, order.body]).toEqual([`${as}/${address}`, body]);
});
