import { drawReward } from '@/api/rewards';
import { type DrawnReward, isPrize } from '@/contract/rewards';
import { invalidateTopics } from '@/services/changes';
import { currentScreen, untilFocused } from '@/services/navigation';
import { isRefused } from '@/services/requestError';
import { createUserStore } from '@/services/session';

import { landingTimeMs, type WheelTurn } from './LuckyWheel';

/** Spin state by coupon id, so that a wheel that is closed and reopened is still turning. */
const useTurns = createUserStore<Record<number, WheelTurn>>();

export const useTurn = (couponId: number): WheelTurn =>
  useTurns((turns) => turns[couponId] ?? 'still');

/**
 * Spins a coupon's wheel and resolves with the reward once it has stopped. A coupon has one spin,
 * so a second call returns undefined, unless the first one failed.
 */
export function spin(couponId: number, { rejectionDelayMs = 0 } = {}) {
  if (useTurns.getState()[couponId]) return undefined;
  const show = (turn?: WheelTurn) => useTurns.setState({ [couponId]: turn });
  show('turning');
  const screen = currentScreen();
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
      // The draw may have succeeded anyway. Refetch the coupons once the user has read the error.
      setTimeout(() => invalidateTopics(['coupons']), 1500);
      // The caller shows the error.
      await untilFocused(screen);
      throw error;
    },
  );
}

const sleep = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
