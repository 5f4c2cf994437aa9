/*
 * Runs the tyre sheet's state from `openEntry` against a fake service and checks what the form
 * shows after each look-up. The tests go through the `open` helper, which builds a wheel for one
 * market and returns the entry with two shortcuts: one enters values and waits for the responses,
 * the other reads the combined tyre. The service starts anew before each test with the products
 * below as its answers. Several tests open a second sheet from the first one's tyre and `found`,
 * because that is how a closed sheet comes back.
 */
import { type Product } from '@/contract/registration';
import { settle } from '@/testing/network';
import { answering, type Service, startService, unreachable } from '@/testing/service';

import { retailerWizards } from '../retailer/markets';
import { type Tyre, type Wheel } from './types';
import { openEntry } from './tyreEntry';
import { tyreOf } from './tyreForm';
import { emptyWheels } from './wheels';

/**
 * The first product has all six facts and the second only two, which shows that a fact the product
 * lacks is neither filled in nor locked.
 */
const products: Record<string, Product> = {
  1234567890: {
    id: 7,
    pattern: 'TOURER',
    width: '205',
    aspectRatio: '55',
    rimSize: '16',
    dot: 'AB12',
    dotWeek: '0325',
    articleCode: 'A7',
  },
  2222222222: { id: 8, pattern: 'WINTER', width: '225' },
};
/**
 * These have no id, because a DOT code doesn't identify a single product. Only `plantCode` shows
 * that a code's product was applied when all the facts came from elsewhere.
 */
const byDot: Record<string, Product> = {
  DOT1: { pattern: 'CITY', width: '185', aspectRatio: '65', rimSize: '15', plantCode: 'P1' },
  DOT2: { pattern: 'RALLY', width: '195', aspectRatio: '60', rimSize: '14', plantCode: 'P2' },
};

let service: Service;

beforeEach(async () => {
  // Serial numbers are answered with one product, DOT codes with a list.
  const faults = [
    ...Object.entries(products).map(([serial, product]) =>
      answering(`productId=${serial}`, product),
    ),
    ...Object.entries(byDot).map(([dot, product]) => answering(`dot=${dot}`, [product])),
  ];
  service = await startService({ as: 'retailer', faults });
});

/**
 * With `hasRegis`, the wheel's serial number and DOT code count as already looked up, so only
 * changed values send a request. Without `found`, the form works out from the tyre's product codes
 * what a look-up had filled in.
 */
function open(
  market: keyof typeof retailerWizards,
  tyre: Partial<Tyre> = {},
  hasRegis = false,
  found?: Wheel['found'],
) {
  const wheel = emptyWheels()[1];
  const entry = openEntry(
    { ...wheel, hasRegis, found, data: { ...wheel.data, ...tyre } },
    retailerWizards[market].tyres.entry,
  );
  // Waiting for `lookUp()` also covers a DOT code request that starts only after the serial
  // number's response.
  const enter = async (facts: Partial<Tyre>) => {
    entry.set(facts);
    await entry.lookUp();
  };
  // Built anew from the store at each call, so a result read earlier doesn't show later changes.
  const form = () => {
    const { form } = entry.store.getState();
    return { ...form, ...tyreOf(form) };
  };
  return { ...entry, enter, form };
}

test('a known serial number fills in and locks the product’s fields', async () => {
  const au = open('AU', { pattern: 'BY HAND', dotWeek: '0101' });
  await au.enter({ serialNumber: '1234567890' });
  expect(au.form()).toMatchObject({
    tyre: { pattern: 'TOURER', section: '205', dotWeek: '0325', internalProductId: 7 },
  });
  expect(au.form().locked.toSorted()).toEqual([
    'aspect',
    'dot',
    'dotWeek',
    'pattern',
    'rim',
    'section',
  ]);
  // The first product's DOT code and aspect disappear because they were never copied into the
  // user's entries.
  await au.enter({ serialNumber: '2222222222' });
  expect(au.form().tyre).toMatchObject({ pattern: 'WINTER', dot: '', aspect: 0, articleCode: '' });
  expect(au.form().locked.toSorted()).toEqual(['pattern', 'section']);

  // KR has no week field, so the week isn't filled in.
  const kr = open('KR');
  await kr.enter({ serialNumber: '1234567890' });
  expect(kr.form().tyre).toMatchObject({ dot: 'AB12', dotWeek: '' });
});

