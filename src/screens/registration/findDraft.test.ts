/*
 * Checks when a stored draft with the same items counts as the user's own, by putting one straight
 * into the test service and searching for it.
 */
import { type RegistrationDraft } from '@/contract/registration';
import { startService } from '@/testing/service';

import { drafts } from '../../../backend/registration/drafts';
import { findDraft } from './findDraft';

const [retailer, employee] = [21, 31];

test.each([
  ['found if it is the user’s own', retailer, 9],
  ['passed over if a colleague has begun with the same car', employee, undefined],
  ['not taken for the user’s own if it doesn’t say whose it is', undefined, 'can’t tell'],
])('an equal draft is %s', async (_, operatorId, expected) => {
  const { programme } = await startService({ as: 'retailer' });
  const draft = {
    retailerId: retailer,
    operatorId: retailer,
    plateNumber: 'ABC12D',
    tyreRegistrationDraftItems: [{ step: 1, data: '{"plateNumber":"ABC12D"}' }],
  } as RegistrationDraft;
  const stored = { ...draft, id: 9, operatorId, updatedAt: '' };
  drafts(programme).set(9, stored);
  // A rejection becomes a value here, so id 9, undefined and a failed lookup fit in one column.
  expect(await findDraft(draft).catch(() => 'can’t tell')).toBe(expected);
});
