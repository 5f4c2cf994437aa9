import { useRef, useState } from 'react';

/**
 * Guards an async action against running twice: calls are ignored while it is pending. Returns the
 * pending state and the guarded action.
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
