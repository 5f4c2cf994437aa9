import { type FormValues } from '@/contract/forms';
import { anything, flag, list, nullable, number, optional, orElse } from '@/contract/read';
import { type RegisteredTyres } from '@/contract/registration';
import {
  type CampaignEntry,
  type CouponAddress,
  type CouponAnswers,
  DrawnReward,
  type DrawRequest,
  type InvitationRequest,
  Participation,
  ParticipationRecord,
} from '@/contract/rewards';
import { type TextKey } from '@/i18n';
import { accountId, login, userId } from '@/services/session';

import { action, aMinute, get, ifRefused, inAccount, isRefused, path, post, query } from './define';
import { readSettings } from './settings';

// Campaigns

/** None while that isn't known: the next visit of the home asks again. */
export const campaignsInProgress = (): Promise<number[]> =>
  readSettings('campaign_setting').then(
    ({ campaign = [] }) => campaign,
    () => [],
  );

/** What the customer has not been shown yet of a campaign. The service lists each of them once. */
export const newRewards = (campaignId: number) =>
  post(
    inAccount`campaign/participate/records?customerId=${userId()}&campaignId=${campaignId}`,
    undefined,
    list(ParticipationRecord),
  );

const enter = action(
  (customer: Omit<CampaignEntry, 'participatorType'>) => {
    const entry: CampaignEntry = { ...customer, participatorType: 2 };
    return post(inAccount`campaign/participate`, entry, optional(Participation));
  },
  { changes: ['coupons'] },
);

/** IN: enters the customer into a campaign. Nothing comes of one that doesn't take him. */
export const participate = (campaignId: number): Promise<Participation | undefined> =>
  enter({ accountId: accountId(), campaignId, participatorId: userId() ?? 0 }).catch(
    (failure: unknown) => {
      if (isRefused(failure)) return undefined;
      throw failure;
    },
  );

/** Enters the customer of a new registration into every campaign in progress. Nobody waits for it. */
export async function joinCampaigns({ accountId: owner, customerId, id }: RegisteredTyres) {
  if (customerId === undefined || id === undefined) return;
  const entry = {
    accountId: owner ?? accountId(),
    participatorId: customerId,
    registrationItemId: id,
  };
  for (const campaignId of await campaignsInProgress()) {
    enter({ ...entry, campaignId }).catch(() => undefined);
  }
}

/** Spends a coupon on a turn of the lucky wheel and gives what was drawn. A wheel turns ten seconds at most. */
export const drawReward = action(
  (couponId: number) => {
    const request: DrawRequest = {
      accountId: holderAccount(),
      couponId,
      participatorType: 2,
      participatorId: login()?.customer?.id,
    };
    const address = path`account/${holderAccount()}/campaign/coupon/redeem/reward`;
    return post(address, request, nullable(DrawnReward), { patience: 10_000 });
  },
  { changes: ['coupons'] },
);

/** Sends what a campaign's form asked for: where the prize goes, or a survey's answers. */
export const answerCampaign = action(
  (form: 'address' | 'survey', couponId: number, values: FormValues) => {
    const answers: CouponAnswers = { accountId: holderAccount(), couponId, customField: values };
    const address =
      form === 'address'
        ? path`account/${holderAccount()}/campaign/participator/address/update`
        : path`account/${holderAccount()}/campaign/participator/survey/save`;
    return post(address, answers, anything);
  },
  { changes: ['coupons'] },
);

/** IN has fields of its own for the address to which a prize goes. */
export const sendCouponAddress = action(
  (address: Omit<CouponAddress, 'accountId' | 'name' | 'phone'>) => {
    const request: CouponAddress = { accountId: accountId(), name: '', phone: '', ...address };
    return post(inAccount`campaign/participator/address/update`, request, anything);
  },
  { changes: ['coupons'] },
);

/** Coupons belong to the account that the user's own record names. */
function holderAccount() {
  const { retailer, customer } = login() ?? {};
  return (retailer ?? customer)?.accountId || accountId();
}

// Invitations

/** The id of the customer's own invitation campaign, while one is under way. */
export const invitationCampaign = query(
  () =>
    get(inAccount`invite/active/campaign/find?invitorId=${userId()}`, nullable(number)).catch(
      ifRefused(null),
    ),
  { shows: ['invitations'], remembered: 'always' },
);

/** The pages that can ask who invited the customer, as the service names them. */
export type InvitationPage =
  'complete_info_page' | 'consumer_purchase_info_page' | 'retailer_purchase_info_page';

/** Whether the page asks for an invitation code at present. */
export const queryInviteInputConfig = query(
  (pageName: InvitationPage) =>
    get(inAccount`invite/code/input/show?pageName=${pageName}`, orElse(flag, false)),
  { fresh: aMinute },
);

/** What is said of an invitation code, by the code of its refusal. */
export const invitationRefusals: Partial<Record<number, TextKey>> = {
  300001: 'invitation.verification.reminder.defalut',
  300002: 'invitation.verification.reminder.exceededLimitError',
  300003: 'invitation.verification.reminder.inviteSelfError',
  300004: 'invitation.verification.reminder.beInvitedError',
};

/** Why an invitation code isn't good for this customer; nothing when it is. */
export async function invitationFault(inviteCode: string): Promise<TextKey | undefined> {
  const request: InvitationRequest = { inviteCode, inviteeId: login()?.customer?.id };
  try {
    await post(inAccount`invite/validate`, request, anything);
    return undefined;
  } catch (failure) {
    if (!isRefused(failure) || !failure.isAnswer) throw failure;
    return invitationRefusals[failure.code ?? 0] ?? 'invitation.verification.reminder.defalut';
  }
}

// The retailers' points mall

/** Whether there is one. The setting itself says for how long it holds. */
export const loyaltySetting = query(() => readSettings('loyalty_setting'), {
  fresh: ({ refresh_interval: minutes }) => (minutes || 60) * aMinute,
});
