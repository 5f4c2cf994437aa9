import { campaignsInProgress, participate } from '@/api/rewards';
import { useLogin } from '@/services/session';
import { withTimeout } from '@/services/timeout';

import { RewardRun, type RewardStage } from './RewardRun';
import { participationReward } from './rewards';

/** IN: enters a customer into the running campaigns on each visit to the home screen. */
export function INHomePopups({ refreshes }: { refreshes: number }) {
  const customer = useLogin()?.role === 'CUSTOMER';
  return customer && <RewardRun starts={refreshes} run={enterCampaigns} />;
}

/** Enters one campaign at a time, skipping any that reject the customer or have no reward. */
async function enterCampaigns(stage: RewardStage) {
  for (const campaignId of await withTimeout(campaignsInProgress())) {
    if (stage.isUnmounted()) return;
    const participation = await withTimeout(participate(campaignId));
    const reward = participation && participationReward(participation);
    if (reward) await stage.show(reward);
  }
}
