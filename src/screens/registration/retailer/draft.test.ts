/*
 * Exercises the conversion between records and drafts in both directions. `draftOf` turns the
 * records into numbered items with JSON text, and `recordsOf` reads them back, so most tests send
 * data through one or both and compare the result. Others feed hand-written items to `recordsOf`
 * to pin down how older, null or damaged data is read.
 */
import { markets } from '@/services/marketTable';
import { setLogin } from '@/services/session';

import { draftOf, recordsOf } from './draft';
import { retailerWizards } from './markets';
import { type StepName } from './markets/types';
import { factsOnFile, noCustomer, noPurchase, noVehicle, withPhone } from './retailerRecords';
import { fullRecords, retailerLogin } from './testRecords';

// `draftOf` throws unless the session holds a role and a retailer.
beforeEach(() => setLogin(retailerLogin));

const limits = { tyre_min: 1, tyre_max: 4 };

test.each(markets)('%s: a draft restores the saved values and step', (market) => {
  const sent = draftOf(retailerWizards[market], fullRecords, 'customer', limits, 5);
  // Goes through JSON text as a request would, which drops keys whose value is undefined.
  const draft: typeof sent = JSON.parse(JSON.stringify(sent));
  expect(recordsOf(draft)).toEqual(fullRecords);
  // Steps count from 1, so the customer step, the last of four, is 4.
  expect(draft.currentStep).toBe(4);
  expect(draft.plateHead).toBe(market === 'TH' ? 'AB' : undefined);
  expect(draft).toMatchObject({ id: 5, customerName: 'Kim', plateNumber: 'AB1234' });
});

test('consents are restored from a draft, except for marketing', () => {
  const saved = (customer: Partial<typeof fullRecords.customer>) => {
    const records = { ...fullRecords, customer: { ...fullRecords.customer, ...customer } };
    return recordsOf(draftOf(retailerWizards.KR, records, 'customer', limits)).customer?.consents;
  };
  // The reader accepts only 'communication' and 'terms', so 'marketing' drops out while the rest
  // of the list survives.
  expect(saved({ consents: ['terms', 'marketing'] })).toEqual(['terms']);
  expect(saved({ consents: [] })).toEqual([]);
  // Earlier app versions set `checkStatus` for every customer, so it doesn't prove consent.
  expect(saved({ consents: undefined, checkStatus: true })).toBeUndefined();
});

const savedCustomer = (customer: object) =>
  recordsOf({ tyreRegistrationDraftItems: [{ step: 4, data: JSON.stringify(customer) }] })
    .customer!;

test.each([{ hasData: true }, { hasData: true, locked: ['name', 'phone'] }])(
  'the owner in an older draft gives way to another number: %j',
  (saved) => {
    const ana = { name: 'Ana', phone: '400000003', address: 'Street 1', customerId: 1, ...saved };
    const other = withPhone(savedCustomer(ana), '400000008', 'AU');
    // The former owner is kept in `other`, which is blanked here so that the remaining fields can
    // be compared with an empty customer. The next line shows that typing the first number again
    // brings that owner back.
    expect({ ...other, other: undefined }).toEqual({ ...noCustomer, phone: '400000008' });
    expect(withPhone(other, ana.phone, 'AU')).toMatchObject(ana);
  },
);

test('in an older draft whose owner’s number was replaced, the name isn’t locked', () => {
  const saved = { name: 'Ana', phone: '400000008', hasData: true, locked: ['name'] };
  // With `hasData` set but 'phone' missing from `locked`, no fact counts as on file, not even the
  // listed name.
  expect(factsOnFile(savedCustomer(saved))).toEqual([]);
});

test('null in a draft counts as not entered, and a damaged item doesn’t affect the others', () => {
  // The phone is a number on purpose: it has to come back as text.
  const customer = { ...noCustomer, name: 'Kim', postalCode: null, city: null, phone: 400000009 };
  const tyreRegistrationDraftItems = [
    { step: 1, data: '{"plateNumber":null,"hasData":null}' },
    { step: 2, data: '{"km' },
    { step: 3, data: '{"proof":null,"otherComment":null,"purchaseDate":null}' },
    { step: 4, data: JSON.stringify(customer) },
  ];
  expect(recordsOf({ tyreRegistrationDraftItems })).toEqual({
    vehicle: noVehicle,
    purchase: noPurchase,
    customer: { ...noCustomer, name: 'Kim', phone: '400000009' },
  });
});

test('a first save sends the steps so far; a later save also sends cleared steps as null', () => {
  const { vehicle } = fullRecords;
  // Shortens each item to its step number, with a dash if its data is the text 'null': '4-' is an
  // empty customer.
  const items = (records: object, step: StepName, id?: number, market: 'AU' | 'IN' = 'AU') =>
    draftOf(retailerWizards[market], records, step, limits, id).tyreRegistrationDraftItems.map(
      (item) => `${item.step}${item.data === 'null' ? '-' : ''}`,
    );
  expect(items({ vehicle }, 'vehicle')).toEqual(['1', '4-']);
  expect(items({ vehicle }, 'vehicle', undefined, 'IN')).toEqual(['1']);
  // Step 3 is absent because it isn't reached, has no record and there is no draft id yet.
  expect(items({ vehicle, tyres: fullRecords.tyres }, 'tyres')).toEqual(['1', '2', '4-']);
  // Changing the plate has cleared the purchase and the customer.
  expect(items({ vehicle }, 'vehicle', 5)).toEqual(['1', '2-', '3-', '4-']);
});
