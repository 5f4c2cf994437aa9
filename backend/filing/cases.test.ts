/*
 * Checks the seed data of each market and the rules for filing a case. The filing tests send
 * requests to a fresh service and compare the response code with the number of cases that were
 * really added. Within one test the requests share that service, so an earlier filing affects the
 * later ones.
 */
import { type Market, markets, marketTable } from '@/services/marketTable';

import { createService } from '../app';
import { registeredTyres } from '../registration/registrations';
import { type Person, phones } from '../shared/users';
import { clientOf } from '../testClient';
import { vehicles } from '../vehicles/onFile';
import { cases } from './cases';

test.each(markets)('%s: the seed data is unique and in the market’s formats', (market) => {
  // The seed data needs only the market, so no service is started. The same object is passed to
  // all the calls below.
  const programme = { market };
  const { mobileFormat, plateFormat } = marketTable[market];
  // A set drops duplicates, so its size equals the length only if all values differ.
  const distinct = (values: unknown[]) => expect(new Set(values).size).toBe(values.length);
  distinct(registeredTyres(programme).map(({ id }) => id));
  distinct(vehicles(programme).map(({ plateNumber }) => plateNumber));
  distinct(cases(programme).map(({ id }) => id));
  // Filtering for the bad values and expecting none makes a failure print the values that are
  // wrong.
  expect(cases(programme).filter(({ caseNumber }) => !/^\d{8}$/.test(caseNumber))).toEqual([]);
  expect(Object.values(phones[market]).filter((phone) => !mobileFormat.test(phone))).toEqual([]);
  // Not every market has a plate format to check against.
  if (!plateFormat) return;
  expect(vehicles(programme).filter(({ plateNumber }) => !plateFormat.test(plateNumber))).toEqual(
    [],
  );
});

describe('a filing', () => {
  // Signs the person in on a new service and returns two helpers: `on` builds the common fields
  // for a tyre, and `file` posts them.
  async function filer(market: Market, who: Person) {
    const service = createService();
    const client = clientOf(service, market);
    const { account } = (await client.signInAs(who)).data;
    const programme = service.programmeOf(market);
    // The registration id follows from the tyre id: 1002003 / 1000 is rounded down to 1002, which
    // gives 101002.
    const on = (tyre: number) => ({
      accountId: account?.id,
      customerId: 41,
      registrationId: 100_000 + Math.floor(tyre / 1000),
      registrationItemId: tyre,
    });
    const file = async (address: string, body: object) => {
      // The count before and after shows what was stored, so a rejected request that still filed
      // something would fail the test.
      const before = cases(programme).length;
      const { code } = await client.post(client.own(address), body);
      return { code, filed: cases(programme).length - before };
    };
    return { on, file };
  }

  // The columns are the title, who signs in, the tyre, extra fields for the body and the expected
  // code.
  test.each<[string, Person, number, object, number]>([
    ['a tyre that has a case', 'retailer', 1002002, {}, 3053],
    ['an expired tyre', 'retailer', 1002003, {}, 5009],
    ['used-up programmes', 'customer', 1002001, {}, 5009],
    ['another store’s tyre', 'retailer', 1006001, {}, 3052],
    ['another owner’s tyre', 'fleetCustomer', 1001001, {}, 3052],
    ['an employee who may not handle cases', 'barredEmployee', 1001001, {}, 4002],
    ['a retailer who may not handle cases', 'customer', 1001001, { retailerId: 52 }, 4002],
    ['a retailer who names another store', 'retailer', 1001001, { retailerId: 22 }, 3054],
  ])('is rejected for %s', async (_, who, tyre, more, code) => {
    const { on, file } = await filer('AU', who);
    // Both `customer` and `fleetCustomer` use the customer's route; the retailer and the barred
    // employee use the retailer's.
    const side = /customer/i.test(who) ? 'customer' : 'retailer';
    // `more` comes last, so that it can override the common fields.
    expect(await file(`${side}/file/case`, { ...on(tyre), ...more })).toEqual({ code, filed: 0 });
  });

  test('of several tyres succeeds for all or for none', async () => {
    const { on, file } = await filer('TH', 'retailer');
    const several = (...registrationItemIds: number[]) =>
      file('retailer/case/file_multiple', { ...on(1001001), registrationItemIds });
    // This must come first: it gives tyre 1001001 the case that makes the next request fail.
    expect(await several(1001001)).toEqual({ code: 0, filed: 1 });
    // Tyre 1001002 is free and comes first, yet it isn't filed either, because the other tyre
    // already has a case.
    expect(await several(1001002, 1001001)).toEqual({ code: 3053, filed: 0 });
    expect(await several()).toEqual({ code: 3051, filed: 0 });
  });

  test('for all tyres needs all of them, and a programme that covers all', async () => {
    const { on, file } = await filer('JP', 'retailer');
    // Builds one entry per tyre: a count of 4 gives the tyres 1001001 to 1001004, all of
    // registration 101001.
    const all = (programId: number, count: number) =>
      file(
        'retailer/jp/file/case',
        Array.from({ length: count }, (_, place) => ({ ...on(1001001 + place), programId })),
      );
    expect(await all(3, 0)).toEqual({ code: 3052, filed: 0 });
    // Three of the four tyres are rejected just like an empty list.
    expect(await all(3, 3)).toEqual({ code: 3052, filed: 0 });
    expect(await all(5, 4)).toEqual({ code: 5009, filed: 0 });
    // The only success comes last, since it gives all four tyres a case.
    expect(await all(3, 4)).toEqual({ code: 0, filed: 4 });
  });
});
