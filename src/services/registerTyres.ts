import {
  type CampaignEntry,
  type RegisteredTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type WarrantyPlan,
} from '@/contract/registration';

import { get, path, post } from './requests';
import { accountId } from './session';
import { readSettings } from './settings';

const fiveMinutes = 300_000;

/**
 * `address` is the market's own, below the account. The service gets time even when it is slow: who
 * is told too early that it doesn't answer sends the same tyres again.
 */
export const registerTyres = (address: string, body: RegisterTyres | RegisterTruckTyres) =>
  post<RegisteredTyres>(path`account/${accountId()}/` + address, body, fiveMinutes);

/** Whether the customer may have this vehicle beside those that he has; yes when unknown. */
export async function mayHaveVehicle(phone: string, plateNumber: string): Promise<boolean> {
  try {
    const reply = await get<boolean>(
      path`account/${accountId()}/customer/${phone}/limitation?plateNumber=${plateNumber}`,
    );
    return reply.code !== 0 || reply.data;
  } catch {
    return true;
  }
}

/** The warranty plans that the tyres of a registration have got. */
export const getWarrantyPlans = (registrationId: number | string) =>
  get<WarrantyPlan[] | null>(
    path`account/${accountId()}/customer/warrantly/plans?itemId=${registrationId}`,
  );

/** TW: whether somebody has to look at the registration before it gets its plans. */
export const askIsInReview = (registrationId: number | string) =>
  get<unknown>(path`account/${accountId()}/customer/tw/warrantly/plans?itemId=${registrationId}`);

/** Enters the customer of a new registration into every campaign in progress. Nobody waits for it. */
export async function joinCampaigns({ accountId: owner, customerId, id }: RegisteredTyres) {
  const { campaign = [] } = (await readSettings('campaign_setting')) ?? {};
  for (const campaignId of campaign) {
    const entry: CampaignEntry = {
      accountId: owner,
      campaignId,
      participatorId: customerId,
      participatorType: 2,
      registrationItemId: id,
    };
    post(path`account/${accountId()}/campaign/participate`, entry).catch(() => undefined);
  }
}
