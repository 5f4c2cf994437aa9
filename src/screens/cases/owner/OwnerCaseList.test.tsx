/*
 * Tests the owner's case lists: the card format of each market, expanding vehicles, the status
 * filter, paging and the two tabs of the IN list. Vehicles and cards are told apart by role,
 * expanded state and serial number. Some tests add cases to the test backend or make a request
 * fail, then check both the screen and the requests that were sent.
 */
import { openScreen, press, refusing, screen, shows, topRoute } from '@/testing';

import { cases } from '../../../../backend/filing/cases';
import { chooseStatus, scrollPast, texts } from '../testSteps';

const owner = { as: 'customer', language: 'en' } as const;
/**
 * Cards are recognised by the ten-digit serial number in their names, which begins with 600.
 */
const cards = () => screen.queryAllByRole('button', { name: /600\d{7}/ });
const openVehicles = () => screen.queryAllByRole('button', { expanded: true });

// The name of a card joins its title, status and rows with commas. The KR and JP patterns end in a
// single part without a comma, so an extra DOT row would fail them.
test.each([
  ['AU', /^MV1T2055, Pending to Submit, 6001002002, MV1T2055 \d{4} Rear Left, \D+.* 205\/55R16$/],
  ['TH', /^MV1T2055, Pending to Submit, 6001002002, MV1T2055 \d{4}, /],
  ['KR', /^50라1002, Pending to Submit, 6001002002 \/ MV1T2055, [^,]+$/],
  ['JP', /^品川500ら1002, Pending to Submit, 6001002002, [^,]+$/],
] as const)('%s: a card shows the tyre in the market’s format', async (market, card) => {
  await openScreen('ConsumerMyCases', { ...owner, market });
  await press(/1002$/);
  expect(texts(/Valid until/)).toHaveLength(2);
  await press(card);
  expect(topRoute()?.params).toEqual({ caseDetailId: 31002002, requireSalesApprove: false });
});

test('one vehicle is expanded at a time, shows load errors, and collapses on a new filter', async () => {
  const { fail } = await openScreen('ConsumerMyCases', owner);
  await press('RA1002');
  // Set after the first vehicle has loaded, so the failure hits the cases of the second one.
  fail(refusing('tyre/cases', 500, 'Out of order.', 1));
  await press('RA1004');
  expect([cards().length, shows('Out of order.')]).toEqual([0, true]);
  await press('Try again');
  expect(cards()).toHaveLength(10);

  // "All" is already chosen, so the list keeps its state and the vehicle stays open. "Completed"
  // is a real change, which starts a new list with everything collapsed.
  await chooseStatus('All');
  expect(openVehicles()).toHaveLength(1);
  await chooseStatus('Completed');
  expect([openVehicles().length, shows('RA1002')]).toEqual([0, false]);
  await press('RA1004');
  expect(cards()).toHaveLength(5);
});

test('with sales approval on, an expired case shows as Expired in the list and the details', async () => {
  // The details screen is rendered too, because the setting has to reach it through the route
  // parameters for both to say "Expired".
  await openScreen('ConsumerMyCases', {
    ...owner,
    settings: { case_validation: { require_sales_approve: { enabled: true } } },
    also: ['ConsumerCaseDetails'],
  });
  await chooseStatus('Expired');
  await press('RA1004');
  await press(/Expired, 6001004005/);
  expect(texts(/^(Expired|Completed)$/)).toEqual(['Expired']);
});

test('IN: the filter applies to both tabs, and all pages of cases can be loaded', async () => {
  const { sent, programme } = await openScreen('INConsumerMyCases', owner);
  // Adds 20 copies of a passenger and a truck case, enough for a second page of each. Every copy
  // needs its own id, since the cards use it as their key.
  for (const number of ['91004006', '91008003']) {
    const model = cases(programme).find(({ caseNumber }) => caseNumber === number)!;
    for (let copy = 0; copy < 20; copy++) {
      const id = model.id * 100 + copy;
      cases(programme).push({ ...model, id, caseNumber: String(id) });
    }
  }
  await chooseStatus('Completed');
  await press('DL1RA1004');
  await press('Show more');
  expect([cards().length, shows('Show more')]).toEqual([25, false]);

  await press('Truck Tyre', 'tab');
  await scrollPast(/^Serial Number/);
  // A chosen status is sent beside the full array of statuses that the list covers.
  const filter = { customerId: expect.any(Number), status: 6, statusArr: [2, 3, 4, 5, 6] };
  expect(sent('case/vehicles').at(-1)?.body).toEqual({ ...filter, productType: 'PLT' });
  // Passenger cases are requested by vehicle, truck cases by product type, and both carry the same
  // filter.
  expect(sent('tyre/cases').map(({ query, body }) => [query.page, body])).toEqual([
    ['0', { ...filter, customerVehicleId: 201004 }],
    ['1', { ...filter, customerVehicleId: 201004 }],
    ['0', { ...filter, productType: 'TT' }],
    ['1', { ...filter, productType: 'TT' }],
  ]);
  await press('Passenger Tyre', 'tab');
  // Leaving the tab discarded its list, so no vehicle is open on return. This list has a fixed
  // view and doesn't need the approval setting.
  expect([openVehicles().length, sent('setting/details').length]).toEqual([0, 0]);
});
