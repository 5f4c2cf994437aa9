/*
 * Decides what evidence a case needs and whether it has been given. `warrantyRules` combines the
 * demands for the warranty type with the market's variations, and `rulesFrom` turns them into
 * numbered rules, in which a demand's own fields override the defaults. `isMet` then checks
 * submitted evidence against one such rule, matching by rule id.
 */
import { type Context } from 'hono';

import { type ProgramRule } from '@/contract/evidence';
import { type Market } from '@/services/marketTable';

import { type Warranty } from '../registration/warranties';
import { inLanguage, onThisHost } from '../shared/replies';
import { damage, type Demand, dotCode, odometer, scrapped, treadDepth, wholeTyre } from './demands';

/**
 * The path must match the `/examples/` route, which serves these pictures.
 */
export const examplePicture = (c: Context, name: string) => onThisHost(c, `/examples/${name}.jpg`);

/** Turns demands into a programme's rules, in the request's language. */
export const rulesFrom = (
  c: Context,
  program: { id: number; name: string },
  demands: readonly Demand[],
): ProgramRule[] =>
  demands.map(({ name, notice, example, ...own }, place) => ({
    id: program.id * 100 + place + 1,
    programId: program.id,
    programName: program.name,
    orderIndex: place + 1,
    name: inLanguage(c, name),
    notice: inLanguage(c, notice),
    coverImageUrl: examplePicture(c, example),
    examplePhoto: examplePicture(c, example),
    mandatory: false,
    minCount: 0,
    limitCount: 1,
    treadDepth: false,
    mileage: false,
    notUploadImage: false,
    ...own,
  }));

/** The evidence that a warranty programme requires for a case. */
export function warrantyRules(c: Context, market: Market, warranty: Warranty): ProgramRule[] {
  // A market without an entry gets the common tread and odometer demands and nothing more.
  const { tread = treadDepth, distance = odometer, more = [] } = markets[market] ?? {};
  // The order here sets `orderIndex` and the rule ids: the first demand of programme 3 becomes
  // rule 301, the second 302. Inserting or moving a demand therefore changes the ids by which
  // `isMet` matches evidence. `more` goes last in RH so that the ids before it stay the same in
  // all markets.
  const demands: Record<Warranty['type'], Demand[]> = {
    RH: [wholeTyre, damage, tread, distance, dotCode, ...more],
    SG: [wholeTyre, tread, distance],
    '60D': [wholeTyre, { ...tread, mandatory: false }, distance],
    '90D': [wholeTyre, tread, distance],
    EW: [wholeTyre, { ...dotCode, mandatory: true }],
    TT: [wholeTyre, damage, tread],
  };
  return rulesFrom(c, warranty, demands[warranty.type]);
}

const withMileage: Demand = { ...odometer, mandatory: true, mileage: true };

/**
 * Each variation replaces the common demand whole, hence the spreads. In KR, `nameRule: undefined`
 * removes the value that comes from `odometer`.
 */
const markets: Partial<Record<Market, { tread?: Demand; distance?: Demand; more?: Demand[] }>> = {
  // The case details screen finds the row for the worn rate by this name.
  IN: { tread: { ...treadDepth, name: 'Tread Depth' } },
  KR: {
    tread: { ...treadDepth, notUploadImage: true },
    distance: { ...withMileage, notUploadImage: true, nameRule: undefined },
  },
  MY: { distance: withMileage },
  TH: { distance: withMileage },
  TW: { more: [scrapped] },
};

/** Whether a tyre's photos, tread depth and mileage satisfy a rule. */
export function isMet(
  rule: ProgramRule,
  evidence: { programRuleId: number; imageUrl?: string; treadDepth?: unknown }[],
  mileage?: number | string,
): boolean {
  // Entries without an `imageUrl` don't count as photos.
  const photos = evidence.filter((one) => one.programRuleId === rule.id && one.imageUrl).length;
  // An optional rule without photos is met at once, before tread depth or mileage is looked at.
  if (photos === 0 && !rule.mandatory) return true;
  // `minCount` counts only while it is below `limitCount`; otherwise one photo is enough. Damage
  // (2 of 4) needs 2, the whole tyre (0 of 2) needs 1, and the DOT code (2 of 2) needs 1. With
  // `notUploadImage` none is needed, so a mandatory rule can be met by its tread depth or mileage
  // alone.
  const least = rule.notUploadImage ? 0 : rule.minCount < rule.limitCount ? rule.minCount || 1 : 1;
  return (
    photos >= least &&
    photos <= rule.limitCount &&
    (!rule.treadDepth || Number(evidence[0]?.treadDepth) > 0) &&
    (!rule.mileage || mileage !== undefined)
  );
}
