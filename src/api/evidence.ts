import { ProgramRules } from '@/contract/evidence';
import { type Id } from '@/contract/read';

import { get, inAccount, query } from './define';

/** The evidence that a programme requires. The list may be empty. */
export const programRules = query((programId: Id) =>
  get(inAccount`program/rule/list?programId=${programId}`, ProgramRules, { successField: 'code' }),
);
