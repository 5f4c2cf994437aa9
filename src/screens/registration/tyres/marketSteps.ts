/*
 * Describes as plain data how each market shows its tyres, which fields it asks for and which
 * rules it applies. Nothing is checked here: the sheet reads `entry`, and the tyres step reads the
 * rest. `satisfies` makes the compiler demand a description for each market while keeping the
 * exact literal types.
 */
import { type Market } from '@/services/marketTable';

import { type TyreEntry, type TyreRule, type TyresStep } from './types';

/** What both wizards of a market share. Each adds its own rules. */
interface SharedStep extends Omit<TyresStep, 'entry'> {
  /**
   * IN and KR leave out both `serial` and `rules`, and TW leaves out `rules`, so their wizards
   * have to add them to get a full `TyreEntry`.
   */
  entry: Omit<TyreEntry, 'serial' | 'rules'> & Partial<TyreEntry>;
}

/**
 * The order is the priority. `programme` must stay last: its warning can be confirmed, which
 * accepts the tyre at once, so a rule placed after it would be skipped.
 */
const checks: TyreRule[] = [
  'complete',
  'serialPhoto',
  'notBlacklisted',
  'weekGivenWithDot',
  'serialGiven',
  'serialLength',
  'weekValid',
  'notTwice',
  'notRegistered',
  'known',
  'programme',
];

/**
 * TH spreads this too, so a change here affects both markets. In `opens`, `notTwice` only needs
 * some value, because the sheet returns to the regular form for that rule.
 */
const my = {
  shownAs: 'list',
  mileage: 'required',
  mileageMissing: 'register_tyre.step_three.mileage_input_placeholder',
  entry: {
    serial: 'unlessDot',
    serialPhoto: true,
    dot: 'codeAndWeek',
    rules: checks,
    manual: {
      parts: ['dot', 'pattern', 'size'],
      rules: ['complete', 'dotWeekInOrder', 'notBlacklisted', 'notTwice', 'programme'],
      opens: { dotWeekInOrder: 'dot', notBlacklisted: 'pattern', notTwice: 'dot' },
    },
  },
} satisfies SharedStep;

/**
 * How tyres are entered in a market, by retailers and by customers. What only one of them needs
 * belongs in that wizard's own description.
 */
export const marketSteps = {
  AU: {
    shownAs: 'wheels',
    mileage: 'required',
    mileageMissing: 'required_items_tip',
    mileagePhoto: 'first',
    mileageLimited: true,
    entry: { serial: 'unlessDot', serialPhoto: true, dot: 'codeAndWeek', rules: checks },
  },
  IN: {
    shownAs: 'wheels',
    mileage: 'bySetting',
    mileageMissing: 'required_items_tip',
    mileagePhoto: true,
    mileageLimited: true,
    entry: {
      serialPhoto: true,
      dot: 'required',
      scansQrCodes: true,
      scanOnlyBySetting: true,
      plainPatterns: true,
    },
  },
  MY: my,
  JP: {
    shownAs: 'wheels',
    mileage: 'none',
    entry: {
      serial: 'none',
      dot: 'none',
      pastesPrevious: true,
      rules: ['complete', 'notBlacklisted', 'programme'],
    },
  },
  TW: {
    shownAs: 'list',
    title: 'register_tyre.add_tyre.title',
    mileage: 'none',
    sizesMatch: true,
    entryLock: true,
    entry: {
      serial: 'unlessDot',
      serialPhoto: true,
      dot: 'none',
      reportsSerials: true,
      manual: {
        parts: ['pattern', 'size'],
        rules: ['complete', 'notBlacklisted', 'notTwice', 'programme'],
        opens: { notBlacklisted: 'pattern', notTwice: 'pattern' },
      },
    },
  },
  KR: {
    shownAs: 'list',
    mileage: 'bySetting',
    mileageMissing: 'required_items_tip',
    mileagePhoto: 'first',
    needsVehicle: true,
    entry: { plainSerialTip: true, dot: 'code' },
  },
  TH: { ...my, entry: { ...my.entry, plainSerialTip: true } },
} satisfies Record<Market, SharedStep>;
