import { type Position, positions } from '@/components/tyres/wheels';
import { type RegisteredTyre, RegistrationItemStatus } from '@/contract/filing';
import { type Settings } from '@/contract/settings';
import { type Market } from '@/services/markets';

import { checkAvailableProgram } from '../programmes';
import { type CardStyle, type RegistrationListRules, type Side } from './markets';

/** The user who is viewing a list, and their market. */
export interface Viewer {
  market: Market;
  side: Side;
  rules: RegistrationListRules;
  caseAbility: boolean;
  /** A retailer who has left the programme sees the buttons, but can't press them. */
  hasLeft: boolean;
}

export const cardStyleOf = ({ status }: RegisteredTyre, { rules }: Viewer): CardStyle | undefined =>
  rules.cardStyles[status] ?? rules.cardStyles.otherwise;

/** Returns what a card's footer shows: the button to file a case, or the "no programme" note. */
export function footerOf(tyre: RegisteredTyre, viewer: Viewer): 'file' | 'noProgramme' | undefined {
  const { market, side, rules, caseAbility } = viewer;
  const active = tyre.status === RegistrationItemStatus.ACTIVE;
  const none = tyre.programs.length === 0;
  // In multi-select lists, the shared button below the cards checks `caseAbility`.
  if (rules.picking === 'several') return none ? 'noProgramme' : active ? 'file' : undefined;
  if (!active) return undefined;
  if (!rules.needsUsableProgramme) return none ? 'noProgramme' : caseAbility ? 'file' : undefined;
  if (!caseAbility) return undefined;
  if (none) return 'noProgramme';
  const role = side === 'owner' ? 'CUSTOMER' : 'RETAILER';
  return checkAvailableProgram(tyre.programs, role, market) ? 'file' : undefined;
}

/**
 * Returns each tyre's position on the car. A tyre without one gets a free position, so that it can
 * be ticked. If none is left, its position is undefined and its card is always shown.
 */
export function placesOf(tyres: readonly RegisteredTyre[]): (Position | undefined)[] {
  const known = tyres.map(({ wheelPostion }) => positions[Number(wheelPostion) - 1]);
  const free = positions.filter((position) => !known.includes(position));
  return known.map((position) => position ?? free.shift());
}

/** How many cases may be filed at once. Without settings, the limit is left to the service. */
export function filingLimits(settings?: Settings['case_filed']): { min: number; max: number } {
  if (!settings) return { min: 1, max: Infinity };
  const { enabled, min, max } = settings.allow_file_multiple_cases ?? {};
  return enabled ? { min: min || 1, max: max || Infinity } : { min: 1, max: 1 };
}