test('an unknown serial number unlocks all fields, and opens the manual form if there is one', async () => {
  const my = open('MY');
  await my.enter({ serialNumber: '1234567890' });
  // Three digits clear the previous product but don't open the manual form, which takes a serial
  // number of exactly 10 characters.
  await my.enter({ serialNumber: '999' });
  expect(my.form()).toMatchObject({ locked: [], manual: undefined });
  expect(my.form().tyre).toMatchObject({ pattern: '', dotWeek: '', internalProductId: null });
  await my.enter({ serialNumber: '9999999999' });
  expect(my.form()).toMatchObject({ manual: 'dot', notice: true });

  const au = open('AU');
  await au.enter({ serialNumber: '9999999999' });
  expect(au.form().manual).toBeUndefined();
});

test('a DOT code fills in the remaining fields, and replaces the previous code’s values', async () => {
  const tyre = open('AU', { aspect: '70' });
  // DOT1 has the aspect 65, but the 70 entered by hand stays, since a DOT code only fills empty
  // details.
  await tyre.enter({ dot: 'DOT1' });
  expect(tyre.form().tyre).toMatchObject({
    pattern: 'CITY',
    section: '185',
    aspect: '70',
    rim: '15',
  });
  await tyre.enter({ dot: 'DOT2' });
  expect(tyre.form().tyre).toMatchObject({
    pattern: 'RALLY',
    section: '195',
    aspect: '70',
    rim: '14',
  });
  // The product of DOT2 no longer applies once the tyre has another code, even though no new
  // product replaces it.
  await tyre.enter({ dot: 'UNKNOWN' });
  expect(tyre.form()).toMatchObject({
    locked: [],
    tyre: { pattern: '', section: 0, aspect: '70', plantCode: '' },
  });
  await tyre.enter({ serialNumber: '2222222222' });
  // WINTER and 225 come from the serial number and win over CITY and 185. The DOT code adds only
  // what is still missing, such as the plant code.
  await tyre.enter({ dot: 'DOT1' });
  expect(tyre.form().tyre).toMatchObject({
    pattern: 'WINTER',
    section: '225',
    aspect: '70',
    plantCode: 'P1',
    internalProductId: 8,
  });
});

test('what the user entered stays, unless the serial number’s product has a value for it', async () => {
  const byHand = { dot: 'XY99', dotWeek: '0125', pattern: 'BY HAND', aspect: '70' };
  const winter = { ...byHand, pattern: 'WINTER', section: '225', internalProductId: 8 };
  const tyre = open('AU');
  await tyre.enter(byHand);
  await tyre.enter({ serialNumber: '2222222222' });
  expect(tyre.form().tyre).toMatchObject(winter);
  // Whose product a pattern was is also known after the sheet was closed and opened again.
  const { tyre: data, found } = tyre.form();
  // The saved tyre holds only WINTER, so the reopened sheet can't bring BY HAND back. It knows
  // from `found` that the pattern wasn't the user's, and clears it.
  const again = open('AU', data, true, found);
  await again.enter({ serialNumber: '9999999999' });
  expect(again.form().tyre).toMatchObject({
    ...byHand,
    pattern: '',
    section: 0,
    internalProductId: null,
  });

  // A DOT code may stand for several patterns, so it doesn't replace the chosen one.
  await tyre.enter({ serialNumber: '', dot: 'DOT1' });
  expect(tyre.form().tyre).toMatchObject({ ...byHand, dot: 'DOT1', section: '185' });
});

/**
 * Another pattern or size means another product, so the old product's codes must go. Another DOT
 * code also takes the pattern and the size with it.
 */
const noCodes = { articleCode: '', plantCode: '' };
const noProduct = { ...noCodes, pattern: '', section: 0, aspect: 0, rim: 0 };

