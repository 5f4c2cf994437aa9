/*
 * Drives the whole wizard through its pages against a simulated service and checks both what the
 * retailer sees and what is sent. The first group covers the evidence for each tyre: what blocks
 * progress, and what survives going back. The second covers the request body, the end of the flow,
 * and recovery from refused or lost requests. Most steps go through shared helpers, and the tests
 * depend on their order, because evidence can only be opened after the owner and tyre steps.
 */
import { fileWarrantyCase, warrantyCases } from '@/api/normalWarranty';
import { anyStatus } from '@/contract/cases';
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  actAndSettle,
  advanceTime,
  answering,
  goBack,
  openPages,
  press,
  pressTwice,
  refusing,
  shows,
  type Start,
  topRoute,
} from '@/testing';

import {
  acceptTyre,
  atTyre,
  back,
  choose,
  chooseReason,
  enterTyre,
  fill,
  fulfil,
  isEditable,
  next,
  openEvidence,
  openWizard,
  passOwner,
  step,
  tap,
  tickZeroMileage,
  toSummary,
  valueOf,
} from './testSteps';

/**
 * The unfinished '7.' must reach the request as '7.0', while '6' and '5.5' go out unchanged.
 */
const depths = { depth1: '7.', depth2: '6', depth3: '5.5' };
const anyUrl = expect.stringMatching(/^http/);

/**
 * Takes the wizard from the owner step to the evidence page of one typed tyre. Faults in the start
 * options are in place before the wizard makes its first requests.
 */
async function atFirstTyre(start?: Start) {
  const app = await openWizard(start);
  await passOwner();
  await enterTyre();
  await next();
  await openEvidence(1);
  return app;
}

describe('the evidence', () => {
  const left = async (rule: string, photos: number) => {
    await fulfil(rule, photos);
    await press(label('close'));
  };

  // Each row gives the gap, the removal reason, the steps that leave the gap, and the message
  // expected. A bulge needs one photo of the whole tyre and two of the damage, so one damage photo
  // is too few, while two still leave the other rule without its photo.
  test.each<[string, string | undefined, () => Promise<unknown>, TextKey]>([
    ['no reason', undefined, async () => {}, 'upload_images.remove_reason.placeholder'],
    ['too few photos', 'Bulge in the sidewall', () => left('Damage', 1), 'image_min_tip'],
    [
      'a rule without its photo',
      'Bulge in the sidewall',
      () => fulfil('Damage', 2),
      'upload_image_tip',
    ],
    [
      'a photo without its depths',
      'Uneven wear',
      () => left('Remaining tread', 1),
      'tread_depth.required_tip',
    ],
    [
      'no mileage for a rule without photos',
      'Vibration',
      () => fulfil('Remaining tread', 0, depths),
      'validate.mileage_input_tip',
    ],
  ])('%s blocks the tyre’s page and the overview', async (_, reason, gather, message) => {
    // Steps count from 0, so 1 is the tyre list and 2 the evidence. The gap must stop the retailer
    // twice: when returning from the tyre's page, and when continuing from the evidence step.
    await atFirstTyre();
    if (reason) await chooseReason(reason);
    await gather();
    await tap('common.return');
    expect([shows(t(message)), shows(t('submit'))]).toEqual([true, true]);
    await back();
    expect(step()).toBe(1);
    await next();
    await next();
    expect([shows(t(message)), step()]).toEqual([true, 2]);
  });

  test('has no tread depth above that of a new tyre', async () => {
    await atFirstTyre();
    await chooseReason('Vibration');
    // The typed tyre has 8 mm of tread when new, so a single depth of 8.1 is enough for the
    // message.
    await fulfil('Remaining tread', 0, { ...depths, depth2: '8.1' });
    expect(shows(t('tread_depth.max_tip'))).toBe(true);
  });

  test('is required for every tyre, within the mileage limit', async () => {
    await openWizard();
    await passOwner('RAL2001');
    // The first press leaves the tyre list. The second is refused, as the registered tyres have no
    // evidence yet.
    await next();
    await next();
    expect(shows(t('upload_image_tip'))).toBe(true);
    await openEvidence(1);
    await chooseReason('Vibration');
    // It isn't known how deep the tread of a tyre on file was.
    await fulfil('Remaining tread', 0, { ...depths, depth2: '8.1' });
    expect(shows(t('tread_depth.max_tip'))).toBe(false);
    // This is one above the highest mileage allowed, 999999.
    await fulfil('Odometer', 0, { driven: '1000000' });
    await tap('common.return');
    expect(shows(/can not exceed 999999/)).toBe(true);
  });

  test('is kept when the serial number is corrected, and cleared when the reason changes', async () => {
    await atFirstTyre();
    await chooseReason('Uneven wear');
    await fulfil('Whole tyre', 1);
    fill({ comment: 'Front left' });
    await goBack();
    await atTyre(1, 'edit');
    fill({ serial: '777' });
    await acceptTyre();
    await next();
    await openEvidence(1);
    // Choosing the same reason again must not count as a change. Only the different reason further
    // down clears the photo count.
    await chooseReason('Uneven wear');
    expect([shows('777'), shows('1/2'), valueOf('comment')]).toEqual([true, true, 'Front left']);
    await chooseReason('Bulge in the sidewall');
    expect(shows('1/2')).toBe(false);
  });

  test('an unused tyre has its original tread depth until zero mileage is unticked', async () => {
    await openWizard();
    await tickZeroMileage();
    await tap('continue');
    await enterTyre();
    await next();
    await openEvidence(1);
    await chooseReason('Vibration');
    await press(/^Remaining tread/);
    // Without an owner the tyre counts as unused, so its depth is filled in and read-only. It must
    // not be saved as if typed, or the 8 would still be there once zero mileage is unticked.
    expect([valueOf('depth3'), isEditable('depth3')]).toEqual(['8', false]);
    await tap('tread_depth.done');
    await back();
    await back();
    await tickZeroMileage();
    await passOwner();
    await next();
    await openEvidence(1);
    await press(/^Remaining tread/);
    expect([valueOf('depth3'), isEditable('depth3')]).toEqual(['', true]);
  });

  test('the removal reasons are refetched until they load', async () => {
    jest.useFakeTimers();
    // The reasons are requested as soon as the wizard opens, so the fault has to be set from the
    // start. After recovery nothing is pressed; only the passing time can bring the retry.
    const { recover } = await atFirstTyre({ faults: [refusing('rule/query', 500)] });
    recover();
    await advanceTime(30_000);
    await chooseReason('Vibration');
    expect(shows(/^Odometer/)).toBe(true);
  });
});

