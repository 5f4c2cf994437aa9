/*
 * Builds one settings object per market from the parts that the subjects supply, and changes it at
 * runtime. `settings` returns the same object on every call for a programme, so `changeSettings`
 * edits it in place and later readers see the result.
 */
import { type Settings } from '@/contract/settings';

import { accountSettings } from '../account/settings';
import { caseSettings } from '../cases/settings';
import { filingSettings } from '../filing/settings';
import { homeSettings } from '../home/settings';
import { registrationSettings } from '../registration/settings';
import { rewardSettings } from '../rewards/settings';
import { serviceCardSettings } from '../serviceCards/settings';
import { validationSettings } from '../validation/settings';
import { perMarket, type Programme } from './programme';
import { invalid } from './replies';

/** The current settings by type. Each subject contributes its own types. */
export const settings = perMarket(({ market }): Settings => ({
  ...accountSettings(market),
  ...caseSettings(market),
  ...filingSettings(market),
  ...homeSettings(),
  ...registrationSettings(market),
  ...rewardSettings(market),
  ...serviceCardSettings(),
  ...validationSettings(),
}));

/** Changes settings at runtime, for manual and automated testing. */
export function changeSettings(programme: Programme, type: string, changes: object) {
  const all = settings(programme);
  const current = new Map<string, object>(Object.entries(all)).get(type);
  if (!current) throw invalid(`There are no settings of the type ${type}.`);
  // The merge is shallow: `{ a: 1, b: 2 }` with the changes `{ b: null, c: 3 }` becomes `{ a: 1,
  // c: 3 }`. An array skips the merge and replaces the old value whole.
  const entries = Object.entries({ ...current, ...changes });
  const next = Array.isArray(changes)
    ? changes
    : Object.fromEntries(entries.filter(([, value]) => value !== null && value !== undefined));
  // Assigning into `all` keeps the object that `perMarket` holds; a new object would be lost.
  Object.assign(all, { [type]: next });
  return next;
}
