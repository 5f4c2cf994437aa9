/*
 * Opens the case details screens against the test backend and checks what a retailer or an owner
 * sees in different markets. Tests pass faults to openScreen to replace or refuse particular
 * responses, then read the visible texts, the buttons and the parameters of the top route. Where a
 * response matters in detail, the test supplies the case itself, so the expected values can be
 * traced to the data next to them.
 */
import { t } from '@/i18n';
import * as browser from '@/platform/browser';
import { answering, openScreen, press, refusing, screen, shows, topRoute } from '@/testing';

import { texts } from '../testSteps';

const retailer = { as: 'retailer', language: 'en' } as const;
const completed = { caseNumber: '91004006' };
/**
 * A function, because the codes must be looked up again after each change of the screen. The
 * queryAll form gives an empty list when nothing matches, so a test can assert that there are
 * none.
 */
const codes = () => screen.queryAllByRole('img', { name: t('camera.qrcode') });

test.each([
  ['AU', 'CaseDetails', 'DOT MV1T2055 Rear Right', false],
  ['JP', 'JPCaseDetails', 'DOT MV1T2055 Rear Right', true],
  ['TW', 'TWCaseDetails', 'DOT MV1T2055', true],
] as const)(
  '%s: shows the market’s DOT line, and the approver’s comments where enabled',
  async (market, route, dot, comments) => {
    await openScreen(route, { ...retailer, market, params: { caseNumber: '91004004' } });
    // The market decides how much follows the DOT code: AU and JP add the wheel position, TW shows
    // the code alone.
    expect(texts(/^DOT /)[0]).toBe(dot);
    expect(shows("Approver's Comments")).toBe(comments);
  },
);

test('IN: photos are grouped by rule, and the tread depth row shows the last worn rate', async () => {
  // The file name identifies the photo in the expected URLs. A photo without a worn rate leaves it
  // undefined.
  const photo = (orderIndex: number, name: string, wornRate?: number) => ({
    programId: 1,
    orderIndex,
    imageUrl: `http://localhost/${name}`,
    wornRate,
  });
  // The order index ties a photo to its rule. Photos a and c share index 3 and form one group,
  // while b has its own. The worn rates in list order are 10, 35 and none, so the last one present
  // is 35, although it belongs to b.
  const customerCaseEvidences = [
    photo(3, 'a', 10),
    photo(0, 'of no rule'),
    photo(1, 'b', 35),
    photo(3, 'c'),
    photo(40, 'of another programme'),
  ];
  await openScreen('INCaseDetails', {
    ...retailer,
    params: completed,
    faults: [answering('case/details', [{ status: '10', customerCaseEvidences }])],
  });
  expect(shows('Approved')).toBe(true);
  // Two groups remain, for indexes 3 and 1: the photos with indexes 0 and 40 get no button. The
  // pattern skips the button whose name starts with "Back".
  expect(screen.getAllByRole('button', { name: /^(?!Back)/ })).toHaveLength(2);
  await press('Tread Depth, Worn Rate: 35%');
  // The tread depth row passes on its own two photos, but the worn rate that was found on photo b.
  expect(topRoute()?.params).toEqual({
    title: 'Tread Depth',
    imageUrl: ['http://localhost/a', 'http://localhost/c'],
    wornRate: 35,
  });
});

test('a failed request shows an error, not an empty case or an empty photo list', async () => {
  // Both requests go wrong once. An answer with an empty list counts as a failed case, so the
  // default error appears instead of the tyre section.
  await openScreen('KRCaseDetails', {
    ...retailer,
    params: completed,
    faults: [answering('case/details', [], 1), refusing('rule/list', 500, 'No rules.', 1)],
  });
  expect([shows('Tyre Info'), shows(t('common.error_messages.default'))]).toEqual([false, true]);
  await press('Try again');
  // The first retry brings the case, while the rule list still shows its own error. The second
  // retry then brings the photo rows.
  expect([shows('Tyre Info'), shows('No rules.')]).toEqual([true, true]);
  await press('Try again');
  await press('타이어 전체');
  expect(topRoute()?.params).toMatchObject({ imageUrl: { length: 2 } });
});

