import {
  type RegisteredTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type WarrantyPlan,
} from '@/contract/registration';

import { get, path, post } from './requests';
import { accountId } from './session';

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

/**
 * TW: whether new tyres can be registered for a vehicle whose old ones may still be under warranty.
 * Without an answer they can; the service has the last word when they are sent.
 */
export async function mayAddTyres(plateNumber: string): Promise<boolean> {
  try {
    const { success, data } = await get<boolean | null>(
      path`account/${accountId()}/retailer/tw/register/validate/tyre?plateNumber=${plateNumber}`,
      { cache: 60_000 },
    );
    return !success || Boolean(data);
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
