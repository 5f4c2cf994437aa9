import { campaignsInProgress, participate } from '@/api/rewards';
import { useLogin } from '@/services/session';
import { withTimeout } from '@/services/timeout';

import { RewardRun, type RewardStage } from './RewardRun';
import { participationReward } from './rewards';

/** IN: each visit of a customer enters him into the campaigns in progress. */
export function INHomePopups({ refreshes }: { refreshes: number }) {
  const customer = useLogin()?.role === 'CUSTOMER';
  return customer && <RewardRun starts={refreshes} run={enterCampaigns} />;
}

/** One campaign at a time; those that refuse the customer, or show nothing, are passed over. */
async function enterCampaigns(stage: RewardStage) {
  for (const campaignId of await withTimeout(campaignsInProgress())) {
    if (stage.isUnmounted()) return;
    const participation = await withTimeout(participate(campaignId));
    const reward = participation && participationReward(participation);
    if (reward) await stage.show(reward);
  }
}
