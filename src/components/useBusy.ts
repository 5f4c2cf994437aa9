import { useRef, useState } from 'react';

/**
 * Runs an action that must not run twice: while it is under way, further calls do nothing.
 * Returns whether it is, and the guarded action.
 */
export function useBusy<A extends unknown[]>(action?: (...values: A) => unknown) {
  const [busy, setBusy] = useState(false);
  const running = useRef(false);

  const run = async (...values: A) => {
    if (running.current) return;
    const result = action?.(...values);
    if (!(result instanceof Promise)) return;
    running.current = true;
    setBusy(true);
    try {
      await result;
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return [busy, run] as const;
}
