/*
 * Drives the wizard through its screens to pin down how DOT codes are checked, corrected and
 * skipped. The case id, together with any prepared failures, decides how the service answers, and
 * the assertions look at both the screen and the requests collected by `sent`. Request counts are
 * cumulative within a test, so the opening check is part of them.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  answering,
  enter,
  field,
  press,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { type Member } from './markets';
import { back, fulfil, goOn, openCase, openRule, saveDraft } from './testSteps';

/**
 * Case ids, named after the verdict on their registered code. In AU, `fits` and `differs` are
 * written back, `mapped` is accepted without a write, and `unknown` stops the wizard.
 */
const cases = { fits: '91002002', differs: '91011001', unknown: '91011002', mapped: '91011003' };

const invalid = () => shows(t('dot_verification.invalid_dot_message'));
const offersSkip = () => shows(t('validate.skip_validation_confirm'));
/**
 * The tick stands for a written code, not merely an accepted one: JP accepts `fits` but shows no
 * tick.
 */
const isTicked = () =>
  screen.queryByRole('img', { name: t('dot_verification.edit_success') }) !== null;
const atEvidence = () => shows(t('upload_images.title'));

/**
 * Suits the dialog for a single tyre. The tests for all tyres address each field by its own label
 * instead.
 */
async function correct(dot: string) {
  enter(t('my_registartions.dot'), dot);
  await press(t('confirm'));
}

/**
 * The check made here already sends `validate/dot`, so with one tyre the first correction is entry
 * 1 of `sent`.
 */
async function openCorrection(...opening: Parameters<typeof openCase>) {
  const app = await openCase(...opening);
  await app.check();
  await press(t('dot_verification.edit_now'));
  return app;
}

describe('the registered DOT code', () => {
  // `written` means that the code was saved and ticked. `goesOn` means that the check let the
  // retailer continue: AU then sends an SMS code, while JP moves straight to the evidence.
  test.each<[Member, keyof typeof cases, { written: boolean; goesOn: boolean }]>([
    ['AU', 'fits', { written: true, goesOn: true }],
    ['AU', 'differs', { written: true, goesOn: true }],
    ['AU', 'mapped', { written: false, goesOn: true }],
    ['AU', 'unknown', { written: false, goesOn: false }],
    ['JP', 'fits', { written: false, goesOn: true }],
    ['JP', 'unknown', { written: false, goesOn: false }],
  ])('%s, %s: %j', async (member, kind, { written, goesOn }) => {
    const { check, sent } = await openCase(member, cases[kind]);
    await check();
    // Comparing the whole key list also proves that the first check sends no `dotSkipMapping`, and
    // that JP leaves out the case id.
    expect(Object.keys(sent('validate/dot')[0].query)).toEqual(
      ['internalProductId', 'dot', member === 'AU' && 'customerCaseId'].filter(Boolean),
    );
    expect([sent('update/dot').length > 0, isTicked()]).toEqual([written, written]);
    expect(member === 'AU' ? sent('sms/send').length > 0 : atEvidence()).toBe(goesOn);
    expect(shows(t('dot_verification.correct_dot'))).toBe(!goesOn);
  });

  // The rows fail the check, its status, the write and the SMS in turn. The 60-second countdown
  // would wrongly suggest that an SMS code is on its way.
  test.each([
    [refusing('validate/dot', 1, 'Not now.'), 'Not now.'],
    [answering('validate/dot', { status: 9 }), 'Server error, please try again later!'],
    [refusing('update/dot'), 'Please correct your DOT.'],
    [refusing('sms/send', 1, 'No more today.'), 'No more today.'],
  ])('every error is shown, and none starts the countdown (%#)', async (fault, message) => {
    const { check } = await openCase('AU', cases.fits, { faults: [fault] });
    await check();
    expect([shows(message), shows(/\(60s\)/)]).toEqual([true, false]);
  });

  test('IN uses the tread depth that the DOT check returns', async () => {
    // The 7.5 has to travel from the response into the tyre's record, and from there into the
    // limit shown by the evidence rule.
    const faults = [answering('validate/dot', { status: 2, originTreadDepth: 7.5 })];
    await (await openCase('IN', cases.fits, { faults })).toEvidence();
    await openRule(2);
    expect(shows('The maximum Tread Depth is 7.5mm')).toBe(true);
  });
});

