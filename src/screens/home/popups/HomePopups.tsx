import { campaignsInProgress, newRewards } from '@/api/rewards';
import { t } from '@/i18n';
import { showPrompt } from '@/services/prompt';
import { ifRefused } from '@/services/requestError';
import { useLogin } from '@/services/session';
import { withTimeout } from '@/services/timeout';

import { Notices } from './Notices';
import { RewardRun, type RewardStage } from './RewardRun';
import { type Reward, rewardOf } from './rewards';

interface Props {
  /** A counter. Each increase starts showing the customer's new rewards. */
  rewardRuns: number;
}

/** The pop-ups that open automatically on `Home`, except for the upgrade pop-up. */
export function HomePopups({ rewardRuns }: Props) {
  const customer = useLogin()?.role === 'CUSTOMER';
  return (
    <>
      <Notices />
      {customer && <RewardRun starts={rewardRuns} run={showRewards} />}
    </>
  );
}

/**
 * Shows the rewards one by one, then fetches again, because a prize can be followed by an address
 * form. The service returns each reward only once.
 */
async function showRewards(stage: RewardStage) {
  while (!stage.isUnmounted()) {
    const rewards = await withTimeout(fetchRewards());
    if (rewards.length === 0) return;
    for (const reward of rewards) {
      await (reward.kind === 'wheel' ? playWheel(stage, reward) : stage.show(reward));
      await stage.pause(1000);
    }
  }
}

/** Fetches the new rewards of the first running campaign only. */
async function fetchRewards(): Promise<Reward[]> {
  const [campaignId] = await campaignsInProgress();
  if (campaignId === undefined) return [];
  const records = await newRewards(campaignId).catch(ifRefused(null));
  return (records ?? []).flatMap((record) => rewardOf(record) ?? []);
}

async function playWheel(stage: RewardStage, wheel: Reward) {
  try {
    const drawn = await stage.show(wheel);
    if (!drawn) return;
    await stage.pause(2100);
    await stage.show({ kind: 'drawn', drawn });
  } catch {
    if (stage.isUnmounted()) return;
    showPrompt({ message: t('coupon.lucky_wheel.error') });
    await stage.pause(2000);
  }
}
