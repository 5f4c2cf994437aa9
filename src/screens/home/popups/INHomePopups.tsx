import { campaignsInProgress, participate } from '@/services/campaigns';
import { withTimeout } from '@/services/requests';
import { useLogin } from '@/services/session';

import { RewardRun, type RewardStage } from './RewardRun';
import { participationReward } from './rewards';

/** IN: each visit of a customer enters him into the campaigns in progress. */
export function INHomePopups({ pass }: { pass: number }) {
  const customer = useLogin()?.role === 'CUSTOMER';
  return customer && <RewardRun starts={pass} run={enterCampaigns} />;
}

/** One campaign at a time; those that refuse the customer, or show nothing, are passed over. */
async function enterCampaigns(stage: RewardStage) {
  for (const campaignId of await withTimeout(campaignsInProgress())) {
    if (stage.over()) return;
    const { success, data } = await withTimeout(participate(campaignId));
    const reward = success && data ? participationReward(data) : undefined;
    if (reward) await stage.show(reward);
  }
}
