import { Suspense, useEffect, useEffectEvent, useRef, useState } from 'react';

import { lazyWithRetry } from '@/components/lazyWithRetry';
import { type DrawnReward } from '@/contract/rewards';

import { type Reward } from './rewards';

const RewardPopup = lazyWithRetry(() => import('./RewardPopup'));

/** What the wheel hands over; the service may have nothing to say of a draw. */
export type Draw = DrawnReward | null;

/** Where a run shows its rewards, one after the other. */
export interface RewardStage {
  /** Resolves once the pop-up has closed, and after the draw that was then under way. */
  show: (reward: Reward) => Promise<Draw | undefined>;
  pause: (milliseconds: number) => Promise<void>;
  /** The home is gone: nobody is there to ask or to tell. */
  isUnmounted: () => boolean;
}

interface Open {
  id: number;
  reward: Reward;
  /** Hides the pop-up; only the first call counts. */
  close: (draw?: Promise<Draw>) => void;
}

interface Props {
  /** Each time it rises, the run starts. */
  starts: number;
  run: (stage: RewardStage) => Promise<void>;
}

/**
 * Shows a customer's rewards. While a run is under way another start changes nothing: what the user
 * has open stays open, with all that was typed.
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
