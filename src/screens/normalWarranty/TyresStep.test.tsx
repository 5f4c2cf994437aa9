/*
 * Enters tyres through the sheet on the wizard's second step, then checks the screen or the case
 * that is finally submitted. Much of it concerns the DOT code: what a search fills in, what
 * disappears when the code changes, and what happens to responses that come too late. The rest
 * covers pasting, the maximum number of tyres, and registered tyres whose code isn't accepted.
 */
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { press, refusing, shows, type Start, unreachable } from '@/testing';

import {
  acceptTyre,
  atTyre,
  canChoose,
  choose,
  enterTyre,
  type Entries,
  fill,
  next,
  openWizard,
  passOwner,
  searchDot,
  step,
  tap,
  toSummary,
  valueOf,
} from './testSteps';

const pattern = 'register_tyre.step_three.cartyre.pattern';
const badWeek = 'consumer_register_tyre.format_dotweek';
const invalid = 'normal_warranty.tip.invalid_dot';
/**
 * The Done title belongs to the sheet's footer, so it tells whether the sheet is open.
 */
const sheetIsOpen = () => shows(t('register_tyre.step_three.cartyre.done'));

/**
 * Chooses a pattern and a size without a DOT code. The size is picked in the order section 215,
 * aspect 60, rim 17.
 */
async function chooseByHand() {
  await choose(pattern, 'ECOLINE 3');
  await press(/ 0, /, 'combobox');
  for (const size of ['215', '60', '17']) await press(size, 'radio');
  await tap('confirm');
}

// Entries override the defaults of `enterTyre`, so `{}` passes the local checks and gets as far as
// the DOT request. A week is written as week and year: "5423" is week 54 of 2023, and "0117" is
// week 1 of 2017.
test.each<[string, Entries, TextKey, Start?]>([
  ['an empty form', { dot: '', week: '' }, 'psar_required_tip'],
  ['no rim', { dot: 'MV3G2356', week: '' }, 'psar_required_tip'],
  ['no week', { week: '' }, 'required_items_tip'],
  ['week 54', { week: '5423' }, badWeek],
  ['a year that is too early', { week: '0117' }, badWeek],
  [
    'a failed DOT check',
    {},
    'common.error_messages.default',
    { faults: [refusing('validate/dot', 500, '')] },
  ],
  [
    'a DOT check without a response',
    {},
    'common.error_messages.default',
    { faults: [unreachable('validate/dot')] },
  ],
])('%s keeps the sheet open', async (...[, entries, message, start]) => {
  await openWizard(start);
  await passOwner();
  await enterTyre(entries);
  expect([shows(t(message)), sheetIsOpen()]).toEqual([true, true]);
});

