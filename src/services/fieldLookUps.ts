import { withLoading } from './loading';
import { withTimeout } from './timeout';

const running = new Set<Promise<unknown>>();

/** Makes `lookUpsDone` wait for this look-up, which a field has started to fill in others. */
export function trackLookUp(lookUp?: Promise<unknown>) {
  if (!lookUp) return;
  running.add(lookUp);
  const end = () => running.delete(lookUp);
  lookUp.then(end, end);
}

/**
 * Waits for the look-ups that fields have started. Call it before the form is saved or sent. A
 * look-up that hangs is waited for only once, and only a few seconds.
 */
export async function lookUpsDone(): Promise<void> {
  if (running.size === 0) return;
  const all = withTimeout(Promise.allSettled(running), 5000).catch(() => running.clear());
  await withLoading(all, { blocking: true });
}
