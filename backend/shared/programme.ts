import { type Market } from '@/services/marketTable';

/** The programme in one market. Its state lasts until the stand-in stops. */
export interface Programme {
  market: Market;
  /** Called instead of sending a text message. */
  onSmsCode?: (sms: { market: Market; phone: string; code: string }) => void;
}

/**
 * Declares state that each market has its own copy of, created on first use:
 * `const drafts = perMarket(() => new Map<number, Draft>())`, then `drafts(c.var.programme)`.
 */
export function perMarket<T>(seed: (programme: Programme) => T): (programme: Programme) => T {
  const parts = new WeakMap<Programme, { value: T }>();
  return (programme) => {
    let part = parts.get(programme);
    if (!part) parts.set(programme, (part = { value: seed(programme) }));
    return part.value;
  };
}

const lastIds = perMarket(() => ({ last: 1000 }));

/** Returns an id that is unique within the market. */
export const newId = (programme: Programme): number => ++lastIds(programme).last;

/** The context variables (`c.var`) of every request. */
export interface Open {
  Variables: { programme: Programme };
}
