/*
 * Opens several screens with records that lack most of their fields, and checks that no text is
 * left with a label, unit or separator but no value. Each row names a screen, the request to
 * answer with the sparse record, the record itself and how to reach the text. Only that one
 * request is replaced.
 */
import { type RouteName, type RouteParams } from '@/services/routes';
import { answering, openScreen, press, screen, type Start } from '@/testing';

/** A label or a unit without its value, or the separators of a size without its numbers. */
const incomplete = /[:：]\s*$|\D\skm$|\/\s?R/;

/**
 * The program has a name but no dates, and the tyre and the case below have no size, plate or
 * mileage.
 */
const programs = [{ programId: 3, name: 'Road Hazard' }];
const tyre = { id: 1, status: 1, programs };
const oneCase = { id: 1, caseNumber: '91000001', registrationItem: { programs } };

interface Page extends Start {
  params?: RouteParams[RouteName];
  /** The name and role of the row or tab to open. */
  opens?: [string | RegExp, string?];
}

// To cover another screen, add a row. `opens` is needed if the record's texts appear only after a
// press.
test.each<[page: RouteName, path: string, data: unknown, Page]>([
  ['KRMyRegistartions', 'registration/items', { result: [tyre] }, { opens: [/1002$/] }],
  [
    'JPRetailerCaseType',
    'program/jp/list',
    [{ id: 3, name: 'Road Hazard' }],
    { stored: { rowInfo: { id: 1, plateNumber: '' }, detailsInfo: tyre } },
  ],
  ['ConsumerMyCases', 'tyre/cases', { result: [oneCase] }, { as: 'customer', opens: ['RA1002'] }],
  [
    'INConsumerMyCases',
    'tyre/cases',
    { result: [oneCase] },
    { as: 'customer', opens: ['Truck Tyre', 'tab'] },
  ],
  [
    'JPCaseDetails',
    'case/details',
    [{ registrationItem: tyre }],
    { params: { caseNumber: '1', programType: '60D' } },
  ],
  [
    'NWRetailerCaseList',
    'nw/case/list',
    { result: [{ id: 1 }] },
    { market: 'MY', opens: ['Normal Warranty', 'tab'] },
  ],
  [
    'NWCaseDetails',
    'nw/case/detail',
    { normalWarrantyCaseItems: [{}] },
    { market: 'MY', params: { caseId: 1, zeroMileageComplaint: false } },
  ],
  ['RegisterSuccess', 'warrantly/plans', programs, { params: { registrationId: 5 } }],
])('%s: a record that lacks fields leaves no gap in a text', async (page, path, data, options) => {
  const { opens, ...opening } = options;
  const faults = [answering(path, data)];
  // `opening` comes last, so a row's `as: 'customer'` replaces the retailer.
  await openScreen(page, { as: 'retailer', language: 'en', faults, ...opening });
  if (opens) await press(...opens);
  // "Mileage: " and "205/ R16" would be caught, but "12 km" and "205/55 R16" pass. Comparing the
  // texts themselves with an empty list makes a failure show which ones are incomplete.
  expect(screen.queryAllByText(incomplete).map(({ children }) => children.join(''))).toEqual([]);
});
