/*
 * Runs the validation flow through the rendered app against a simulated backend and checks the
 * screens, the requests sent and the drafts left behind. A table of markets drives the main walk
 * from evidence through draft to submission. The remaining groups inject faults with app.fail,
 * delay replies with app.hold, or change backend data in mid-flow. Most tests open a case, call
 * toEvidence() and fill rules by their position, so they depend on the backend's order of rules.
 */
import { fireEvent } from '@testing-library/react-native';

import { CaseStatus } from '@/contract/cases';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { getStoreData } from '@/services/storage';
import {
  answering,
  enter,
  field,
  goBack,
  leave,
  openPages,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { casesByNumber } from '../../../backend/filing/cases';
import { caseDrafts } from '../../../backend/validation/drafts';
import { type Member } from './markets';
import { back, fulfil, goOn, openCase, openRule, rows, saveDraft, takePhoto } from './testSteps';

/**
 * The trailing separator is deliberate input: "5." has to be sent as "5.0", or as the number 5 in
 * JP.
 */
const oneDepth = { 'Tread Depth': '5.' };
const threeDepths = { Depth1: '5.', Depth2: '4', Depth3: '6.5' };
/**
 * What threeDepths becomes in a request: only the unfinished "5." is completed, while "4" and
 * "6.5" are sent as typed.
 */
const sentDepths = { treadDepth: '5.0', treadDepth2: '4', treadDepth3: '6.5' };
const mileage = { Mileage: '15000.5' };

/** Provides all the evidence that "30 Day Satisfaction" requires in AU. */
async function gatherAll() {
  // The arguments are the rule's position counted from 1, the number of photos and the entries to
  // type.
  await fulfil(1, 1);
  await fulfil(2, 1, oneDepth);
}

/**
 * One market's script for the main walk: what to enter, followed by what the requests have to
 * contain as a result.
 */
interface Walk {
  /** Photos and entries for each rule. */
  rules: [number, Record<string, string>?][];
  /**
   * Fills in the fields underneath the rule list; it runs after the rules and before the draft is
   * saved, so the draft has to carry these values too.
   */
  below?: () => Promise<void> | void;
  /**
   * The part of the path after the account prefix, which the test adds itself.
   */
  endpoint: string;
  query: object;
  /** The market's extra fields in each evidence item. */
  itemFields: object;
  /** The market's extra fields in the draft. */
  draft: object;
}

const satisfaction = { programName: '30 Day Satisfaction' };
/**
 * Follows from signing in as an employee. It is expected in every submitted evidence item, but in
 * a draft only where the market's entry lists it.
 */
const operator = { operatorId: 31, operatorType: 'SUBACCOUNT' };

/**
 * The base that other markets spread and override. Two photos for the first rule and one for the
 * second make three submitted items.
 */
const AU: Walk = {
  rules: [[2], [1, oneDepth]],
  endpoint: 'retailer/validate/case',
  query: {},
  itemFields: { ...satisfaction, treadDepth: '5.0' },
  draft: { ...satisfaction, ...operator },
};

/**
 * The mileage is typed once, in the third rule, but expected in three places: the query, each
 * evidence item and the draft.
 */
const MY: Walk = {
  ...AU,
  rules: [...AU.rules, [1, mileage]],
  query: { mileage: '15000.5' },
  itemFields: { ...AU.itemFields, mileage: '15000.5' },
  draft: { ...AU.draft, mileage: '15000.5' },
};

const TW: Walk = {
  ...AU,
  rules: [[2], [1, threeDepths]],
  itemFields: { ...satisfaction, ...sentDepths },
};

/**
 * Differs from the base in its types as well as its fields: the depth is sent as a number, and the
 * comment travels with each item and with the draft.
 */
const JP: Walk = {
  ...AU,
  rules: [[1], [2], [1, oneDepth]],
  below: () => enter('Other comments', 'A nail'),
  endpoint: 'retailer/jp/validate/case',
  itemFields: { programName: '', treadDepth: 5, ralloComment: 'A nail' },
  draft: { ralloComment: 'A nail' },
};

/**
 * Record<Member, Walk> makes the type checker demand an entry for each member, so a new market
 * can't be left out of the walk unnoticed.
 */
const walks: Record<Member, Walk> = {
  AU,
  MY,
  TH: MY,
  TW,
  JP,
  JPAllTyres: { ...JP, rules: AU.rules, draft: { ...JP.draft, ...operator } },
  IN: {
    ...TW,
    // Typed with a separator, "15,000" has to arrive as "15000", because the field strips the
    // first run of non-digits. Goodwill is a string in the query but a boolean in the draft.
    async below() {
      await press('Good Will', 'checkbox');
      enter('Mileage', '15,000');
    },
    query: { goodWill: 'true', mileage: '15000' },
    draft: { ...AU.draft, goodWill: true, mileage: '15000' },
  },
  KR: {
    ...MY,
    rules: [[2], [0, threeDepths], [0, mileage]],
    endpoint: 'retailer/kr/validate/case',
    itemFields: { ...TW.itemFields, mileage: '15000.5' },
  },
};

/**
 * Differs between machines, so only the presence and type of each value are checked.
 */
const device = {
  os: expect.any(String),
  osVersion: expect.any(String),
  appVersion: expect.any(String),
  deviceDetail: expect.any(String),
};

test.each(Object.keys(walks) as Member[])(
  '%s: an employee collects the evidence, saves a draft, resumes it and submits',
  async (member) => {
    const walk = walks[member];
    const app = await openCase(member, undefined, { as: 'employee' });
    await app.toEvidence();
    // entries() counts from 0 and fulfil from 1, hence the added one.
    for (const [place, [photos, entries]] of walk.rules.entries()) {
      await fulfil(place + 1, photos, entries);
    }
    await walk.below?.();
    // A snapshot of the rows before saving; the resumed draft has to reproduce it exactly.
    const gathered = rows();
    await saveDraft();
    await press(t('common.ok'));
    expect(openPages()).toEqual(['Navigation']);

    const whose = { customerCaseId: expect.any(Number), customerId: 41, ...device };
    // toEqual rejects unexpected defined fields, so a market's draft can't gain an extra one
    // without failing here.
    expect(app.sent('draft/save')[0].body).toEqual({
      ...whose,
      programId: expect.any(Number),
      retailerId: 21,
      caseEvidenceItemsDraft: expect.any(Array),
      phone: expect.any(String),
      plateNumber: expect.stringMatching(/100[25]$/),
      customerName: expect.any(String),
      validateStatus: 1,
      ...walk.draft,
    });

    await app.resumeDraft();
    expect(rows()).toEqual(gathered);
    // Pressing twice checks that one submission results: "again" below, the second matching
    // request, has to be undefined.
    await pressTwice(t('continue'));

    const [{ path, query, body }, again] = app.sent('validate/case');
    expect([path, query, again]).toEqual([`account/12/${walk.endpoint}`, walk.query, undefined]);
    // This member's case has a photo on file that the walk doesn't take. Appended as a third rule,
    // it is expected with orderIndex 3, making 2 + 1 + 1 = 4 items.
    const onFile = member === 'JPAllTyres' ? [[1]] : [];
    // Builds one expected item per photo, numbered by rule. A rule with 0 photos adds none: KR's
    // walk gives two items, both with orderIndex 1, and its depths and mileage are expected on
    // those.
    const items = [...walk.rules, ...onFile].flatMap(([photos], place) =>
      Array(photos).fill({
        ...whose,
        ...operator,
        ...walk.itemFields,
        customAttributes: null,
        imageUrl: expect.stringMatching(/^http/),
        orderIndex: place + 1,
        programId: expect.any(Number),
        programRuleId: expect.any(Number),
        coverRetailerId: false,
      }),
    );
    // The JP members send a list of lists, one per tyre: a single list for JP and four equal ones
    // for JPAllTyres. The others send the flat list. The cast only satisfies the index type;
    // members without an entry yield undefined and fall through to the flat list.
    expect(body).toEqual(
      { JP: [items], JPAllTyres: Array(4).fill(items) }[member as 'JP'] ?? items,
    );
    // Uploads and settings use a different account from the submission, which goes to account 12.
    expect(app.sent('file/upload')[0].path).toBe('account/11/file/upload');
    expect(app.sent('case_validation')[0].path).toBe('account/11/setting/details');

    expect(openPages()).toEqual(['Navigation', 'CaseSubmitSuccessfully']);
    expect(shows(t('case_submit_successfully.info'))).toBe(true);
    // Success has to clean up after itself: the backend's draft and the locally stored case number
    // are both gone.
    expect(caseDrafts(app.programme)).toEqual([]);
    expect(await getStoreData('validateNowCaseNumber')).toBeNull();
  },
);

describe('load errors', () => {
  test.each([
    ['an unreachable case', unreachable('case/details', 1)],
    ['a case without a tyre', answering('case/details', [], 1)],
  ])('%s shows an error and can be retried', async (_, fault) => {
    // No recover() call is needed before trying again, since each of these faults is limited to
    // one request.
    await openCase('AU', undefined, { faults: [fault] });
    await press(label('tryAgain'));
    expect(shows('RA1002')).toBe(true);
  });

  test('a case can’t be validated if one of its tyres is malformed', async () => {
    // The first tyre has its ids and the second has none. One bad tyre has to block the whole case
    // instead of being dropped from it.
    const tyres = [{ id: 1, programId: 1, registrationItem: {} }, { registrationItem: {} }];
    await openCase('JPAllTyres', undefined, { faults: [answering('jp/case/details', tyres)] });
    expect([shows(t('continue')), shows(label('tryAgain'))]).toEqual([false, true]);
  });

  test.each([
    ['refused', refusing('rule/list')],
    ['malformed', answering('rule/list', [{ name: 'No id', mandatory: true }])],
  ])(
    'if the rules are %s, nothing can be sent or saved; an empty rule list is allowed',
    async (_, fault) => {
      const app = await openCase('JP', undefined, { faults: [fault] });
      await app.toEvidence();
      // The first value is Continue and the second is the save button; both stay hidden because
      // the step has no rules to check against.
      expect([shows(t('continue')), shows(t('register_tyre.save_as_draft'))]).toEqual([
        false,
        false,
      ]);

      // The earlier fault has to be lifted first, so that the retry receives the empty list.
      app.recover();
      app.fail(answering('rule/list', []));
      await press(label('tryAgain'));
      await goOn();
      // One tyre without any evidence: the outer list still holds an entry for it.
      expect(app.sent('validate/case')[0].body).toEqual([[]]);
    },
  );

  test('a draft that can’t be read isn’t replaced by an empty one', async () => {
    const app = await openCase('AU');
    await app.toEvidence();
    await gatherAll();
    await saveDraft();
    await press(t('common.ok'));
    // Only the first attempt to read the draft is refused, so the retry below can restore it.
    app.fail(refusing('draft/detail', 1, 'Not now.', 1));
    await app.resumeDraft();
    // While the draft is unread, saving isn't offered; a save at this point would store blank
    // evidence over the real draft.
    expect([shows('Not now.'), shows(t('register_tyre.save_as_draft'))]).toEqual([true, false]);
    await press(label('tryAgain'));
    expect(rows()[1]).toMatch('1/3  ·  5.0 mm');
  });
});

describe('photos', () => {
  test('uploading photos count towards a rule, and submitting waits for them', async () => {
    const app = await openCase('AU');
    await app.toEvidence();
    // Holds back the upload replies until release() is called, which keeps both photos in the
    // uploading state.
    const release = app.hold('file/upload');
    await openRule(1);
    await takePhoto();
    await takePhoto();
    // Rule 1 takes two photos, so the camera button disappears although neither upload has
    // finished.
    expect(screen.queryByRole('button', { name: label('takePhoto') })).toBeNull();
    await press('Done');
    await fulfil(2, 1, oneDepth);
    await goOn();
    expect(app.sent('validate/case')).toEqual([]);
    await release();
    // Two held photos plus the one for rule 2; the waiting submission goes out without another
    // press.
    expect(app.sent('validate/case')[0].body).toHaveLength(3);
  });

  test('a failed upload shows an error and blocks saving and submitting', async () => {
    const app = await openCase('AU');
    await app.toEvidence();
    await gatherAll();
    app.fail(unreachable('file/upload'));
    await fulfil(3, 1);
    expect(rows()[2]).toMatch(t('image_upload_fail'));
    await saveDraft();
    await goOn();
    // Both attempts stop at the failed photo. The two request lists are joined so that one
    // assertion covers them.
    expect([...app.sent('draft/save'), ...app.sent('validate/case')]).toEqual([]);

    app.recover();
    // Pressing Continue again is enough to retry the failed upload; the photo isn't taken a second
    // time. The three items are one photo from each of the three rules.
    await goOn();
    expect(app.sent('validate/case')[0].body).toHaveLength(3);
  });

  test('photos survive going back; changing the programme clears them, even those still uploading', async () => {
    const app = await openCase('IN', '91005001');
    await app.toEvidence();
    // This case arrives with a photo on file for rule 3, which the test then removes.
    expect(rows()[2]).toMatch('1/1');
    await openRule(3);
    await press(label('removePhoto'));
    await press(label('close'));
    enter('Mileage', '15000');
    // Keeps the next photo uploading while the user goes back and changes the programme.
    const release = app.hold('file/upload');
    await fulfil(1, 1);
    const gathered = rows();
    await goBack();
    await goOn();
    expect(rows()).toEqual(gathered);
    expect(gathered[2]).toMatch('0/1');

    await back();
    await press(/^Road Hazard/, 'radio');
    await goOn();
    // The upload finishes only after the programme has changed, so its result must not turn up in
    // the new evidence.
    await release();
    // slice(-3) keeps just the count of each row. The first row stays at 0/2 despite the late
    // upload, and the photo on file is back, now in the fourth row.
    expect(rows().map((row) => row.slice(-3))).toEqual(['0/2', '0/4', '0/3', '1/1', '0/2']);
    // The mileage belongs to the "extras" record, which a change of programme leaves alone.
    expect(field('Mileage').props.value).toBe('15000');
  });

  test('a photo on file stays removed in a draft, and returns when the programme changes', async () => {
    const app = await openCase('AU', '91005001');
    await app.toEvidence();
    await openRule(3);
    await press(label('removePhoto'));
    await press(label('close'));
    await saveDraft();
    await press(t('common.ok'));
    await app.resumeDraft();
    // The removal has to be part of the draft; otherwise the photo on file would be merged in
    // again on resuming.
    expect(rows()[2]).toMatch('0/1');
    await back();
    await press(/^Road Hazard/, 'radio');
    await goOn();
    // Changing the programme empties the evidence, and with it the removal. Under this programme
    // the photo belongs to the fourth rule.
    expect(rows()[3]).toMatch('1/1');
  });
});

describe('the dialog of a rule', () => {
  test('"Done" keeps a valid depth even if photos are missing; Close discards the edit', async () => {
    await (await openCase('AU')).toEvidence();
    await fulfil(2, 0, { 'Tread Depth': '.' });
    expect(shows(t('tread_depth.required_tip'))).toBe(true);
    // Only "5.5" is accepted. A second decimal, a second separator and a letter each have to leave
    // it unchanged, as the last assertion shows.
    ['5.5', '5.55', '5.5.', 'a'].forEach((typed) => enter('Tread Depth', typed));
    await press('Done');
    // The dialog stays open with a notice about the missing photos, yet the depth is already
    // stored. The 7 typed next is dropped by Close.
    expect(shows(t('image_min_tip'))).toBe(true);
    enter('Tread Depth', '7');
    await press(label('close'));
    expect(rows()[1]).toMatch('5.5 mm');
  });

  // Each row gives the market, the rule's position, what to type and the lines that have to
  // appear. In KR's mileage row, 12000.3 typed minus 12000 at registration gives the 0.3 km shown.
  test.each<[Member, number, Record<string, string>, string[]]>([
    ['IN', 3, threeDepths, ['The maximum Tread Depth is 8mm', 'Worn Rate: 63%']],
    ['KR', 3, {}, ['( Original Tread Depth: 8mm )']],
    ['KR', 4, { Mileage: '12000.3' }, ['Mileage at Registration: 12000 km', 'Mileage: 0.3 km']],
    ['TW', 3, {}, ['(The maximum Tread Depth is 8mm)']],
    ['TW', 6, {}, [`${t('case_details.case_number')}: 91002002`, '2. 請在胎邊寫上案件編號.']],
  ])('in %s, rule %i shows the market’s hints', async (member, place, entries, lines) => {
    await (await openCase(member)).toEvidence(/^Road Hazard/);
    await openRule(place);
    Object.entries(entries).forEach(([name, text]) => enter(name, text));
    // Collects the missing lines instead of testing a boolean, so a failure names the hints that
    // weren't found.
    expect(lines.filter((line) => !shows(line))).toEqual([]);
  });
});

test.each<[Member, boolean]>([
  ['KR', true],
  ['TH', false],
])('%s rejects a tyre driven more than 30,000 km: %s', async (member, refused) => {
  await (await openCase(member)).toEvidence();
  // With 12000 km at registration, 42000.1 means 30000.1 km driven, just over the limit. KR
  // refuses that and TH accepts the same entry.
  await fulfil(3, 0, { Mileage: '42000.1' });
  expect(shows(t('validate.mileage_exceed_tip'))).toBe(refused);
});

test('IN rejects an invalid mileage on blur and on submit', async () => {
  const settings = { registration_validation: { mileage_limit: 50_000 } };
  const app = await openCase('IN', undefined, { settings });
  expect(shows(/: INV-7$/)).toBe(true);
  await app.toEvidence();
  await fulfil(1, 1);
  await fulfil(2, 1, threeDepths);
  // The field strips only the first separator, leaving "1000.5". That isn't a whole number, so the
  // error appears on leaving the field and Continue sends nothing.
  enter('Mileage', '1,000.5');
  await leave('Mileage');
  expect(shows(t('validate.mileage_input_tip'))).toBe(true);
  await goOn();
  // A whole number this time, but one above the 50,000 from the settings, so it passes the format
  // check and fails the limit.
  enter('Mileage', '50001');
  await goOn();
  expect(shows(/50000km$/)).toBe(true);
  expect(app.sent('validate/case')).toEqual([]);

  // An empty mileage passes, although the field is marked as required, and is sent as an empty
  // string. The unticked goodwill box is sent as "false" and not left out.
  enter('Mileage', '');
  await goOn();
  expect(app.sent('validate/case')[0].query).toEqual({ goodWill: 'false', mileage: '' });
});

test.each<[Member, boolean]>([
  ['KR', true],
  ['TW', false],
])(
  '%s shows an empty list when no programme applies; Continue is shown: %s',
  async (member, stays) => {
    const app = await openCase(member);
    await app.check();
    // The fault is set after check() and before proveOwner(), in time for the programme list to
    // load. Its only id matches none of the case's programmes, so nothing can be offered.
    app.fail(answering('program/list', [{ id: '9', name: 'Not this tyre’s' }]));
    await app.proveOwner();
    expect([shows(t('no_data')), shows(t('continue'))]).toEqual([true, stays]);
    if (!stays) return;
    // Where Continue stays available, pressing it shows the prompt to choose a programme instead
    // of moving on.
    await goOn();
    expect(shows(t('case_type_tip'))).toBe(true);
  },
);

describe('sending', () => {
  test('a rejection shows the message for its code and keeps the evidence', async () => {
    const settings = { case_filed: { disable_different_retailer_file_case: true } };
    const app = await openCase('AU', undefined, { as: 'warnedRetailer', settings });
    await app.toEvidence();
    await gatherAll();
    await goOn();
    expect(shows(t('case.error_messages.3055'))).toBe(true);
    // Only the first item is checked for the flag. The empty object matches the second item
    // whatever it contains, but the list still has to hold exactly two.
    expect(app.sent('validate/case')[0].body).toMatchObject([{ coverRetailerId: true }, {}]);
    expect(rows()[1]).toMatch('1/3');
  });

  // The middle value is used in the title and also selects the branch that saves and resumes a
  // draft before submitting.
  test.each<[Member, string, string]>([
    ['AU', 'with new photos', '91002002'],
    ['AU', 'from its draft', '91002002'],
    ['JPAllTyres', 'with new photos', '91005001'],
  ])(
    '%s: a case %s whose response was lost is found and shown as submitted',
    async (member, photos, number) => {
      const app = await openCase(member);
      await app.toEvidence();
      await gatherAll();
      if (photos === 'from its draft') {
        await saveDraft();
        await press(t('common.ok'));
        await app.resumeDraft();
      }
      // Here the backend handles the request and only the answer is lost, unlike unreachable(),
      // where the request doesn't arrive.
      app.fail({ path: 'validate/case', lose: 'reply' });
      await goOn();
      expect(openPages()).toEqual(['Navigation', 'CaseSubmitSuccessfully']);
      // Confirms that the success screen is true: the backend's own record has changed status.
      expect(casesByNumber(app.programme, number)[0].status).toBe(CaseStatus.IN_PROGRESS);
    },
  );

  test.each([
    ['has expired', CaseStatus.EXPIRED],
    ['was validated by somebody else', CaseStatus.IN_PROGRESS],
  ])('a lost request isn’t treated as a success if the case %s meanwhile', async (_, status) => {
    const app = await openCase('AU');
    await app.toEvidence();
    await gatherAll();
    app.fail(unreachable('validate/case', 1));
    // Holding the request gives the test time to change the case's status before the failure
    // reaches the app.
    const release = app.hold('validate/case');
    await goOn();
    casesByNumber(app.programme, '91002002')[0].status = status;
    await release();
    await press(t('common.ok'));
    await goOn();
    await press(label('sendAgain'));
    // The changed status alone must not count as proof of success. Sending again ends in error
    // 3022, and no draft is deleted, since that belongs to a successful submission.
    expect([shows(/3022/), app.sent('draft/delete')]).toEqual([true, []]);
  });
});

describe('drafts', () => {
  test('a case has only one draft, even after a rejected save or a lost response', async () => {
    const app = await openCase('AU');
    await app.toEvidence();
    await fulfil(1, 1);
    // The first save is refused outright and the second is stored but its reply is lost. Neither
    // may lead to a duplicate later.
    app.fail(refusing('draft/save', 1, 'No room.', 1));
    await saveDraft();
    expect(shows('No room.')).toBe(true);
    app.fail({ path: 'draft/save', lose: 'reply' });
    await saveDraft();
    await press(t('common.ok'));
    await saveDraft();
    await press(t('cancel'));
    await fulfil(1, 1);
    await saveDraft();
    // One draft remains, holding both photos of rule 1, so the last save updated it instead of
    // adding another.
    expect(caseDrafts(app.programme)).toMatchObject([
      { saved: { caseEvidenceItemsDraft: [{}, {}] } },
    ]);
  });

  test('a colleague’s draft of the same case isn’t taken for the one whose response was lost', async () => {
    const app = await openCase('AU', undefined, { as: 'employee' });
    await app.toEvidence();
    await gatherAll();
    await saveDraft();
    await press(t('common.ok'));
    // Remembers the employee's draft so that the end of the test can prove it untouched.
    const [{ id, saved }] = caseDrafts(app.programme);

    await app.signIn('retailer');
    await app.open();
    await app.toEvidence();
    await fulfil(1, 1);
    // This save doesn't reach the backend. The only draft of the case there is the colleague's,
    // which mustn't be mistaken for it.
    app.fail(unreachable('draft/save', 1));
    await saveDraft();
    await press(t('common.ok'));
    await saveDraft();
    await press(label('sendAgain'));
    // Sending again adds a separate draft at the front, while the colleague's keeps its id and
    // contents.
    expect(caseDrafts(app.programme)).toMatchObject([{}, { id, saved }]);
  });

  test('a draft resumes under its latest programme, even from a list that is older', async () => {
    const app = await openCase('AU');
    await app.toEvidence();
    await saveDraft();
    await press(t('common.ok'));
    // This row is read before the programme changes and so still names the old one.
    const old = await app.draftRow();
    await app.resumeDraft();
    await back();
    await press(/^Road Hazard/, 'radio');
    await goOn();
    const changed = rows();
    await saveDraft();
    await press(t('common.ok'));
    // Another draft in the list can't be read.
    app.fail(
      answering('draft/list', { result: [await app.draftRow(), { id: 0 }], totalAmount: 2 }),
    );
    // Resumes from the outdated row, yet has to show the rules of the newer programme.
    await app.resumeDraft(old);
    expect(rows()).toEqual(changed);
  });

  test('KR’s tread depths are restored from a draft without photos', async () => {
    const app = await openCase('KR');
    await app.toEvidence();
    // No photos are taken, so no evidence item exists that could carry the depths or the mileage;
    // they have to be restored by another route.
    await fulfil(2, 0, threeDepths);
    await fulfil(3, 0, mileage);
    const gathered = rows();
    await saveDraft();
    await press(t('common.ok'));
    await app.resumeDraft();
    expect(rows()).toEqual(gathered);

    await fulfil(1, 1);
    await goOn();
    // The first photo creates the one item sent, and the restored depths have to be attached to
    // it.
    expect(app.sent('validate/case')[0].body).toMatchObject([sentDepths]);
    // Submitting also clears the depths kept on the device, leaving an empty object.
    expect(await getStoreData('caseDraftDepths')).toEqual({});
  });

  test('TW’s photos use the programme name of their rule', async () => {
    const faults = [answering('rule/list', [{ id: 1, name: 'Tyre', programName: 'Of the rule' }])];
    const app = await openCase('TW', undefined, { faults });
    await app.toEvidence();
    await fulfil(1, 1);
    await saveDraft();
    // The two names differ on purpose: the draft as a whole carries the chosen programme's name,
    // while its item carries the one given by the rule.
    expect(app.sent('draft/save')[0].body).toMatchObject({
      ...satisfaction,
      caseEvidenceItemsDraft: [{ programName: 'Of the rule' }],
    });
  });

  test('submitting a case deletes its earlier draft, but not the draft of another case', async () => {
    const app = await openCase('AU', '91005002');
    // Each round saves the case that is open and then opens the next: first 91005002 is saved,
    // then 91005003, and the test ends up back on 91005002.
    for (const next of ['91005003', '91005002']) {
      await app.toEvidence();
      await saveDraft();
      await press(t('common.ok'));
      await app.open(next);
    }
    await app.toEvidence();
    await gatherAll();
    await goOn();
    // Only the submitted case's draft is gone, which shows that deletion goes by case and not by
    // the latest draft.
    expect(caseDrafts(app.programme).map(({ of }) => of.caseNumber)).toEqual(['91005003']);

    fireEvent.press(screen.getByText(t('case_submit_successfully.deal_another_case')));
    // The market's code is put in front of the route name, so the AU list is expected here.
    expect(topRoute()?.name).toBe('AUMyRegistartions');
  });
});
