import { type Context } from 'hono';

import { CaseStatus } from '@/contract/cases';
import { type Id } from '@/contract/read';

import { type Case, caseById } from '../filing/cases';
import { ApiError } from '../shared/replies';
import { storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { settings } from '../shared/settings';

export const noSuchCase = new ApiError(1002, {
  en: 'There is no such case.',
  ja: '該当する申請がありません。',
  ko: '해당 케이스가 없습니다.',
  th: 'ไม่พบเคสนี้',
  zh: '查無此案件。',
});

/** Returns a case that awaits validation. Throws if the user may not handle cases. */
export function waitingCase(c: Context<SignedIn>, id: Id): Case {
  const { user } = c.var.session;
  if ((user.retailerSubAccount ?? storeOf(c)).caseAbility === false) {
    throw new ApiError(4007, 'This retailer may not handle cases.');
  }
  const found = caseById(c.var.programme, id);
  if (!found) throw noSuchCase;
  if (found.status !== CaseStatus.PENDING_TO_SUBMIT) {
    throw new ApiError(3022, 'This case is not waiting to be validated.');
  }
  return found;
}

/** Throws if the settings tie a case to the store it was filed with, and this is another store. */
export function checkStore(c: Context<SignedIn>, { retailerId }: Case) {
  const staysWithStore = settings(c.var.programme).case_filed.disable_different_retailer_file_case;
  if (staysWithStore && retailerId !== storeOf(c).id) {
    throw new ApiError(3055, 'This case belongs to another retailer.');
  }
}
