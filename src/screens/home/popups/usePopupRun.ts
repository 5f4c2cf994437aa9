import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Where a run shows its pop-ups, one after the other. */
export interface Stage<P, R> {
  /** Resolves once the pop-up has closed, with what it hands over. */
  show: (popup: P) => Promise<R | undefined>;
  pause: (milliseconds: number) => Promise<void>;
  /** The home is gone: nobody is there to ask or to tell. */
  over: () => boolean;
}

interface OpenPopup<P, R> {
  id: number;
  popup: P;
  /** Hides the pop-up; only the first call counts. A promise is waited for before the run goes on. */
  close: (result?: Promise<R>) => void;
}

/**
 * Starts a run each time `starts` rises. While one is under way it goes on instead: what the user
 * has open stays open, with all that was typed.
 */
export function usePopupRun<P, R>(starts: number, run: (stage: Stage<P, R>) => Promise<void>) {
  const [open, setOpen] = useState<OpenPopup<P, R>>();
  const home = useRef({ gone: false, running: false, shown: 0 });

  const start = useEffectEvent(async () => {
    const state = home.current;
    if (state.running) return;
    state.running = true;
    const pause = (milliseconds: number) =>
      new Promise<void>((resolve) => setTimeout(() => !state.gone && resolve(), milliseconds));
    const show = (popup: P) =>
      new Promise<R | undefined>((resolve) => {
        const id = ++state.shown;
        const close = (result?: Promise<R>) => {
          setOpen((now) => (now?.id === id ? undefined : now));
          resolve(result);
        };
        setOpen({ id, popup, close });
      });
    try {
      await run({ show, pause, over: () => state.gone });
    } catch {
      // Without the service there is nothing to show; the next visit asks again.
    } finally {
      state.running = false;
    }
  });

  useEffect(() => {
    if (starts > 0) void start();
  }, [starts]);
  useEffect(() => {
    const state = home.current;
    state.gone = false;
    return () => void (state.gone = true);
  }, []);
  return open;
}
