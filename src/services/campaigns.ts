import {
  type CouponAddress,
  type CouponAnswers,
  type DrawnReward,
  type DrawRequest,
  type Notice,
  type NoticeReport,
  type Participation,
  type ParticipationRecord,
} from '@/contract/campaigns';
import { type FormValues } from '@/contract/forms';
import { type CampaignEntry, type RegisteredTyres } from '@/contract/registration';

import { receiver } from './home';
import { get, path, post, withTimeout } from './requests';
import { accountId, login, userId } from './session';
import { readSettings } from './settings';

/** Coupons belong to the account that the user's own record names. */
function holderAccount() {
  const { retailer, customer } = login() ?? {};
  return (retailer ?? customer)?.accountId;
}

export const campaignsInProgress = async (): Promise<number[]> =>
  (await readSettings('campaign_setting'))?.campaign ?? [];

/** What the customer has not been shown yet of a campaign. */
export const newRewards = (campaignId: number) =>
  post<ParticipationRecord[] | null>(
    path`account/${accountId()}/campaign/participate/records?customerId=${userId()}&campaignId=${campaignId}`,
  );

function enter(customer: Omit<CampaignEntry, 'participatorType'>) {
  const entry: CampaignEntry = { ...customer, participatorType: 2 };
  return post<Participation | null>(path`account/${accountId()}/campaign/participate`, entry);
}

/** IN: enters the customer into a campaign, which may refuse him. */
export const participate = (campaignId: number) =>
  enter({ accountId: accountId(), campaignId, participatorId: userId() ?? 0 });

/** Enters the customer of a new registration into every campaign in progress. Nobody waits for it. */
export async function joinCampaigns({ accountId: owner, customerId, id }: RegisteredTyres) {
  for (const campaignId of await campaignsInProgress()) {
    enter({
      accountId: owner,
      campaignId,
      participatorId: customerId,
      registrationItemId: id,
    }).catch(() => undefined);
  }
}

/**
 * Spends a coupon on a turn of the lucky wheel and gives what was drawn. Rejects when it is refused
 * and when there is no answer within ten seconds.
 */
export async function drawReward(couponId: number): Promise<DrawnReward | null> {
  const request: DrawRequest = {
    accountId: holderAccount(),
    couponId,
    participatorType: 2,
    participatorId: login()?.customer?.id,
  };
  const { success, code, data, message } = await withTimeout(
    post<DrawnReward | null>(
      path`account/${holderAccount()}/campaign/coupon/redeem/reward`,
      request,
    ),
    10_000,
  );
  if (!success || code !== 0) throw new Error(message);
  return data;
}

/** Sends what a campaign's form asked for: where the prize goes, or a survey's answers. */
export function answerCampaign(form: 'address' | 'survey', couponId: number, values: FormValues) {
  const answers: CouponAnswers = { accountId: holderAccount(), couponId, customField: values };
  return post(
    form === 'address'
      ? path`account/${holderAccount()}/campaign/participator/address/update`
      : path`account/${holderAccount()}/campaign/participator/survey/save`,
    answers,
  );
}

/** IN has fields of its own for the address to which a prize goes. */
export function sendCouponAddress(address: Omit<CouponAddress, 'accountId' | 'name' | 'phone'>) {
  const request: CouponAddress = { accountId: accountId(), name: '', phone: '', ...address };
  return post(path`account/${accountId()}/campaign/participator/address/update`, request);
}

/** Notices for the signed-in user, whatever the role, until they have been reported. */
export function newNotices() {
  const { receiverId, type } = receiver();
  return get<Notice[] | null>(
    path`account/${accountId()}/adv/check/popup?receiverId=${receiverId}&type=${type}`,
  );
}

export function reportNotice(messageId: number, report: Omit<NoticeReport, 'accountId'>) {
  const request: NoticeReport = { accountId: accountId(), ...report };
  return post(path`account/${accountId()}/adv/update?messageRecordId=${messageId}`, request);
}

export const markMessageRead = (messageId: number) =>
  get(path`account/${accountId()}/message/read-status/update?messageId=${messageId}`);
