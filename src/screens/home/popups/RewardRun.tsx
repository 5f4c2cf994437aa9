import { Suspense, useEffect, useEffectEvent, useRef, useState } from 'react';

import { lazyWithRetry } from '@/components/lazyWithRetry';
import { type DrawnReward } from '@/contract/rewards';

import { type Reward } from './rewards';

const RewardPopup = lazyWithRetry(() => import('./RewardPopup'));

/** The result of the lucky wheel, or null if the service returned none. */
export type Draw = DrawnReward | null;

/** The functions that `run` uses to show rewards one by one. */
export interface RewardStage {
  /** Shows a reward. Resolves once its pop-up has closed and any pending draw has finished. */
  show: (reward: Reward) => Promise<Draw | undefined>;
  pause: (milliseconds: number) => Promise<void>;
  /** Whether the home screen has been unmounted, in which case the run should stop. */
  isUnmounted: () => boolean;
}

interface Open {
  id: number;
  reward: Reward;
  /** Hides the pop-up; only the first call counts. */
  close: (draw?: Promise<Draw>) => void;
}

interface Props {
  /** A counter. Each increase starts `run`. */
  starts: number;
  run: (stage: RewardStage) => Promise<void>;
}

/**
 * Shows a customer's rewards. A new start is ignored while a run is in progress, so an open pop-up
 * keeps its input.
 */
export function RewardRun({ starts, run }: Props) {
  const [open, setOpen] = useState<Open>();
  const home = useRef({ unmounted: false, running: false, shown: 0 });

  const start = useEffectEvent(async () => {
    const state = home.current;
    if (state.running) return;
    state.running = true;
    const pause = (milliseconds: number) =>
      new Promise<void>((resolve) => setTimeout(() => !state.unmounted && resolve(), milliseconds));
    const show = (reward: Reward) =>
      new Promise<Draw | undefined>((resolve) => {
        const id = ++state.shown;
        const close = (draw?: Promise<Draw>) => {
          setOpen((now) => (now?.id === id ? undefined : now));
          resolve(draw);
        };
        setOpen({ id, reward, close });
      });
    try {
      await run({ show, pause, isUnmounted: () => state.unmounted });
    } catch {
      // Errors are ignored: the next visit to the home screen tries again.
    } finally {
      state.running = false;
    }
  });

  useEffect(() => {
    if (starts > 0) void start();
  }, [starts]);
  useEffect(() => {
    const state = home.current;
    state.unmounted = false;
    return () => void (state.unmounted = true);
  }, []);

  return (
    open && (
      <Suspense>
        <RewardPopup key={open.id} reward={open.reward} onClose={open.close} />
      </Suspense>
    )
  );
}
