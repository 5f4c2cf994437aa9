import { drawReward } from '@/api/rewards';
import { type DrawnReward, isPrize } from '@/contract/rewards';
import { invalidateTopics } from '@/services/changes';
import { isRefused } from '@/services/requestError';
import { createUserStore } from '@/services/session';

import { landingTimeMs, type WheelTurn } from './LuckyWheel';

/** By ticket, not by wheel: one that is closed and opened again, here or elsewhere, is still turning. */
const useTurns = createUserStore<Record<number, WheelTurn>>();

export const useTurn = (couponId: number): WheelTurn =>
  useTurns((turns) => turns[couponId] ?? 'still');

/**
 * Turns a ticket's wheel, and gives what was drawn once it has come to rest. A ticket is good for one
 * turn, so nothing comes of a second call; after a failure it may be tried again.
 */
export function spin(couponId: number, { rejectionDelayMs = 0 } = {}) {
  if (useTurns.getState()[couponId]) return undefined;
  const show = (turn?: WheelTurn) => useTurns.setState({ [couponId]: turn });
  show('turning');
  return drawReward(couponId).then(
    async (reward): Promise<DrawnReward | null> => {
      show(isPrize(reward) ? 'prize' : 'noPrize');
      await sleep(landingTimeMs);
      invalidateTopics(['coupons']);
      return reward;
    },
    async (error: unknown) => {
      if (rejectionDelayMs && isRefused(error)) await sleep(rejectionDelayMs);
      show(undefined);
      // It may have been drawn all the same. The coupons say so when the failure has been read.
      setTimeout(() => invalidateTopics(['coupons']), 1500);
      throw error;
    },
  );
}

const sleep = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
