/*
 * Drives filing from a tyre list through the confirm screen to the result, for retailers and
 * owners in several markets. `begin` opens a list, picks the vehicle's first tyre and presses File
 * a Case; the batch tests open their confirm screen directly with tyre ids. The checks compare
 * three sides: what the screen shows, which requests were sent, and which cases the service holds.
 * The last group loses requests or replies on purpose, to prove that a case is neither filed twice
 * nor mistaken for another.
 */
import { fireEvent } from '@testing-library/react-native';

import { label } from '@/i18n/labels';
import { toDate } from '@/services/dates';
import { hidePrompt } from '@/services/prompt';
import { type RouteName } from '@/services/routes';
import { getStoreData } from '@/services/storage';
import {
  actAndSettle,
  answering,
  goBack,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  type Start,
  topRoute,
  unreachable,
} from '@/testing';

import { cases } from '../../../backend/filing/cases';
import { tyreById } from '../../../backend/registration/registrations';
import * as locator from '../locator/requests';

/**
 * The screens that filing can move on to, passed to `openScreen` next to the one it opens.
 */
const also: RouteName[] = [
  'JPRetailerCaseType',
  'JPConsumerCaseType',
  'ConfirmYourInfo',
  'INConfirmYourInfo',
  'JPConfirmYourInfo',
  'ConfirmYourInfoEnd',
  'JPConfirmYourInfoEnd',
  'ConsumerConfirmYourInfo',
  'AUConsumerConfirmYourInfo',
  'INConsumerConfirmYourInfo',
  'MYConsumerConfirmYourInfo',
  'KRConsumerConfirmYourInfo',
  'TWConsumerConfirmYourInfo',
  'JPConsumerConfirmYourInfo',
  'ConsumerGetAQRCode',
  'ConsumerBatchFileCaseResult',
  'RetailerBatchFileCaseResult',
];

/** Opens a list and presses the button of the vehicle's first tyre. */
async function begin(list: RouteName, plate: string, start: Start = {}) {
  // `stored` is merged after `start`, so a test that stores values of its own still keeps the
  // searched plate.
  const service = await openScreen(list, {
    as: list.includes('Consumer') ? 'customer' : 'retailer',
    language: 'en',
    also,
    ...start,
    stored: { myRegistartionsSearchVal: plate, ...start.stored },
  });
  await press(new RegExp(`${plate}$`));
  // In these lists a tyre has to be ticked before filing. The others are ready once the vehicle's
  // card has been pressed.
  if (/^(AU|IN|JP)/.test(list)) await press('Front Left', 'checkbox');
  // Several buttons may carry this name, and the first belongs to the first tyre.
  await actAndSettle(() =>
    fireEvent.press(screen.getAllByRole('button', { name: 'File a Case' })[0]),
  );
  // `newest` is a function because the case doesn't exist yet at this point. It reads the front of
  // the list, where new cases are placed, at the time of the call.
  return { ...service, newest: () => cases(service.programme)[0] };
}

/**
 * Looked up anew on each call, so the check sees the button's present state.
 */
const confirmButton = () => screen.getByRole('button', { name: 'Confirm' });

const storedFor = async (...keys: string[]) => Promise.all(keys.map(getStoreData));

/** Mocks the retailer that the owner chooses next. */
const willChoose = (id: number, retailerId: string) =>
  jest
    .spyOn(locator.chooserRequests, 'open')
    .mockResolvedValueOnce({ id, retailerId, name: 'Other' });

