/*
 * Plays through answering a request for evidence, from the photos to the thanks, against a faked
 * service. The helpers open a request and take photos for a rule. Several tests make
 * `feedback/add` or `evidence/get` fail, stall or return chosen data, to see whether the screen
 * can tell an answer that arrived from one that didn't.
 */
import { type CaseFeedbackAnswer } from '@/contract/messages';
import { label } from '@/i18n/labels';
import {
  answering,
  enter,
  field,
  openScreen,
  press,
  pressTwice,
  refusing,
  shows,
  type Start,
  unreachable,
} from '@/testing';

/**
 * Ids of requests the faked service knows. The first needs photos for three rules, the second can
 * be answered without any, and the third already has evidence.
 */
const [threeRules, nothingMandatory, answered] = [801, 802, 803];
const thanks = 'Thank you for your support.';

/**
 * `start` is spread last, so a test can replace the login, or add faults.
 */
const openRequest = (referenceId: number | undefined, start?: Start) =>
  openScreen('CaseFeedbackDetails', {
    as: 'retailer',
    params: { mailDetail: { id: 1, title: 'More photos', referenceId } },
    ...start,
  });

/**
 * Finds the rule's button by the start of its label, takes `count` photos and closes the camera
 * step.
 */
async function photograph(rule: string, count = 1) {
  await press(new RegExp(`^${rule}`));
  for (let taken = 0; taken < count; taken += 1) await press(label('takePhoto'));
  await press('Done');
}

test('an employee’s answer contains the photos in rule order, and is sent once', async () => {
  const { sent } = await openRequest(threeRules, { as: 'employee' });
  expect(shows(/Odometer/)).toBe(false);
  await press('Continue');
  expect(shows('Insufficient number of uploaded pictures')).toBe(true);
  // The last rule is photographed first, to prove that the answer follows the rules' order and not
  // the user's.
  await photograph('DOT code');
  await photograph('Damage', 2);
  await press('Continue');
  expect(shows('You did not upload the necessary pictures')).toBe(true);
  await photograph('Whole tyre');
  enter('Comments', 'In daylight.');
  await pressTwice('Continue');

  // `orderIndex` counts the requested rules, not the photos: rules 101, 102 and 105 get 0, 1 and
  // 2, and both photos of 'Damage' share 1.
  const photo = (orderIndex: number, programRuleId: number, programRuleName: string) => ({
    imageUrl: expect.stringMatching(/^http/),
    ...{
      orderIndex,
      programId: 1,
      programRuleId,
      programRuleName,
      accountId: 12,
      caseFeedbackId: 801,
    },
  });
  const reply = {
    accountId: 12,
    caseFeedbackEvidences: [
      photo(0, 101, 'Whole tyre'),
      photo(1, 102, 'Damage'),
      photo(1, 102, 'Damage'),
      photo(2, 105, 'DOT code'),
    ],
    caseFeedbackId: 801,
    content: 'In daylight.',
    operatorId: 31,
    operatorType: 'SUBACCOUNT',
    customerCaseId: expect.any(Number),
  };
  // One entry in spite of the double tap.
  expect(sent<CaseFeedbackAnswer>('feedback/add').map(({ body }) => body)).toEqual([
    { accountId: 12, caseFeedbackReplies: [reply], id: 801, status: 1 },
  ]);
  expect([thanks, 'DOT code', 'Continue'].map(shows)).toEqual([true, true, false]);
});

test('a comment can be sent without photos, and is kept if the service rejects it', async () => {
  const { hold } = await openRequest(nothingMandatory, {
    faults: [refusing('feedback/add', 9, 'Not today.', 1)],
  });
  enter('Comments', 'Never repaired.');
  // Keeps the evidence request pending during the send, to show that the typed comment survives
  // it.
  const release = hold('evidence/get');
  await press('Continue');
  await release();
  expect([shows('Not today.'), field('Comments').props.value]).toEqual([true, 'Never repaired.']);
  await press('Continue');
  expect([thanks, 'Continue'].map(shows)).toEqual([true, false]);
});

test('after a lost response, the saved evidence shows whether the answer arrived', async () => {
  const { sent, fail } = await openRequest(nothingMandatory, {
    faults: [unreachable('feedback/add', 1)],
  });
  await photograph('DOT code');
  await press('Continue');
  expect([label('noAnswerTryAgain'), thanks].map(shows)).toEqual([true, false]);
  await press('OK');

  // Now the answer is saved and only the reply is lost. The look-up finds our photo, so the thanks
  // appear without a prompt.
  fail({ path: 'feedback/add', lose: 'reply' });
  await press('Continue');
  expect([label('mayHaveArrived'), thanks].map(shows)).toEqual([false, true]);
  expect(sent('feedback/add')).toHaveLength(2);
});

test('a colleague’s photos are not mistaken for an answer that was lost', async () => {
  const { fail } = await openRequest(nothingMandatory, { faults: [unreachable('feedback/add')] });
  await photograph('DOT code');
  // The screen's own refetch comes first, and finds no answer yet.
  fail(answering('evidence/get', [], 1));
  // This address isn't among the photos sent, so `find` throws `cannotTell()` instead of reporting
  // success.
  fail(answering('evidence/get', [{ imageUrl: 'https://a.b/other.jpg' }]));
  await press('Continue');
  expect([label('noAnswerTryAgain'), thanks].map(shows)).toEqual([true, false]);
  await press('OK');
  await press('Continue');
  expect([label('mayHaveArrived'), thanks].map(shows)).toEqual([true, false]);
});

// Each row names the request that fails once, the case to open, and the text expected after trying
// again.
test.each([
  ['evidence/get', answered, thanks],
  ['feedback/get', threeRules, 'Continue'],
  ['rule/list', threeRules, 'Continue'],
])('nothing can be sent while %s has failed', async (path, request, afterwards) => {
  await openRequest(request, { faults: [refusing(path, 500, 'Broken.', 1)] });
  expect(['Broken.', 'Continue'].map(shows)).toEqual([true, false]);
  await press(label('tryAgain'));
  expect(shows(afterwards)).toBe(true);
});

test('a customer can’t answer a request, and a message without a request id fetches nothing', async () => {
  await openRequest(threeRules, { as: 'customer' });
  // The customer sees the request's text, but neither the form nor an error.
  expect([/in daylight/, 'Continue', label('tryAgain')].map(shows)).toEqual([true, false, false]);
  const { sent } = await openRequest(undefined);
  expect([shows('More photos'), sent('feedback')]).toEqual([true, []]);
});
