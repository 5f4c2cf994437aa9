/*
 * Tests the retailer's case lists from the outside: opening a case by press, by "Deal Now" or by
 * scanning, and searching, filtering and paging. A test opens a market's list with prepared
 * storage or faults, acts on it, then checks the open pages, the stored values or the requests
 * sent. Storage matters because a validation screen receives its case through it, so values of an
 * earlier case must not leak into the next one. The last group covers the tabbed list used with
 * the normal warranty.
 */
import { fireEvent } from '@testing-library/react-native';

import { CaseStatus } from '@/contract/cases';
import { t } from '@/i18n';
import { backTo } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import { getStoreData } from '@/services/storage';
import {
  actAndSettle,
  enter,
  goBack,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { casesByNumber } from '../../../../backend/filing/cases';
import { chooseStatus, scrollPast, texts } from '../testSteps';

const retailer = { as: 'retailer', language: 'en' } as const;
/**
 * The list takes its search text from storage, so a test can start with the list already narrowed
 * down.
 */
const searching = (myCasesSearchVal: string) => ({ myCasesSearchVal });
const anyCase = /^Case Number ?: /;

/**
 * One recognisable value for each key that a validation reads. Whatever is still here after a case
 * is opened was not cleared.
 */
const earlier = {
  validateNowCaseNumber: '11111111',
  internalProductId: 'earlier',
  validatedInvoiceNumber: 'earlier',
  customerInfo: { name: 'Earlier' },
  programId: 77,
  draftId: 5,
  draft: { id: 5 },
};

/**
 * Reads the same keys back and leaves out the ones without a value, so an exact comparison shows
 * both missing and leftover data.
 */
async function handedOver() {
  const keys = Object.keys(earlier);
  const values = await Promise.all(keys.map(getStoreData));
  return Object.fromEntries(keys.flatMap((key, at) => (values[at] ? [[key, values[at]]] : [])));
}

describe('opening a validation clears the data of an earlier case', () => {
  // The product id may be anything but the old one.
  const product = { internalProductId: expect.not.stringMatching('earlier') };
  const owner = (plate: string) => ({
    customerInfo: {
      name: expect.any(String),
      phone: '9000000003',
      plateNumber: `品川500ら${plate}`,
    },
  });

  // The last column lists what is handed over besides the case number. In JP the case's programme
  // also decides the screen: programme 1 opens the old one, programme 3 the new one.
  test.each([
    ['AU', '91002002', 'AuValidateNow', product],
    ['IN', '91002002', 'InValidateNow', { ...product, validatedInvoiceNumber: 'INV-1002' }],
    ['JP', '91002002', 'JPValidateNowOld', { ...product, ...owner('1002'), programId: 1 }],
    ['JP', '91005001', 'JPValidateNow', { ...product, ...owner('1005'), programId: 3 }],
  ] as const)('%s: Deal Now on %s opens %s', async (market, number, route, more) => {
    // The four digits after the first are part of the vehicle's plate: "91002002" gives "1002",
    // which narrows the list to that vehicle.
    const stored = { ...earlier, ...searching(number.slice(1, 5)) };
    await openScreen(`${market}MyCasesRetailer`, { ...retailer, stored });
    // Two quick presses must open one page. The first two open pages are the start page and the
    // list, so exactly one route may follow them.
    await pressTwice('Deal Now');
    expect(openPages()?.slice(2)).toEqual([route]);
    expect(await handedOver()).toEqual({ validateNowCaseNumber: number, ...more });
  });

  // A scan hands over less than a card does: in IN just the case number, with neither a product
  // nor an invoice number. The earlier values must be gone all the same.
  test.each([
    ['IN', '91002002', 'InValidateNow', {}],
    ['JP', '91005001', 'JPValidateNow', { ...owner('1005'), programId: 3 }],
  ] as const)('%s: a scan of %s opens %s', async (market, number, route, more) => {
    const { camera } = await openScreen(`${market}MyCasesRetailer`, {
      ...retailer,
      stored: earlier,
    });
    camera.willScan(number);
    await press('Scan a code');
    expect(topRoute()?.name).toBe(route);
    expect(await handedOver()).toEqual({ validateNowCaseNumber: number, ...more });
  });
});

test('Deal Now opens the details if the case has expired since the list was loaded', async () => {
  const stored = searching('1002');
  const { programme } = await openScreen('AUMyCasesRetailer', { ...retailer, stored });
  // Changes the backend after the list has loaded, so the card still offers "Deal Now". The
  // current status has to be fetched before a validation is opened.
  casesByNumber(programme, '91002002')[0].status = CaseStatus.EXPIRED;
  await press('Deal Now');
  expect(topRoute()?.name).toBe('CaseDetails');
});

// The third column holds the parameters passed on from a card, the fourth those after a scan. A
// scan knows the case number and, in JP, the programme type, but not the complaint number or the
// brand.
test.each([
  ['IN', '91004006', { ochComplaintNumber: 'OCH1004006' }, {}],
  ['TW', '91014001', { brandName: 'OSTREL' }, {}],
  ['JP', '91013001', { programType: '60D' }, { programType: '60D' }],
] as const)(
  '%s: pressing or scanning %s opens its details',
  async (market, caseNumber, card, scan) => {
    const { camera } = await openScreen(`${market}MyCasesRetailer`, {
      ...retailer,
      stored: searching(caseNumber.slice(1, 5)),
    });
    const opened = () => [topRoute()?.name, topRoute()?.params];
    await press(new RegExp(caseNumber));
    expect(opened()).toEqual([`${market}CaseDetails`, { caseNumber, ...card }]);
    await goBack();
    camera.willScan(caseNumber);
    await press('Scan a code');
    expect(opened()).toEqual([`${market}CaseDetails`, { caseNumber, ...scan }]);
  },
);

// A code of 0 means that the backend refuses nothing, so the message has to come from the scanned
// text itself. For refusal 3051, TH has its own text where AU falls back to the general one.
test.each([
  ['AU', '9100200', 0, 'recognize_qrcode_tip'],
  ['AU', 'ABCDEFGH', 0, 'recognize_qrcode_tip'],
  ['AU', '12ABCDEF', 0, 'invalid_qrcode_tip'],
  ['AU', '91002002', 3051, 'common.error_messages.default'],
  ['TH', '91002002', 3051, 'case.error_messages.3051'],
] as const)('%s: a scan of %s (rejected with %d) shows %s', async (market, text, code, textKey) => {
  const faults = code ? [refusing('case/details', code)] : [];
  const { camera } = await openScreen(`${market}MyCasesRetailer`, { ...retailer, faults });
  camera.willScan(text);
  await press('Scan a code');
  // After a rejected scan the user stays on the list.
  expect([shows(t(textKey)), topRoute()?.name]).toEqual([true, `${market}MyCasesRetailer`]);
});

test('TH shows the service’s error message, and a response after leaving opens nothing', async () => {
  const { camera, hold } = await openScreen('THMyCasesRetailer', {
    ...retailer,
    faults: [refusing('case/details', 4007, 'Not your case.', 1)],
  });
  camera.willScan('91002002');
  await press('Scan a code');
  expect(shows('Not your case.')).toBe(true);
  // The prompt from the first scan is closed before the camera is used again.
  await actAndSettle(hidePrompt);

  // Holds back the response until the user has left the list. When it arrives, it must not
  // navigate, so the start page remains the one open page.
  const release = hold('case/details');
  camera.willScan('91002002');
  await press('Scan a code');
  await goBack();
  await release();
  expect(openPages()).toEqual(['Navigation']);
});

test('a late page of the previous filter is ignored, and a failed search shows no old cases', async () => {
  const { hold, sent, fail } = await openScreen('AUMyCasesRetailer', {
    ...retailer,
    as: 'employee',
  });
  // The second page of the unfiltered list is held while the filter changes, so it arrives after
  // the first page of the new filter.
  const release = hold('page=1');
  await scrollPast(anyCase);
  await chooseStatus('Withdrawn');
  await release();
  // Two cases belong to the new filter. Rows of the late page would raise the count.
  expect(texts(anyCase)).toHaveLength(2);
  // The page comes first and the status second to last: -1 stands for no filter, 7 for withdrawn.
  // The final comma comes from an empty last value.
  expect(sent('case/list').map(({ query }) => Object.values(query).join())).toEqual([
    '0,asc,21,20,-1,',
    '1,asc,21,20,-1,',
    '0,asc,21,20,7,',
  ]);

  // The failed search must clear the rows, or the cases of the previous filter would look like its
  // results. The retry then finds the plate despite the small letters and the space.
  fail(unreachable('case/list', 1));
  enter('Vehicle Plate', 'ra 1004');
  await press('Search');
  expect(texts(anyCase)).toEqual([]);
  await press('Try again');
  expect(texts(anyCase)).toEqual(['Case Number : 91004007']);
});

test('going back reloads all the pages that were loaded', async () => {
  const { sent } = await openScreen('JPMyCasesRetailer', retailer);
  await scrollPast(anyCase);
  await press(/91002002/);
  await goBack();
  // Both pages are requested again on return, so the list keeps its length and the user's place in
  // it.
  expect(sent('jp/case/list').map(({ query }) => query.page)).toEqual(['0', '1', '0', '1']);
});

test('a scan fetches its case once, and the list reloads only on return from the details', async () => {
  const { camera, sent } = await openScreen('AUMyCasesRetailer', {
    ...retailer,
    also: ['CaseDetails'],
  });
  camera.willScan('91004006');
  await press('Scan a code');
  expect(shows('RA1004')).toBe(true);
  // The details screen uses the response that the scan has already fetched, and opening it does
  // not reload the list behind it.
  expect([sent('case/details').length, sent('case/list').length]).toEqual([1, 1]);
  await goBack();
  expect(sent('case/list')).toHaveLength(2);
});

test('a retailer who has left the programme can still view pending and saved cases', async () => {
  await openScreen('KRMyCasesRetailer', { ...retailer, as: 'leftRetailer' });
  // The same button leads to the read-only details here, not to a validation.
  await press('Deal Now');
  expect(topRoute()?.name).toBe('KRCaseDetails');
  await goBack();
  await press('Saved Cases');
  expect(topRoute()?.name).toBe('MyCasesDraft');
});

describe('with the normal warranty', () => {
  const opening = { ...retailer, market: 'MY' } as const;

  test('all tabs share the status filter, but have different menus', async () => {
    const settings = { case_validation: { require_sales_approve: true } };
    const { sent } = await openScreen('NWRetailerCaseList', { ...opening, settings });
    // Chosen on the first tab shown, to see whether it carries over to the other one.
    await chooseStatus('Pending Approval');
    await press('0 Mileage', 'tab');
    // A tab fetches its cases when it is first shown.
    expect(sent('nw/case/list').map(({ query, body }) => [query.zeroMiles, body.status])).toEqual([
      ['true', 9],
    ]);
    // The status stays in force on the second tab and is sent as 9, although nothing matches it
    // there.
    expect([shows('No Result'), shows('Pending Approval')]).toEqual([true, true]);
    await press('My Cases', 'combobox');
    expect(screen.getAllByRole('radio', { checked: false })).toHaveLength(3);
    await press('In Progress', 'radio');
    await press(/^Zero Mileage Complaint/);
    expect(topRoute()?.params).toEqual({ caseId: 805001, zeroMileageComplaint: true });

    // Returning with a tab parameter selects that tab even though the list was left on another
    // one. getByRole throws when nothing matches, so it needs no expect.
    await actAndSettle(() => backTo('NWRetailerCaseList', { tab: 1 }));
    screen.getByRole('tab', { name: 'Normal Warranty', selected: true });
  });

  test('paging stops at the total, a search is sent as key, and one case at a time expands', async () => {
    const { sent } = await openScreen('NWRetailerCaseList', { ...opening, params: { tab: 1 } });
    // Scrolls to the end twice, yet one further page is requested: the second scroll finds the
    // total already reached.
    await scrollPast(anyCase);
    await scrollPast(anyCase);
    enter('Search more by keyword', 'MVX12345');
    await press('Search');
    const requester = { operatorId: 21, retailerId: 21, status: -1 };
    // The first page is requested without a page number, and a new search starts there again.
    expect(sent('zeroMiles=false').map(({ query, body }) => [query.page, body])).toEqual([
      [undefined, requester],
      ['1', requester],
      [undefined, { ...requester, key: 'MVX12345' }],
    ]);

    const folded = () => screen.getAllByRole('button', { name: 'DOT: MV1T2055...and 2 more' });
    expect(folded()).toHaveLength(8);
    // The folded cases are looked up again for the second press. The first case is expanded by
    // then, so index 0 is now the next one.
    fireEvent.press(folded()[0]);
    fireEvent.press(folded()[0]);
    // One full list of codes is visible, so expanding the second case has folded the first.
    // Neither press may open the details, which the route check below confirms.
    expect(texts(/MVX12345$/)).toEqual(['DOT: MV1T2055, MV4C1956, MVX12345']);
    expect(topRoute()?.name).toBe('NWRetailerCaseList');

    enter('Search more by keyword', '');
    await chooseStatus('In Progress');
    // Clearing the field drops the key from the body altogether instead of sending an empty one.
    expect(sent('zeroMiles=false').at(-1)?.body).toEqual({ ...requester, status: 2 });
  });
});