test('Continue needs the owner’s SMS code, and the DOT code stays ticked after going back', async () => {
  const app = await openCase('AU');
  await goOn();
  expect(shows(t('verification_code_tip'))).toBe(true);
  await app.check();
  enter(t('verification_code_tip'), '12');
  await goOn();
  expect(shows(t('sms.invalid_code'))).toBe(true);
  await app.proveOwner();
  await back();
  expect([isTicked(), field(t('verification_code_tip')).props.value]).toEqual([true, '']);
  await app.check();
  // The written code marks the tyre as validated, so the second check sends no DOT request, yet it
  // does send a new SMS code.
  expect([app.sent('validate/dot').length, app.sent('sms/send').length]).toEqual([1, 2]);
});

describe('a correction', () => {
  test.each<[Member, string, object]>([
    ['AU', 'Product dot is incorrect.', { internalProductId: '7001' }],
    ['JP', 'Please enter a new DOT', {}],
  ])(
    '%s: a wrong code shows an error, and a right one is saved',
    async (member, message, product) => {
      const { sent } = await openCorrection(member, cases.unknown);
      // A blank is trimmed to nothing and rejected without a request, so the count stays at the
      // one from the opening check.
      await correct(' ');
      expect([invalid(), sent('validate/dot').length]).toEqual([true, 1]);
      // `&`, `=` and `#` have a meaning in a URL, so this code arrives intact only if the query is
      // encoded.
      await correct('a&b=#1');
      expect(shows(message)).toBe(true);
      expect(sent('validate/dot')[1].query).toEqual({
        ...product,
        dot: 'a&b=#1',
        customerCaseId: '31011002',
        dotSkipMapping: 'false',
      });

      // Typed in lower case, the code must come out in capitals.
      await correct('mv1t2055');
      await press(t('change_your_info.done'));
      expect([shows(/MV1T2055/), isTicked()]).toEqual([true, true]);
    },
  );

  test('a code that the mapping accepts closes the dialog; a timeout isn’t shown as a wrong code', async () => {
    const app = await openCorrection('KR', cases.unknown);
    // Without a response the check throws instead of returning a verdict, so the dialog stays open
    // with the typed code, and pressing Confirm again is enough.
    app.fail(unreachable('validate/dot', 1));
    await correct('MVX12345');
    expect([invalid(), shows(t('timeout'))]).toEqual([false, true]);
    await press(t('confirm'));
    expect([shows(t('dot_verification.edit_dot')), isTicked()]).toEqual([false, true]);
  });

  // Each row holds the setting and the number of mapping rejections that it allows before a skip
  // is offered.
  test.each([
    [0, 2],
    [1, 1],
  ])(
    'with the setting at %i, skipping is offered after %i rejections by the mapping',
    async (setting, allowed) => {
      const settings = { case_validation: { dot_skip_mapping: setting } };
      const { sent } = await openCorrection('AU', cases.unknown, { settings });
      // With one allowed rejection, 'short' doesn't count, 'XX0X0001' uses up the attempt, and the
      // next 'short' still offers nothing, because the mapping didn't check it. Only a further
      // 'XX0X0001' brings the offer.
      for (const dot of ['short', ...Array(allowed).fill('XX0X0001'), 'short']) {
        await correct(dot);
        expect([invalid(), offersSkip()]).toEqual([true, false]);
      }
      await correct('XX0X0001');
      expect(offersSkip()).toBe(true);
      // Once the attempts are used up, the request itself says so.
      expect(sent('validate/dot').at(-1)?.query).toMatchObject({ dotSkipMapping: 'true' });
    },
  );

  test('a skip applies to further SMS codes and to a draft, until the DOT code is corrected', async () => {
    const settings = { case_validation: { dot_skip_mapping: 1 } };
    const app = await openCorrection('AU', cases.unknown, { settings });
    await correct('XX0X0001');
    await correct('XX0X0001');
    // The SMS request that follows the skip is refused, so `toEvidence` needs another one, and the
    // skip must outlast it.
    app.fail(refusing('sms/send', 1, 'Not now.', 1));
    await press(t('validate.skip_dot_continue'));
    await app.toEvidence();
    await fulfil(1, 1);
    await fulfil(2, 1, { 'Tread Depth': '5' });
    await saveDraft();
    await press(t('common.ok'));
    // The resumed draft turns status 0 back into a skip, which the second save must write again.
    await app.resumeDraft();
    await saveDraft();
    await press(t('cancel'));
    expect(app.sent('draft/save')).toMatchObject(Array(2).fill({ body: { validateStatus: 0 } }));

    // Two steps back lead from the evidence to the DOT check, where a successful correction clears
    // the skip.
    await back();
    await back();
    await app.check();
    await press(t('dot_verification.edit_now'));
    await correct('MV1T2055');
    await press(t('change_your_info.done'));
    await app.toEvidence();
    await goOn();
    expect(topRoute()).toMatchObject({ name: 'CaseSubmitSuccessfully', params: { isSkip: false } });
  });
});