describe('a retailer', () => {
  // Leftovers of an earlier validation. Each value has to be replaced or cleared by the new
  // filing, or the wrong data would reach the validation screen.
  const earlier = { internalProductId: 1, validatedInvoiceNumber: 'OLD', programId: 9, draftId: 5 };

  test.each([
    ['1001', 7001],
    ['1003', null],
  ])(
    'IN, %s: files once, and passes only this tyre’s data to the validation',
    async (plate, product) => {
      const { sent, newest } = await begin('INMyRegistartions', plate, { stored: earlier });
      expect([shows(`Invoice Number: INV-${plate}`), shows('Mobile: +91 90******03')]).toEqual([
        true,
        true,
      ]);
      await pressTwice('Confirm');
      // The second press sends nothing more. The store isn't looked up either, as a single tyre in
      // this market is filed without that check.
      expect([sent('file/case').length, sent('retailer/info').length]).toEqual([1, 0]);
      expect(shows(`Case Number: ${newest().caseNumber}`)).toBe(true);
      await press('Validate Now');
      expect(topRoute()?.name).toBe('InValidateNow');
      // The values follow the order of the keys: case number, product, invoice, programme, draft.
      // For plate 1003 the product is null, so the old 1 must be gone and not merely left alone.
      expect(await storedFor('validateNowCaseNumber', ...Object.keys(earlier))).toEqual([
        newest().caseNumber,
        product,
        `INV-${plate}`,
        null,
        null,
      ]);
      await goBack();
      // Going back from the validation screen must not start the filing again.
      expect(sent('file/case')).toHaveLength(1);
    },
  );

  // The third case is a success reply that lacks a case number. It is treated like a missing
  // answer and shows the same text.
  test.each([
    ['a known error code', refusing('file/case', 3053), /already has a Case/],
    ['an unknown error code', refusing('file/case', 77, 'Not today.'), 'Not today.'],
    ['a success without a case number', answering('file/case', {}), label('noAnswerTryAgain')],
  ])('a failed filing is never shown as filed: %s', async (_, fault, message) => {
    await begin('MYMyRegistartions', '1001', { faults: [fault] });
    await press('Confirm');
    // The two `false` values show that the result page, with its progress text and Validate Now
    // button, never opened.
    expect([shows(message), shows(/in progress/), shows('Validate Now')]).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('shows the loading overlay and no result while the request is pending', async () => {
    const { hold } = await begin('MYMyRegistartions', '1001');
    // Holding the reply freezes the flow between sending and navigation, which makes the overlay
    // observable.
    const release = hold('file/case');
    await press('Confirm');
    expect([topRoute()?.name, shows('Loading...'), shows(/in progress/)]).toEqual([
      'ConfirmYourInfo',
      true,
      false,
    ]);
    await release();
    expect([shows('Loading...'), shows(/in progress/)]).toEqual([false, true]);
  });

  // The first answer has no `caseAbility`, so the check gives `false`. The second fault makes it
  // give `undefined`. Both have to stop the filing, each with its own message.
  test.each([
    [
      'may not take cases',
      answering('retailer/info', { id: 21, retailerId: '1' }),
      /not qualified/,
    ],
    ['can’t be looked up', unreachable('retailer/info'), /network|time/i],
  ])('nothing is filed for a store that %s', async (_, fault, message) => {
    await begin('MYMyRegistartions', '1001', { faults: [fault] });
    await press('Confirm');
    expect([topRoute()?.name, shows(message)]).toEqual(['ConfirmYourInfo', true]);
  });

  test('JP: an employee files all tyres as one case, once they have loaded', async () => {
    const { sent, newest, recover } = await begin('JPMyRegistartions', '1001', {
      as: 'employee',
      faults: [refusing('jp/registration/items')],
    });
    expect(sent('program/jp/list')[0].path).toContain('account/11/');
    await press('Continue');
    // The refused tyre request leaves nothing to file, so Confirm is disabled and the placeholder
    // offers 'Try again'.
    expect(confirmButton()).toBeDisabled();
    recover();
    // Lifting the fault alone changes nothing on screen. The tyres have to be requested again
    // before Confirm works.
    await press('Try again');
    await press('Confirm');
    // One request with four entries in its body: all four tyres go into a single case.
    expect(sent('jp/file/case')[0].body).toHaveLength(4);
    await press('Validate Now');
    expect(topRoute()?.name).toBe('JPValidateNow');
    // The validation screen takes the customer from storage, so these details have to be written
    // before it opens.
    expect(await storedFor('validateNowCaseNumber', 'customerInfo')).toEqual([
      newest().caseNumber,
      { name: '高橋 美咲', phone: '9000000003', plateNumber: '品川500ら1001' },
    ]);
  });

  test('JP: going back and choosing a single-tyre programme files only that tyre', async () => {
    const { newest } = await begin('JPMyRegistartions', '1001');
    await press('Continue');
    // The first programme was already carried to the confirm screen. The new choice has to replace
    // it, together with its scope of all tyres.
    await goBack();
    await press(/^延長保証/, 'radio');
    await press('Continue');
    await press('Confirm');
    // Tyre 1001001 and type 'EW' show that the second programme was used.
    expect([newest().tyre.id, newest().warranty?.type]).toEqual([1001001, 'EW']);
    await press('Validate Now');
    expect([topRoute()?.name, await getStoreData('programId')]).toEqual(['JPValidateNowOld', 5]);
  });

  test('TH: each tyre gets its own case number, and the first case is validated', async () => {
    const { programme } = await openScreen('RetailerBatchFileCase', {
      market: 'TH',
      as: 'retailer',
      language: 'en',
      also,
      params: { registrationItemIds: [1001003, 1001001] },
    });
    await pressTwice('Confirm');
    expect(screen.getAllByText(/^Case Number: 2/)).toHaveLength(2);
    await press('Validate Now');
    // Found by its tyre and not by position, because the order of the service's list isn't the
    // order of the ids.
    const first = cases(programme).find(({ tyre }) => tyre.id === 1001003);
    expect(await getStoreData('validateNowCaseNumber')).toBe(first?.caseNumber);
  });
});

describe('an owner', () => {
  test('KR: an unqualified retailer disables Confirm until another is chosen', async () => {
    const { sent, newest } = await begin('KRConsumerMyRegistartions', '1006');
    expect(shows('Mobile: 01*******03')).toBe(true);
    await press('Confirm');
    // The refusal comes before the filing request, so nothing may have been sent.
    expect([shows(/not qualified/), sent('file/case')]).toEqual([true, []]);
    await actAndSettle(hidePrompt);
    // Closing the prompt doesn't lift the block. Only a new choice of retailer does.
    expect(confirmButton()).toBeDisabled();
    willChoose(501, '200001');
    await press('Select A Retailer');
    await press('Confirm');
    // The ability check has to run again for the new retailer, with its dealer code '200001'. The
    // case below carries its id, 501.
    expect(sent('retailer/info').at(-1)?.query).toEqual({ retailerId: '200001' });
    expect([newest().retailerId, shows(newest().caseNumber)]).toEqual([501, true]);
    await press('File Another One');
    // Both the result and the confirm screen are gone from the stack, so going back can't lead to
    // the finished filing.
    expect(openPages()).toEqual(['Navigation', 'KRConsumerMyRegistartions']);
  });

  test('sees an error after going back from the QR code and confirming again', async () => {
    await begin('TWConsumerMyRegistartions', '1001');
    await press('Confirm');
    await goBack();
    await press('Confirm');
    // The first Confirm has already created a case, so the second attempt is refused and the owner
    // stays on the confirm screen.
    expect([topRoute()?.name, shows(/already has a Case/)]).toEqual([
      'TWConsumerConfirmYourInfo',
      true,
    ]);
  });

  test('JP: a single-tyre case stays a single-tyre case after changing the retailer', async () => {
    const { newest, sent } = await begin('JPConsumerMyRegistartions', '1001');
    expect(screen.getAllByRole('radio')).toHaveLength(2);
    await press(/^パンク補償/, 'radio');
    await press('Continue');
    willChoose(22, '100200');
    await press('Select A Retailer');
    await press('Confirm');
    // This request is the one for all tyres. Picking another retailer must not switch a
    // single-tyre programme over to it.
    expect(sent('jp/file/case')).toEqual([]);
    expect(newest()).toMatchObject({ retailerId: 22, warranty: { type: 'RH' } });
  });

  // `bound` feeds the setting that forbids another retailer, so the choose button is expected
  // exactly when it is false.
  test.each([false, true])('TH, retailer fixed: %s, shows one QR code per case', async (bound) => {
    await openScreen('ConsumerBatchFileCase', {
      market: 'TH',
      as: 'customer',
      language: 'en',
      also,
      below: ['Navigation', 'THConsumerMyRegistartions'],
      settings: { case_filed: { disable_different_retailer_file_case: bound } },
      params: { registrationItemIds: [1001002, 1001001] },
    });
    // A batch shows the phone number unmasked, with the dialling code in front.
    expect([shows('Select A Retailer'), shows('Mobile: +66 800000003')]).toEqual([!bound, true]);
    await press('Confirm');
    // Throws if the button is missing, so it proves that two filed tyres give two pages of codes.
    screen.getByRole('button', { name: '2 / 2' });
    await press('Back');
    expect(openPages()).toEqual(['Navigation', 'THConsumerMyRegistartions']);
  });
});

describe('after a lost response', () => {
  // Pairs each of the six markets with its retailer list and its owner list, which makes twelve
  // runs.
  const lists = (['AU', 'IN', 'MY', 'JP', 'TW', 'KR'] as const).flatMap(
    (market) => [`${market}MyRegistartions`, `${market}ConsumerMyRegistartions`] as const,
  );

  test.each(lists)('%s: the new case is found, and not filed again', async (list) => {
    const { sent, fail, newest } = await begin(list, '1001');
    if (list.startsWith('JP')) await press('Continue');
    // With `lose: 'reply'` the service files the case but the app never hears of it. With
    // 'request' the filing doesn't reach the service at all.
    fail({ path: 'file/case', lose: 'reply' });
    await press('Confirm');
    // The number on screen has to come from looking the case up, since the reply was lost. A count
    // of 1 rules out a second filing.
    expect([shows(new RegExp(newest().caseNumber)), sent('file/case').length]).toEqual([true, 1]);
  });

  test.each([
    ['RetailerBatchFileCase', 'retailer'],
    ['ConsumerBatchFileCase', 'customer'],
  ] as const)('%s: all new cases are found', async (name, as) => {
    const { programme } = await openScreen(name, {
      market: 'TH',
      as,
      also,
      params: { registrationItemIds: [1001003, 1001001] },
      faults: [{ path: 'file_multiple', lose: 'reply' }],
    });
    // No language is set here, so the button carries its Thai label.
    await press('ยืนยัน');
    // The two new cases are at the front of the service's list.
    const filed = cases(programme).slice(0, 2);
    // Owners also need the customer and the expiry, which is compared as a timestamp in
    // milliseconds. Retailers are checked for the case number alone.
    expect(topRoute()?.params).toEqual({
      file_a_case_success_data: filed.map(({ caseNumber, expiresAt }) =>
        expect.objectContaining({
          caseNumber,
          ...(as === 'customer' && { customerId: 41, expiresAt: toDate(expiresAt)?.getTime() }),
        }),
      ),
    });
  });

  test('JP: going back and filing the same again doesn’t count as a change', async () => {
    const { sent, fail, recover } = await begin('JPMyRegistartions', '1001');
    await press('Continue');
    fail({ path: 'file/case', lose: 'reply' });
    // The look-up that follows the lost reply is made to fail as well, so the first Confirm ends
    // without knowing that the case exists.
    fail({ path: 'jp/case/list' });
    fail(unreachable('jp/case/list'));
    await press('Confirm');
    await press('OK');
    await goBack();
    // From here the look-up works, and the second Confirm can find the case from the first.
    recover();
    await press('Continue');
    await press('Confirm');
    // Reopening the confirm screen with the same tyres and retailer must still count as the same
    // filing. Otherwise a second request would be sent.
    expect([topRoute()?.name, sent('file/case').length]).toEqual(['JPConfirmYourInfoEnd', 1]);
  });

  test('an older case on the tyre is not taken for the new one', async () => {
    const { sent, fail, newest, programme } = await begin('MYConsumerMyRegistartions', '1003');
    const tyre = tyreById(programme, 1003001)!;
    // Puts another case on the same tyre at the very front, where a look-up that goes by tyre
    // alone would take it for the new one.
    cases(programme).unshift({ ...newest(), id: 1, caseNumber: '11111111', tyre });
    fail({ path: 'file/case', lose: 'request' });
    await press('Confirm');
    // The request was lost before it arrived, so there is no new case to find. The old one must
    // not be reported as a success.
    expect(shows(label('noAnswerTryAgain'))).toBe(true);
    await actAndSettle(hidePrompt);
    await press('Confirm');
    // Since nothing was filed the first time, the second Confirm has to send again, which makes
    // two requests and one new case.
    expect([sent('file/case').length, shows(newest().caseNumber)]).toEqual([2, true]);
  });
});
