import { get, path } from '@/services/requests';
import { accountId } from '@/services/session';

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
