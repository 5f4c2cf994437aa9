import { type RetailerProfile } from '@/contract/account';

import { get, path } from './requests';
import { accountId, login } from './session';

/** Whether the user's retailer has left the programme. Rejects when the service can't be reached. */
export async function isNonParticipatorRetailer(): Promise<boolean> {
  const id = login()?.retailer?.id;
  if (!id) return false;
  const reply = await get<RetailerProfile>(path`account/${accountId()}/retailer/profile?id=${id}`);
  return reply.success && Number(reply.data?.participateStatus) === 1;
}
