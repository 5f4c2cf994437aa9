/*
 * Wraps the requests for banners, unread messages, store counts, strikes, invitations and service
 * cards. The functions take the account and user from the current session at each call, so callers
 * pass no ids. Replies typed with `null` can come without data, which callers must handle.
 */
import {
  type Banner,
  type Receiver,
  type RedeemCardRequest,
  type RedeemedCard,
  type RetailerCounts,
  type StrikeRecord,
} from '@/contract/home';
import { type Role } from '@/contract/session';

import { country } from './markets';
import { get, path, post } from './requests';
import { accountId, login, userId } from './session';

/**
 * Keyed by `Role`, so a role added to the contract doesn't compile until it has a number here.
 */
const receiverTypes: Record<Role, Receiver['type']> = { RETAILER: 1, CUSTOMER: 2, SUBACCOUNT: 3 };

/** The signed-in user, as messages and notices name their receivers. */
export const receiver = (): Receiver => ({
  receiverId: userId() ?? 0,
  type: receiverTypes[login()?.role ?? 'CUSTOMER'],
});

export const getBanners = () => get<Banner[] | null>(path`account/${accountId()}/banner/list`);

export function countUnreadMessages() {
  // Uses the same id and type as `receiver`, so the count matches the receiver named elsewhere.
  // Without a login these are 0 and 2.
  const { receiverId, type } = receiver();
  return post<number>(
    path`account/${accountId()}/message/count?receiverId=${receiverId}&type=${type}`,
  );
}

/** Of the whole store: an employee sees his retailer's. */
export function getRetailerCounts() {
  const retailerId = login()?.retailer?.id;
  // JP has an endpoint of its own, but both replies are read as the same type.
  return get<RetailerCounts | null>(
    country() === 'JP'
      ? path`account/${accountId()}/retailer/jp/case-and-registration/count?retailerId=${retailerId}`
      : path`account/${accountId()}/retailer/case-and-registration/count?retailerId=${retailerId}`,
  );
}

const tenMinutes = 600_000;

export const getStrikes = () =>
  get<StrikeRecord | null>(
    path`account/${accountId()}/strike/config?retailerId=${login()?.retailer?.id}`,
    { cache: tenMinutes },
  );

/** The customer's own invitation campaign, while one is under way. */
export const findInvitationCampaign = () =>
  get<number | null>(
    path`account/${accountId()}/invite/active/campaign/find?invitorId=${userId()}`,
  );

export function redeemServiceCard(qrcode: string) {
  // Only RETAILER is sent as 1 here. Other roles are sent as 2, so these numbers aren't
  // interchangeable with `receiverTypes`, where SUBACCOUNT is 3.
  const request: RedeemCardRequest = {
    qrcode,
    verifiedById: userId() ?? 0,
    verifiedByType: login()?.role === 'RETAILER' ? 1 : 2,
  };
  return post<RedeemedCard | null>(
    path`account/${accountId()}/customer/service-card/instances/redeem`,
    request,
  );
}
