import { type StrikeRecord } from '@/contract/home';

export type StrikeState = 'none' | 'first-strike' | 'escalating-strike' | 'final-strike';

/** The states in which a retailer sees a warning. */
export type Warned = Exclude<StrikeState, 'none'>;

/** Returns the warning level for a retailer's number of strikes. */
export function strikeState({ active, strike, maxStrike }: StrikeRecord = {}): StrikeState {
  if (!active || !maxStrike || !strike || strike < 0) return 'none';
  if (strike >= maxStrike) return 'final-strike';
  return strike === 1 ? 'first-strike' : 'escalating-strike';
}
