/*
 * Tests the helpers behind the truck tyre steps without rendering a component: the limit on the
 * count, edits to the serial number list, the lookup, and the purchase rules derived from the
 * settings. The lookup test uses a started test service with a fixed answer for `product/info`.
 */
import { answering, startService } from '@/testing/service';

import { purchaseErrors } from '../PurchaseForm';
import { truckPurchaseRules } from './truckPurchase';
import { noTruckTyres, registrationItemsOf, serialNumbers, withSerialNumber } from './truckTyres';

test('too many tyres are refused with a reason, and changing the number loses no serial number', async () => {
  const many = { tyreNumber: '99999', SerialNumberList: ['A'] };
  expect((await registrationItemsOf(many)).error?.message).toBe('Add up to 50 Tyre(s) information');
  // The count is capped before the list is built, so typing 99999 can't create that many fields.
  expect(serialNumbers(many)).toHaveLength(50);
  // Index 3 lies past the end of a list of two, so the gap at index 2 is filled with an empty
  // string.
  expect(withSerialNumber(['A', 'B'], 3, 'D')).toEqual(['A', 'B', '', 'D']);
  expect(withSerialNumber(['A', 'B', 'C'], 0, 'X')).toEqual(['X', 'B', 'C']);
});

test('a serial number is looked up and sent exactly as typed', async () => {
  const { sent } = await startService({
    market: 'IN',
    as: 'retailer',
    faults: [answering('product/info', { id: 1 })],
  });
  const tyres = { tyreNumber: '1', SerialNumberList: ['a&b #1/2', 'not counted'] };
  expect((await registrationItemsOf(tyres)).items).toEqual([
    expect.objectContaining({ serialNumber: 'a&b #1/2', productId: 'a&b #1/2' }),
  ]);
  // Both requests recorded for this one tyre must carry the raw text. The second entry lies beyond
  // the count of 1 and must cause no request.
  expect(sent().map(({ query }) => query.productId)).toEqual(['a&b #1/2', 'a&b #1/2']);
  expect((await registrationItemsOf({ ...noTruckTyres, tyreNumber: '0' })).error).toBeDefined();
});

// `passes` names the sample purchases that have no missing field. With `check_invoice` on, both
// the date and the proof are needed, so only 'both' passes.
test.each([
  { invoice_number_required: true, check_invoice: true, passes: ['both'] },
  { invoice_number_required: true, check_invoice: false, passes: ['both', 'invoice'] },
  { invoice_number_required: false, check_invoice: true, passes: ['both'] },
  { invoice_number_required: false, check_invoice: false, passes: ['both', 'date'] },
])('the required purchase fields follow the settings: %j', ({ passes, ...settings }) => {
  const { proof, needed } = truckPurchaseRules(settings);
  const date = { purchaseDate: '2024-03-05T03:00:00.000Z', proof: '' };
  // The key `[proof]` comes from the rules under test. If it is 'proof', it overwrites the empty
  // `proof` before it; if it is 'invoiceNumber', the empty photo stays beside it.
  const purchases = { both: { ...date, [proof]: 'X' }, invoice: { proof: '', [proof]: 'X' }, date };
  const complete = Object.entries(purchases).filter(
    ([, one]) => !purchaseErrors(one, needed).some(Boolean),
  );
  expect(complete.map(([name]) => name)).toEqual(passes);
});
