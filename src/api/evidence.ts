import { ProgramRules } from '@/contract/evidence';
import { type Id } from '@/contract/read';

import { get, inAccount, query } from './define';

/** What a programme asks for. None is an answer too. */
export const programRules = query((programId: Id) =>
  get(inAccount`program/rule/list?programId=${programId}`, ProgramRules, { successField: 'code' }),
);
