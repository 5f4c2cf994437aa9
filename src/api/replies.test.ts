/*
 * Runs API calls against a test service whose reply to a chosen path is replaced, to pin down how
 * unusual data is read. Each table row holds the path, the data it returns, the call to make and
 * the value expected from it. The last two tests cover points kept from an earlier response, and a
 * login without an account id.
 */
import { LoginRecord } from '@/contract/session';
import { fetchQuery } from '@/services/queries';
import { login, setLogin } from '@/services/session';
import { answering, startService } from '@/testing/service';

import { frequentQuestions, pointsInfo } from './account';
import { banners } from './home';
import { checkDisableTyreRegistration, registrationDrafts } from './registration';
import {
  campaignsInProgress,
  invitationCampaign,
  newRewards,
  queryInviteInputConfig,
} from './rewards';
import { caseToValidate } from './validation';

/**
 * A function, so the request is made only after `startService` has put the row's reply in place.
 */
const invitationField = () => fetchQuery(queryInviteInputConfig('complete_info_page'));
/**
 * A record with nothing but a coupon code must come back unchanged, so reading it may not require
 * other fields.
 */
const codeOnly = { records: { coupon: { couponCode: 'A1' } } };

// Response formats that the real service may send, but the stand-in doesn't.
test.each<[string, unknown, () => Promise<unknown>, unknown]>([
  ['input/show', 'Y', invitationField, true],
  ['input/show', { id: 3 }, invitationField, true],
  ['input/show', '', invitationField, false],
  ['input/show', 'false', invitationField, false],
  ['disable/check', 2, () => fetchQuery(checkDisableTyreRegistration()), true],
  [
    'case/details',
    [{ customerCaseId: 1, validated: 2 }],
    () => caseToValidate('1'),
    [{ customerCaseId: 1, validated: true }],
  ],
  ['point/user/info', null, () => fetchQuery(pointsInfo()), {}],
  ['/drafts', null, () => registrationDrafts('').load(0), { result: [] }],
  ['campaign_setting', { settings: '{"campaign":["c1",2]}' }, campaignsInProgress, ['c1', 2]],
  ['campaign/find', 'c1', () => fetchQuery(invitationCampaign()), 'c1'],
  ['participate/records', [codeOnly], () => newRewards(1), [codeOnly]],
  [
    'question/list',
    [{ id: 'q1', question: 'Why?' }],
    () => fetchQuery(frequentQuestions()),
    [{ id: 'q1', question: 'Why?', answer: '' }],
  ],
])('%s can respond with %j', async (path, data, request, expected) => {
  await startService({ as: 'retailer', faults: [answering(path, data)] });
  expect(await request()).toEqual(expected);
});

test('points stay as they were when a later response has none', async () => {
  const { fail } = await startService({ as: 'retailer' });
  // The first load must finish before the null reply is set, so that there are points to keep.
  // With none loaded earlier, the same reply gives an empty object, as in the table above.
  const before = await pointsInfo().load();
  fail(answering('point/user/info', null));
  expect(await pointsInfo().load()).toEqual(before);
});

test('a login without an account id has account 1 in its paths, and no AccountId header', async () => {
  const { sent } = await startService({ as: 'customer', faults: [answering('banner/list', [])] });
  // Copies the current login and empties its account, so it has to run after `startService` and
  // before the request.
  setLogin(LoginRecord({ ...login(), account: {} }, 'lenient'));
  await banners().load();
  const [{ path, headers }] = sent('banner/list');
  // The two places treat a missing id differently: the path falls back to 1, while the header is
  // left out.
  expect(path).toContain('account/1/');
  expect(headers).not.toHaveProperty('accountid');
});
