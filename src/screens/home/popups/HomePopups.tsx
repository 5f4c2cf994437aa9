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
  /** How often a customer's rewards were to be shown. */
  rewardRuns: number;
}

/** All that opens over the common home by itself, the upgrade excepted. */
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
 * Shows the rewards one after the other and then asks for more: a prize may ask where it is to be
 * sent. The service lists each of them once.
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

/** Only the first campaign in progress shows its rewards here. */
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