test('JP: a case for all tyres shows its own status and date, or else those in its first tyre', async () => {
  const params = { caseNumber: '91013001', programType: '60D' };
  const { sent } = await openScreen('JPCaseDetails', { ...retailer, params });
  // Four tyres are listed for the case, yet the whole case has a single QR code.
  expect(texts(/^600101300\d$/)).toHaveLength(4);
  expect([shows('Completed'), shows(/Valid Period: 20/), codes().length]).toEqual([true, true, 1]);
  // This kind of case has no photo rules to show, so the rules must not be requested.
  expect(sent('rule/list')).toEqual([]);

  const registrationItem = { status: 2, createdAt: '2020-01-01', productId: '77' };
  // With no values on the case itself, status 2 and the 2020 date come from the tyre. In the
  // second round the case's status 6 and 2021 date win over them.
  for (const [ofCase, status, day] of [
    [{}, 'In Progress', '2020/01/01'],
    [{ status: 6, createdAt: '2021-02-03' }, 'Completed', '2021/02/03'],
  ] as const) {
    const faults = [answering('case/details', [{ ...ofCase, registrationItem }])];
    await openScreen('JPCaseDetails', { ...retailer, params, faults });
    // The pattern also matches a validity line, so the exact comparison below fails if one appears
    // without the data for it.
    const shown = texts(/^77$|In Progress|Completed|202\d|Valid Period/);
    expect(shown).toEqual([status, expect.stringContaining(day), '77']);
  }
});

// The brand is matched with its exact capitals: "OSTREL" narrows the amounts to 600, while
// "Ostrel" is treated like a missing brand and shows both.
test.each([
  ['MARVEK', ['800']],
  ['OSTREL', ['600']],
  ['Ostrel', ['800', '600']],
  [undefined, ['800', '600']],
])('TW: shows the compensation amounts for the brand %s', async (brandName, amounts) => {
  await openScreen('TWCaseDetails', { ...retailer, params: { ...completed, brandName } });
  await press('View');
  expect(texts(/^[68]00New/)).toEqual(amounts.map((amount) => `${amount}New Taiwan Dollar`));
  expect(shows('Rim Size')).toBe(true);
});

test.each([
  ['TW', 804001, false, ['Name', 'Vehicle Plate Number', 'Vehicle Model', 'Mileage']],
  ['MY', 804001, false, ['Name', 'Vehicle Plate Number']],
  ['TW', 805001, true, []],
] as const)(
  '%s: shows the market’s fields for the normal-warranty case %d',
  async (market, caseId, zeroMileageComplaint, lines) => {
    await openScreen('NWCaseDetails', {
      ...retailer,
      market,
      params: { caseId, zeroMileageComplaint },
    });
    const shown = texts(/^(Name|Vehicle Plate Number|Vehicle Model|Mileage):/);
    // Just the labels are compared, so the case's values may change without breaking the test. A
    // complaint about zero mileage expects none of these lines.
    expect(shown.map((line) => line.split(':')[0])).toEqual(lines);
    expect(shows('Zero Mileage Complaint')).toBe(zeroMileageComplaint);
    expect(texts(/^Tyre Info/)).toEqual(['Tyre Info 1', 'Tyre Info 2', 'Tyre Info 3']);
  },
);

describe('an owner’s case', () => {
  const opening = { as: 'customer', language: 'en', params: { caseDetailId: 31004002 } } as const;

  test('KR: shows the employee and the reminder, and can call the retailer', async () => {
    // The spy replaces the real call, so no dialler is opened and the address can be inspected.
    const call = jest.spyOn(browser, 'openWithSystem').mockResolvedValue();
    await openScreen('ConsumerCaseDetails', { ...opening, market: 'KR' });
    expect(texts(/^(Completed|DOT .*)$/)).toEqual(['Completed', 'DOT MV1T2055']);
    expect(texts(/^(.*Submission Date|Valid Period): 20\d\d\/\d\d\/\d\d$/i)).toHaveLength(2);
    expect([shows(/^Operator: ./), shows(t('select_retailer_reminder'))]).toEqual([true, true]);
    await press(/\d/, 'link');
    // The number must be reduced to digits with an optional plus sign, without spaces or dashes.
    expect(call).toHaveBeenCalledWith(expect.stringMatching(/^tel:\+?\d+$/));
  });

  test('shows no QR code without a case number, and no call link without a phone number', async () => {
    // The first answer is an empty case, which must render without a QR code. The one after it has
    // a case number, and a retailer with a name but no phone number, so the code appears and the
    // call link does not.
    const { fail } = await openScreen('ConsumerCaseDetails', {
      ...opening,
      faults: [answering('case/detail', {}, 1)],
    });
    expect(codes()).toEqual([]);
    fail(answering('case/detail', { caseNumber: 91004002, retailer: { name: 'Shop' } }));
    await press('Try again');
    expect([codes().length, shows('Shop'), screen.queryByRole('link')]).toEqual([1, true, null]);
  });
});