test('a skip is cleared once the service accepts the DOT code', async () => {
  const settings = { case_validation: { dot_skip_mapping: 1 } };
  const app = await openCorrection('JP', cases.unknown, { settings });
  await correct('XX0X0001');
  await correct('XX0X0001');
  await press(t('validate.skip_dot_continue'));
  await back();
  // Here the repeated check clears the skip, without any correction: the saved draft has status 1.
  app.fail(answering('validate/dot', { status: 2 }));
  await app.check();
  await saveDraft();
  expect(app.sent('draft/save')[0].body).toMatchObject({ validateStatus: 1 });
});

describe('a case for all tyres', () => {
  const [left, right] = ['Rear Left DOT', 'Rear Right DOT'];

  test('asks for the codes that failed, until all are right', async () => {
    const app = await openCorrection('JPAllTyres', '91012001');
    // All four tyres are checked and two are written, which leaves two fields in the dialog.
    expect([app.sent('validate/dot').length, app.sent('update/dot').length]).toEqual([4, 2]);
    expect(screen.getAllByPlaceholderText(t('dot_verification.enter_dot'))).toHaveLength(2);
    // The left code is still empty. A round stops at the first empty code, so the right one isn't
    // sent and the count stays at 4.
    enter(right, 'MV1T2055');
    await press(t('confirm'));
    expect(shows(t('dot_verification.dot_required_tip'))).toBe(true);
    expect(app.sent('validate/dot')).toHaveLength(4);

    await press(label('close'));
    await app.check();
    await press(t('dot_verification.edit_now'));
    // The right code typed earlier survives closing the dialog. In this round it passes while the
    // left one is refused, so only the left field remains, and its code passes on the next
    // Confirm.
    enter(left, 'MVX12345');
    app.fail(refusing('validate/dot', 1, 'No.', 1));
    await press(t('confirm'));
    expect(shows('Invalid DOT!\nRear Left')).toBe(true);
    expect(screen.queryByLabelText(right)).toBeNull();
    await press(t('confirm'));
    expect(atEvidence()).toBe(true);
  });

  test('counts one attempt per round, and only if the mapping checked every code', async () => {
    await openCorrection('JPAllTyres', '91012001');
    enter(left, 'XX0X0002');
    // 'short' isn't checked by the mapping, so that round costs nothing although the left code
    // was. The two rounds with 'XX0X0003' use up the attempts, and the fourth Confirm offers the
    // skip.
    for (const dot of ['short', 'XX0X0003', 'XX0X0003']) {
      enter(right, dot);
      await press(t('confirm'));
      expect([invalid(), offersSkip()]).toEqual([true, false]);
    }
    await press(t('confirm'));
    await press(t('validate.skip_dot_continue'));
    await fulfil(1, 1);
    await goOn();
    expect(shows(t('case_submit_successfully.info_skipping_dot_validation'))).toBe(true);
  });
});
