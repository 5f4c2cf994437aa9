import { readOrNothing } from '@/contract/read';
import { LoginRecord } from '@/contract/session';
import { toResult } from '@/services/requestError';
import { login, setLogin } from '@/services/session';
import { refusing, startService } from '@/testing/service';

import { frequentQuestions, newestVersion } from './account';
import { caseTypesOf } from './filing';
import { banners } from './home';
import { createFeedback, replyToFeedback } from './messages';
import { coupons, drawReward, invitation, invitees } from './rewards';
import { cardUses, issueCard, ownCard } from './serviceCards';
import { caseTypes } from './validation';

const feedback = { content: 'Hello', contentImages: '' };

/** Returns the account id in a request's path, with 5 in the login and `accountId` in the user. */
async function accountOf(
  as: 'customer' | 'employee',
  accountId: number | undefined,
  request: () => Promise<unknown>,
) {
  const { sent } = await startService({ as, faults: [refusing('account/')] });
  const record = login();
  const own = as === 'customer' ? 'customer' : 'retailer';
  const changes = { account: { id: 5 }, [own]: { ...record?.[own], accountId } };
  setLogin(readOrNothing(LoginRecord, { ...record, ...changes }));
  await toResult(request());
  const [{ path, body }] = sent();
  const account = Number(/account\/(\d+)\//.exec(path)?.[1]);
  expect(body?.accountId ?? account).toBe(account);
  return account;
}

test.each<[string, 'customer' | 'employee', () => Promise<unknown>, number, number]>([
  ['banners', 'employee', () => banners().load(), 5, 5],
  ['case types', 'employee', () => caseTypes().load(), 7, 1],
  ['JP case types', 'employee', () => caseTypesOf(3).load(), 7, 1],
  ['JP case types', 'customer', () => caseTypesOf(3).load(), 7, 1],
  ['questions', 'employee', () => frequentQuestions().load(), 7, 5],
  ['newest version', 'customer', () => newestVersion().load(), 7, 5],
  ['feedback', 'employee', () => createFeedback(feedback), 7, 5],
  ['reply', 'employee', () => replyToFeedback(3, feedback), 7, 5],
  ['coupons', 'customer', () => coupons().load(), 7, 5],
  ['draw', 'customer', () => drawReward(3), 7, 5],
  ['invitation', 'customer', () => invitation(3).load(), 7, 5],
  ['invitees', 'customer', () => invitees(3).load(0), 7, 5],
  ['new card', 'employee', () => issueCard({} as Parameters<typeof issueCard>[0]), 7, 5],
  ['own card', 'customer', () => ownCard(3).load(), 7, 5],
  ['uses of a card', 'customer', () => cardUses(3).load(), 7, 5],
])('%s, as %s, go to the right account', async (_, as, request, whenNamed, otherwise) => {
  expect(await accountOf(as, 7, request)).toBe(whenNamed);
  expect(await accountOf(as, undefined, request)).toBe(otherwise);
});
