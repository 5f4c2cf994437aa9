import { anyText, number, optional, orElse, type Read, record, text } from './read';
import { Customer, Retailer, type Role } from './session';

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
  /** What was pressed, or the seconds of a stay. */
  detail: string | number;
  eventType: string;
  ipAddress: string | null;
  relatedId?: number;
  relatedType: string;
  sourcePage: string;
  subChannel: string;
  subChannelDetail: string;
}

/** GET `account/{accountId}/customer/{customerId}/info`. */
export const CustomerInfo = record({
  ...Customer.fields,
  id: optional(number),
  accountId: optional(number),
});
export type CustomerInfo = Read<typeof CustomerInfo>;

/** GET `account/{accountId}/retailer/profile?id=`. */
export const RetailerProfile = record({
  ...Retailer.fields,
  id: orElse(number, 0),
  phone: orElse(anyText, ''),
  email: orElse(anyText, ''),
  address: orElse(anyText, ''),
  city: orElse(anyText, ''),
  postalCode: orElse(anyText, ''),
  latitude: orElse(number, 0),
  longitude: orElse(number, 0),
  /** What the retailer chose in the app; where empty, `name` and `email` are shown. */
  ralloName: optional(text),
  ralloEmail: optional(text),
  /** The store's name. */
  displayName: optional(text),
  avatar: optional(text),
});
export type RetailerProfile = Read<typeof RetailerProfile>;

/** GET `account/{accountId}/account/postal-code/city/mapping?postalCode=` answers a list of these. */
export const PostalCodeCity = record({ postalCode: optional(text), city: text });
export type PostalCodeCity = Read<typeof PostalCodeCity>;

/** POST `account/{accountId}/customer/{customerId}/update/profile`. */
export interface LinkMobileRequest {
  accountId: number;
  name: string;
  email: string;
  phone: string;
  /** KR: for how long the personal information may be kept. */
  expirationType?: number | string;
}
