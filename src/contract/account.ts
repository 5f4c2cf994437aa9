import { type Retailer, type Role } from './session';

/** POST `account/{accountId}/notification/token/save`. */
export interface PushTokenBinding {
  /** The customer's, retailer's or employee's own id. */
  userId: number;
  role: Role;
  accountId: number;
  expoPushToken: string | null;
}

/** POST `account/{accountId}/customer/activity/record`: what was pressed, how long a page was open. */
export interface ActivityRecord {
  accountId: number;
  channel: 'app';
  customParams: string;
  customerId?: number;
  detail: string;
  eventType: string;
  ipAddress: string | null;
  relatedId?: number;
  relatedType: string;
  sourcePage: string;
  subChannel: string;
  subChannelDetail: string;
}

/** GET `account/{accountId}/retailer/profile?id=`. */
export interface RetailerProfile extends Retailer {
  phone: string;
  email: string;
  address: string;
  city: string;
  postalCode: string;
  latitude: number;
  longitude: number;
  /** What the retailer chose in the app; where empty, `name` and `email` are shown. */
  ralloName?: string;
  ralloEmail?: string;
  /** The store's name. */
  displayName?: string;
  avatar?: string;
}

/** POST `account/{accountId}/invite/validate`. */
export interface InvitationRequest {
  inviteCode: string;
  inviteeId?: number;
}

/** GET `account/{accountId}/account/postal-code/city/mapping?postalCode=` answers a list of these. */
export interface PostalCodeCity {
  postalCode: string;
  city: string;
}