describe('the case', () => {
  test('is sent once and in full after a pending photo upload, and appears in the list', async () => {
    const { cases, hold, sent } = await openWizard({ market: 'TW', as: 'employee' });
    expect(sent('section_aspect_rim')[0].path).toBe('account/11/setting/details');
    await choose('common.name.gender', '女士');
    await passOwner('new-1111', { name: ' Lin Mei-ling ', phone: '912345678', mileage: '9000' });
    await enterTyre({ serial: '42' });
    await next();
    await openEvidence(1);
    await chooseReason('行駛抖動');
    await fulfil('剩餘胎紋', 0, depths);
    await fulfil('里程表', 0, { driven: '9500' });
    // The hold starts just before the only two photos are added. The evidence step then stays open
    // with the upload pending, and the wizard moves on by itself after the release, without
    // another press.
    const releaseUpload = hold('file/upload');
    await fulfil('輪胎全貌', 2);
    await tap('submit');
    await next();
    expect(step()).toBe(2);
    await releaseUpload();
    // The summary shortens the name and shows a slash for the empty address, while the request
    // below must carry the full name without its outer spaces.
    expect([/Lin Mei-li\.\.\./, /女士/, /Address: \//, /9000 km/].map(shows)).not.toContain(false);
    await pressTwice(t('submit'));

    const measures = { treadDepth: '7.0', treadDepth2: '6', treadDepth3: '5.5', mileage: '9500' };
    // Every entry repeats the tyre's measurements. Rules 1 and 2 have no photos and send their
    // example photo instead; rule 3 has two photos and so yields two entries with the same order
    // index.
    const entry = (orderIndex: number, picture: object) => ({
      customAttributes: null,
      ...picture,
      orderIndex,
      programId: 43,
      programRuleId: 4300 + orderIndex,
      programName: '行駛抖動',
      ...measures,
    });
    // An array here must match in length too, so this also proves that the double press sent one
    // case. The 9000 km belong to the owner's details and stay apart from the 9500 km in the
    // evidence.
    expect(cases()).toMatchObject([
      {
        plateNumber: 'NEW1111',
        plateHead: 'NEW',
        plateEnd: '1111',
        mileage: '9000',
        customerName: 'Lin Mei-ling',
        gender: 2,
        genderName: '女士',
        zeroMiles: false,
        retailerId: 21,
        operatorType: 'SUBACCOUNT',
      },
    ]);
    const [tyre] = cases()[0].caseItems;
    expect(tyre.caseItemEvidences).toEqual([
      entry(1, { examplePhoto: anyUrl }),
      entry(2, { examplePhoto: anyUrl }),
      entry(3, { imageUrl: anyUrl }),
      entry(3, { imageUrl: anyUrl }),
    ]);
    const photos = tyre.caseItemEvidences.slice(2).map(({ imageUrl }) => imageUrl);
    expect(tyre).toMatchObject({
      productId: '42',
      brandCode: 'MV',
      removeReason: '行駛抖動',
      programRuleList: [{ id: 4301 }, { id: 4302 }, { id: 4303 }],
      imagesData: { imageUrl3: photos.join(','), ...measures },
    });
    expect(topRoute()?.name).toBe('CaseSubmitSuccessfully');
    expect(openPages()).not.toContain('NWRegisterTyres');
    expect((await warrantyCases(false, anyStatus, 'NEW1111').load(0)).result).toHaveLength(1);
  });

  test('a registered tyre is sent as it was loaded, unless it was edited', async () => {
    const { cases } = await openWizard();
    await passOwner('RAL2001');
    await atTyre(1, 'edit');
    await acceptTyre();
    await atTyre(2, 'edit');
    fill({ serial: '9' });
    await acceptTyre();
    await next();
    await openEvidence(1);
    await chooseReason('Other');
    await tap('normal_warranty.next_tyre');
    await chooseReason('Other');
    await tap('submit');
    await next();
    await tap('submit');
    // Accepting the first tyre unchanged keeps its record, including the id. The new serial number
    // makes the second a rebuilt record that refers to the old one through internalProductId.
    expect(cases()[0].caseItems).toMatchObject([
      {
        id: 2_001_001,
        customerTyreRegistrationId: expect.any(Number),
        treadDepth: 8,
        wheelPostion: 1,
      },
      { internalProductId: 2_001_002, productId: '9', brandText: 'MARVEK' },
    ]);
    expect(topRoute()?.name).toBe('CaseSubmitSuccessfully');
  });

  test('has no owner or vehicle for zero mileage, even if they were typed', async () => {
    const { cases } = await openWizard();
    fill({ plate: 'AB1', name: 'Lim' });
    await tickZeroMileage();
    await tap('continue');
    await enterTyre();
    await toSummary();
    await tap('submit');
    // Comparing all the key names catches an extra owner field as well as a missing one, which a
    // partial match would not.
    expect(Object.keys(cases()[0]).join(' ')).toBe(
      'accountId zeroMiles caseItems retailerId operatorId operatorType os osVersion appVersion deviceDetail',
    );
    expect(cases()[0].caseItems[0].productId).toBeNull();
    expect((await warrantyCases(true, anyStatus, '').load(0)).result).toHaveLength(4);
  });

  test('a rejection shows the message for its code; a case whose response was lost is found', async () => {
    const { cases, fail } = await atFirstTyre();
    await chooseReason('Bulge in the sidewall');
    await fulfil('Whole tyre', 1);
    await fulfil('Damage', 2);
    await tap('submit');
    await next();
    for (const [code, message] of [
      [3021, /exceeds the limit/],
      [777, /^Server error/],
    ] as const) {
      fail(refusing('nw/validate/case', code, 'Other words.', 1));
      await tap('submit');
      expect(shows(message)).toBe(true);
    }
    fail({ path: 'nw/validate/case', lose: 'reply' });
    await tap('submit');
    // The three attempts are the two refusals and the one whose reply was lost. The last reached
    // the service, so the wizard must find it and finish without a fourth.
    expect([topRoute()?.name, cases().length]).toEqual(['CaseSubmitSuccessfully', 3]);
  });

  test.each([
    ['an older case of the same tyre isn’t mistaken for this one', 'request', true],
    ['the retailer must confirm resending if the search may have missed the case', 'reply', false],
  ] as const)('after no response, %s', async (_, lose, sendsAgain) => {
    const { cases, fail } = await openWizard();
    await passOwner();
    await enterTyre();
    await toSummary();
    fail(refusing('nw/validate/case', 777, 'No.', 1));
    await tap('submit');
    // The refused attempt is recorded as well, which provides the body. Filing it directly creates
    // an older case with the same contents.
    const [body] = cases();
    await actAndSettle(() => fileWarrantyCase(body));
    // The search finds no matching row, but the total has grown.
    if (!sendsAgain) {
      fail(answering('nw/case/list', { result: [], totalAmount: 0 }, 2));
      fail(answering('nw/case/list', { result: [{ id: 1 }], totalAmount: 1 }));
    }
    fail({ path: 'nw/validate/case', lose });
    await tap('submit');
    await tap('common.ok');
    await tap('submit');
    // The refusal, the direct filing and the lost attempt make three. A fourth is sent only when
    // the search rules out that the lost one arrived; otherwise the confirmation is shown and the
    // count stays at three.
    expect([shows(label('sendAgain')), cases().length]).toEqual([!sendsAgain, sendsAgain ? 4 : 3]);
  });
});
