import { type Market } from '@/services/marketTable';

/** The programme in one market, as long as the service runs. */
export interface Programme {
  market: Market;
  /** Called instead of sending a text message. */
  onSmsCode?: (sms: { market: Market; phone: string; code: string }) => void;
}

/**
 * A subject's own part of the programme, made when it is first asked for:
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

/** An id that nothing else in the market has. */
export const newId = (programme: Programme): number => ++lastIds(programme).last;

/** What every request knows of its surroundings (`c.var`). */
export interface Open {
  Variables: { programme: Programme };
}
