/*
 * Exercises the draft lists of retailers, cases and owners by pressing buttons, then checks the
 * route, the texts and the service's data. Retailer drafts are saved through the service's
 * endpoint before the screen opens, while case and owner drafts come from canned answers passed in
 * `faults`. An entry in `faults` can therefore be a success, and it goes on answering until
 * `recover` lifts it.
 */
import { CaseStatus } from '@/contract/cases';
import { getStoreData } from '@/services/storage';
import {
  answering,
  enter,
  goBack,
  openScreen,
  press,
  refusing,
  screen,
  shows,
  type Start,
  startService,
  topRoute,
  unreachable,
} from '@/testing';

import { casesByNumber } from '../../../../backend/filing/cases';
import { drafts } from '../../../../backend/registration/drafts';

async function withDrafts(start: Start, ...plates: string[]) {
  // `start` is spread last, so a test can replace the default role.
  const service = await startService({ as: 'retailer', ...start });
  const retailerId = start.as === 'leftRetailer' ? 54 : 21;
  // Saved one at a time, so the drafts are created in the order of the arguments.
  for (const plateNumber of plates) {
    await service.client.post(service.client.own('retailer/tyre/registration/save/draft'), {
      currentStep: 2,
      retailerId,
      retailerName: '',
      type: 'RETAILER',
      operatorType: 'RETAILER',
      plateNumber,
      tyreRegistrationDraftItems: [],
    });
  }
  return openScreen('MyRegistrationsDraft', { service });
}

async function deleteDraft() {
  await press('Delete');
  // Accepts either label that the prompt's button may carry.
  await press(/^(OK|Confirm)$/);
}

test('the question before a draft is deleted names it', async () => {
  await withDrafts({}, 'AAA1');
  await press('Delete');
  // The pattern ends right after the plate, because a draft saved by `withDrafts` has no customer
  // name or phone to follow it.
  expect(shows(/this draft\? AAA1$/)).toBe(true);
});

test('a retailer finds a draft by its plate and continues it', async () => {
  await withDrafts({}, 'AAA1', 'BBB2');
  enter('Vehicle Plate', 'bbb');
  await press('Search');
  // The lower-case 'bbb' has to find 'BBB2' and drop 'AAA1'. 'Mobile: /' shows the retailer's
  // placeholder for a missing phone.
  expect([shows('My Draft Registrations'), shows(/AAA1/), shows('Mobile: /')]).toEqual([
    true,
    false,
    true,
  ]);
  await press('Continue');
  expect(topRoute()).toMatchObject({
    name: 'AuRegistrationTyre',
    params: { draft: { plateNumber: 'BBB2', currentStep: 2 } },
  });
});

test('a retailer who has left the programme can only delete drafts', async () => {
  const { programme } = await withDrafts({ as: 'leftRetailer' }, 'AAA1');
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await deleteDraft();
  // Looks into the service's data as well, since an empty list on screen alone wouldn't prove the
  // deletion.
  expect([drafts(programme).size, shows('No Result')]).toEqual([0, true]);
});

test('a deleted draft can’t be pressed again while the list reloads', async () => {
  const { hold } = await withDrafts({}, 'AAA1');
  // Set after the first load, so it catches the reload that follows the deletion and not the
  // request that filled the list.
  const release = hold('registration/drafts');
  await deleteDraft();
  // While the reload is held, the old row is still visible together with the loading text. Both go
  // once it is released.
  expect([shows(/AAA1/), shows('Loading...')]).toEqual([true, true]);
  await release();
  expect([shows(/AAA1/), shows('Loading...')]).toEqual([false, false]);
});

// The second value says whether the text about a missing draft appears. A refusal is a business
// error and gets it, an unreachable service gets a general message.
test.each([
  [refusing('draft/delete'), true],
  [unreachable('draft/delete'), false],
])(
  'a draft stays if deleting fails, and is reported as missing only if the service rejects',
  async (fault, gone) => {
    await withDrafts({ faults: [fault] }, 'AAA1');
    await deleteDraft();
    expect([shows('Error'), shows(/does not exist/)]).toEqual([true, gone]);
    // `getByText` throws if nothing matches, so this line is itself the check that the draft
    // stayed. Hidden elements count because the error prompt is still open over the list.
    screen.getByText(/AAA1/, { includeHiddenElements: true });
  },
);

// The programme type inside the draft's case decides the route, and both routes read the case
// number from storage.
test.each([
  ['90D', 'JPValidateNow'],
  ['EW', 'JPValidateNowOld'],
])('a case draft of type %s continues in %s, or is deleted', async (type, route) => {
  const draft = {
    id: 1,
    programId: 4,
    customerCase: { caseNumber: '91005001', program: { type } },
  };
  const { recover } = await openScreen('MyCasesDraft', {
    market: 'JP',
    as: 'retailer',
    language: 'en',
    faults: [
      answering('case/draft/list', { result: [draft], totalAmount: 1 }),
      answering('case/draft/delete', null),
    ],
  });
  await press('Continue');
  expect([topRoute()?.name, await getStoreData('validateNowCaseNumber')]).toEqual([
    route,
    '91005001',
  ]);
  await goBack();
  // Without this the canned list would answer the reload with the same draft, and 'No Result'
  // could never appear.
  recover('case/draft/list');
  await deleteDraft();
  expect(shows('No Result')).toBe(true);
});

test.each([
  ['AU', CaseStatus.EXPIRED, '91002002', 'RH'],
  ['JP', CaseStatus.WITHDRAWN, '91005001', '90D'],
] as const)(
  '%s: the draft of a case that has changed to status %i opens the case’s details',
  async (market, status, caseNumber, type) => {
    const customerCase = { caseNumber, program: { type } };
    const { programme } = await openScreen('MyCasesDraft', {
      market,
      as: 'retailer',
      language: 'en',
      faults: [
        answering('draft/list', {
          result: [{ id: 1, programId: 4, customerCase }],
          totalAmount: 1,
        }),
      ],
    });
    // The status changes after the list has loaded, and the listed row carries none. Continue can
    // pass only if it learns the case's present state from the service.
    casesByNumber(programme, caseNumber).forEach((one) => (one.status = status));
    await press('Continue');
    // The JP details also need the programme type, the AU details just the case number.
    expect(topRoute()).toMatchObject({
      name: market === 'JP' ? 'JPCaseDetails' : 'CaseDetails',
      params: { caseNumber, ...(market === 'JP' && { programType: type }) },
    });
  },
);

// With registration disabled the button is dim but can be pressed, so Continue leaves the owner on
// the list.
test.each([
  [false, 'INConsumerRegisterPLT'],
  [true, 'ConsumerRegistartionDraft'],
])('with registration disabled: %s, an owner is on %s after Continue', async (disabled, route) => {
  const { sent } = await openScreen('ConsumerRegistartionDraft', {
    market: 'IN',
    as: 'customer',
    faults: [
      answering('registration/drafts', { result: [{ id: 1 }], totalAmount: 1 }),
      answering('tyre-registration-disable', disabled),
    ],
  });
  await press('Continue');
  // The first request is the one made on opening, before any search, hence the empty plate.
  expect(sent('customer/tyre/registration/drafts')[0].body).toEqual({
    customerId: 41,
    plateNumber: '',
  });
  expect(topRoute()?.name).toBe(route);
});
