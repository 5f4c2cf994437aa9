import { campaignsInProgress, participate } from '@/services/campaigns';
import { withTimeout } from '@/services/requests';
import { useLogin } from '@/services/session';

import { RewardPopup, type RewardStage } from './RewardPopup';
import { participationReward } from './rewards';
import { usePopupRun } from './usePopupRun';

/** IN: each visit of a customer enters him into the campaigns in progress. */
export function INHomePopups({ pass }: { pass: number }) {
  const customer = useLogin()?.role === 'CUSTOMER';
  const open = usePopupRun(customer ? pass : 0, enterCampaigns);
  return open && <RewardPopup key={open.id} reward={open.popup} onClose={open.close} />;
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