test('fields filled in by a DOT code are locked, and cleared when the code changes', async () => {
  const { sent, cases } = await openWizard();
  await passOwner();
  // Typed in lower case, but sent in upper case.
  await searchDot('mv1t2055');
  expect(sent('product/search')[0].body).toMatchObject({ dot: 'MV1T2055' });
  expect([shows('TOURO GT'), canChoose(t(pattern))]).toEqual([true, false]);
  await enterTyre();

  await atTyre(1, 'edit');
  // This code brings no article, so the old pattern disappears and can be chosen by hand. The code
  // is still invalid, so a pattern and size alone don't get the tyre accepted.
  await searchDot('XX0X0000');
  expect([shows('TOURO GT'), canChoose(t(pattern))]).toEqual([false, true]);
  await chooseByHand();
  await acceptTyre();
  expect([shows(t(invalid)), sheetIsOpen()]).toEqual([true, true]);
  await enterTyre({ dot: 'MVX12345' });
  await toSummary();
  await tap('submit');
  const [tyre] = cases()[0].caseItems;
  expect(tyre).toMatchObject({
    productDot: 'MVX12345',
    productPattern: 'ECOLINE 3',
    productRim: '17',
  });
  // Nothing from the article found under the first code may end up in the case.
  expect([tyre.articleCode, tyre.brandCode, tyre.originalTreadDepth]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('a choice that a DOT code replaced is shown before the tyre is accepted, and returns', async () => {
  await openWizard();
  await passOwner();
  await chooseByHand();
  // The default code brings TOURO GT in place of the chosen ECOLINE 3, so the first attempt only
  // shows the change.
  await enterTyre();
  expect([shows('TOURO GT'), shows(label('detailsChanged')), sheetIsOpen()]).toEqual([
    true,
    true,
    true,
  ]);
  // Changing the code drops what the search brought, and the choice made by hand shows again.
  fill({ dot: 'MVX12345' });
  expect([shows('ECOLINE 3'), shows('215')]).toEqual([true, true]);
});

test('a late response is ignored once the DOT code has changed or the sheet is closed', async () => {
  const { hold } = await openWizard();
  await passOwner();
  const releaseSearch = hold('product/search');
  await searchDot('MV1T2055');
  fill({ dot: 'MVX12345' });
  await releaseSearch();
  expect(shows('TOURO GT')).toBe(false);

  // The same code is entered, changed and entered again, so the responses match the current code
  // and count. Changing it once more must still remove what they brought.
  const releaseBoth = hold('product/search');
  await searchDot('MV1T2055');
  fill({ dot: 'MVX12345' });
  await searchDot('MV1T2055');
  await releaseBoth();
  expect(shows('TOURO GT')).toBe(true);
  fill({ dot: 'MVX12345' });
  expect(shows('TOURO GT')).toBe(false);

  const releaseCheck = hold('validate/dot');
  await enterTyre();
  // The sheet closes while the code is being validated, so the later response must not add the
  // tyre.
  await press(label('close'));
  await releaseCheck();
  await next();
  expect([shows(/TOURO GT/), step()]).toEqual([false, 1]);
});

test('a pasted tyre copies the article but not the week; deleting a tyre moves the rest up', async () => {
  const { sent, cases } = await openWizard({
    settings: { registration_validation: { tyre_max: 1 } },
  });
  await passOwner();
  await enterTyre({ serial: '111' });
  await tap('register_tyre.add_tyre.add_more');
  await tap('register_tyre.step_two.copy_tips');
  // The code is copied, but the week and the serial number are left to be entered for each tyre.
  expect((['dot', 'week', 'serial'] as const).map(valueOf)).toEqual(['MV1T2055', '', '']);
  await press(new RegExp(`^${label('takePhoto')}`));
  await enterTyre({ week: '0223' });
  await next();
  // Two tyres exceed the maximum of 1. The single search shows that the pasted tyre brought its
  // article along and needed no request of its own.
  expect([shows(/^Add up to 1 /), sent('product/search').length]).toEqual([true, 1]);

  // With the first tyre gone, the pasted one is submitted as position 1, with its own week and
  // photo.
  await atTyre(1, 'remove');
  await toSummary();
  await tap('submit');
  expect(sent('file/upload')[0].query).toEqual({ groupType: 'registration' });
  expect(cases()[0].caseItems).toMatchObject([
    {
      wheelPostion: 1,
      dotWeek: '0223',
      articleCode: 'MV-7001',
      brandText: 'MARVEK',
      originalTreadDepth: 8,
      serialNumberImage: expect.stringMatching(/^http/),
    },
  ]);
});

test('registered tyres with an invalid or missing DOT code must be corrected', async () => {
  await openWizard();
  // The message about an invalid code shows as soon as the registered tyres are listed, before
  // anything is pressed.
  await passOwner('RAL1011');
  expect(shows(t(invalid))).toBe(true);
  await next();
  expect(step()).toBe(1);
  await atTyre(2, 'edit');
  // This corrects the second tyre and removes the message, but the fourth still keeps the step
  // open until it is deleted.
  await enterTyre({ dot: 'MVX00001' });
  await next();
  expect([shows(t(invalid)), step()]).toEqual([false, 1]);
  await atTyre(4, 'remove');
  await next();
  expect(step()).toBe(2);
});