test.each<[Partial<Tyre>, Partial<Tyre>]>([
  [{ dotWeek: '0125' }, {}],
  [{ serialNumber: '8888888888' }, {}],
  [{ pattern: 'RALLY' }, noCodes],
  [{ section: '195' }, noCodes],
  [{ dot: 'UNKNOWN' }, noProduct],
])(
  'entering %j for an earlier version’s tyre with a known DOT code also changes %j',
  async (entered, others) => {
    // There is no product id and no `found`, so the form attributes the pattern, size and codes to
    // DOT1, not to the serial number.
    const product = { pattern: 'CITY', section: '205', aspect: '55', rim: '16', articleCode: 'A1' };
    const saved = { ...product, serialNumber: '9999999999', dot: 'DOT1', plantCode: 'P1' };
    const tyre = open('AU', saved, true);
    await tyre.enter(entered);
    // The sheet is closed without Done, and opened again.
    const { tyre: data, found } = tyre.form();
    const again = open('AU', data, false, found);
    // DOT1 must not be requested again while some of its details are still in use. After the
    // pattern was changed to RALLY, its response would put the plant code P1 back.
    await again.lookUp();
    expect(again.form().tyre).toMatchObject({ ...saved, ...others, ...entered });
  },
);

test('what is typed during the look-up stays', async () => {
  const tyre = open('AU');
  const release = service.hold('1234567890');
  tyre.set({ serialNumber: '1234567890' });
  const looking = tyre.lookUp();
  // The typed DOT code rejects both AB12 and the week 0325 of the product, as that week belongs to
  // the other code. The pattern is still filled in.
  tyre.set({ dot: 'XY' });
  await release();
  await looking;
  expect(tyre.form().tyre).toMatchObject({ dot: 'XY', dotWeek: '', pattern: 'TOURER' });
  expect(tyre.form().locked).not.toContain('dot');
});

test('a response for a previous value is ignored, and Done waits for the current one', async () => {
  const tyre = open('AU');
  const release = service.hold('1234567890');
  tyre.set({ serialNumber: '1234567890' });
  const first = tyre.lookUp();
  tyre.set({ serialNumber: '2222222222' });
  const second = tyre.lookUp();
  // The outdated request still counts as pending until its response arrives, although that
  // response will be dropped.
  expect(tyre.store.getState().looking).toBe(2);
  await settle();
  await release();
  await Promise.all([first, second]);
  expect(tyre.form().tyre.pattern).toBe('WINTER');
  expect(tyre.store.getState().looking).toBe(0);
});

test('leaving a field unchanged or empty sends no request and keeps the entries', async () => {
  const tyre = open('AU', { serialNumber: '9999999999', pattern: 'BY HAND' }, true);
  await tyre.enter({});
  // An empty serial number is not looked up, and the pattern stays because nothing but the user's
  // entry supplied it.
  await tyre.enter({ serialNumber: '' });
  expect(service.sent('product/info')).toEqual([]);
  expect(tyre.form().tyre.pattern).toBe('BY HAND');
});

test('a sheet closed before the response repeats the look-up, and keeps manual entries', async () => {
  const known = open('MY', { serialNumber: '1234567890' });
  await known.enter({});
  expect(known.form().tyre.pattern).toBe('TOURER');
  // Without `hasRegis` or `found`, the earlier look-up may not have finished, so the same serial
  // number is requested again.
  const unknown = open('MY', { serialNumber: '9999999999', pattern: 'BY HAND' });
  await unknown.enter({});
  expect(unknown.form()).toMatchObject({ manual: 'dot', tyre: { pattern: 'BY HAND' } });
  await unknown.enter({ serialNumber: '1234567890' });
  expect(unknown.form().tyre.pattern).toBe('TOURER');
  // TOURER only covered the entered pattern, so BY HAND shows again when its serial number no
  // longer applies.
  await unknown.enter({ serialNumber: '9999999999' });
  expect(unknown.form().tyre.pattern).toBe('BY HAND');
});

test('a failed look-up clears the previous product, and the next press retries', async () => {
  const tyre = open('AU');
  await tyre.enter({ serialNumber: '1234567890' });
  service.fail(unreachable('product/info', 1));
  await tyre.enter({ serialNumber: '2222222222' });
  expect(tyre.form()).toMatchObject({ locked: [], tyre: { pattern: '', internalProductId: null } });
  // Nothing has changed here, yet a request is sent, because the failure made the entry forget
  // that it had asked for this serial number.
  await tyre.enter({});
  expect(tyre.form().tyre).toMatchObject({ pattern: 'WINTER', internalProductId: 8 });
});
