import {
  anyText,
  type Id,
  id,
  list,
  number,
  optional,
  orElse,
  type Read,
  type Reader,
  record,
  text,
  transform,
} from './read';
import { Customer, Retailer, RetailerSubAccount, type Role } from './session';

/** POST `account/{accountId}/notification/token/save`. */
export interface PushTokenBinding {
  /** The customer's, retailer's or employee's own id. */
  userId: number;
  role: Role;
  accountId: number;
  expoPushToken: string | null;
}

/** POST `account/{accountId}/customer/activity/record`: a click, or the time spent on a page. */
export interface ActivityRecord {
  accountId: number;
  channel: 'app';
  customParams: string;
  customerId?: number;
  /** What was pressed, or the number of seconds on the page. */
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
  /**
   * The name and email that the retailer set in the app. If empty, `name` and `email` are shown.
   */
  ralloName: optional(text),
  ralloEmail: optional(text),
  /** The store's name. */
  displayName: optional(text),
  avatar: optional(text),
});
export type RetailerProfile = Read<typeof RetailerProfile>;

/** An entry of GET `account/{accountId}/account/postal-code/city/mapping?postalCode=`. */
export const PostalCodeCity = record({ postalCode: optional(text), city: text });
export type PostalCodeCity = Read<typeof PostalCodeCity>;

/** The profile fields that only customers have. */
type CustomerDetails = Pick<
  Customer,
  'postalCode' | 'city' | 'address' | 'expirationType' | 'gender' | 'birthYear'
>;

/** A user's profile as the pages show it, in the same shape for all roles. */
export interface Profile extends CustomerDetails {
  name?: string;
  email?: string;
  avatar?: string;
  /** The number to show. */
  phone?: string;
  /** The number used to sign in. Any other number must be verified with an SMS code. */
  linkedPhone?: string;
  /** The store's display name, if one was set. */
  displayName?: string;
  /** The store name shown on the profile and saved by its form. Never the owner's personal name. */
  storeName?: string;
  /** A retailer's dealer code. */
  retailerId?: string;
}

/** Readers for `customer/{id}/info`, `retailer/profile` and `retailer/sub/profile`. */
export const profileReaders: Record<Role, Reader<Profile>> = {
  CUSTOMER: transform(Customer, (customer) => ({ ...customer, linkedPhone: customer.phone })),
  RETAILER: transform(record({ ...RetailerProfile.fields, retailerId: text }), (store) => ({
    name: store.ralloName || store.name,
    email: store.ralloEmail || store.email,
    avatar: store.avatar,
    phone: store.ralloMobile || store.phone,
    linkedPhone: store.ralloMobile,
    displayName: store.displayName,
    storeName: store.displayName || store.name,
    retailerId: store.retailerId,
  })),
  SUBACCOUNT: transform(RetailerSubAccount, (employee) => ({
    ...employee,
    phone: employee.ralloMobile || employee.phone,
    linkedPhone: employee.phone,
    storeName: employee.displayName || employee.name,
  })),
};

/** POST `account/{accountId}/customer/{customerId}/update/profile`. Omitted fields don't change. */
export interface CustomerUpdate {
  avatar?: string;
  email?: string;
  name?: string;
  phone?: string;
  accountId: number;
  postalCode?: string;
  city?: string;
  address?: string;
  /** KR: for how long the personal information may be kept. */
  expirationType?: Id;
  /** TW only. */
  gender?: number;
  birthYear?: number;
}

/** POST `account/{accountId}/retailer/update`. */
export interface RetailerUpdate {
  email?: string;
  phone?: string;
  name?: string;
  displayName?: string;
  /** The dealer code. */
  retailerId: string;
  /** The SMS code if the number has changed, else empty. */
  verifyCode: string;
  needVerify: boolean;
  avatar?: string;
}

/** POST `account/{accountId}/retailer/sub/add`. */
export interface NewEmployee {
  email?: string;
  name?: string;
  phone?: string;
  /** The SMS code if the number is new, else empty. */
  code: string;
  /** The id of the store's record, not its dealer code. */
  retailerId?: number;
}

/** POST `account/{accountId}/retailer/sub/update`. */
export interface EmployeeUpdate extends NewEmployee {
  subAccountId?: number;
  displayName?: string;
  avatar?: string;
}

/** POST `account/{accountId}/point/user/info`. */
export const PointsInfo = record({
  /** How much of the gauge is filled, from 0 to 1. */
  progress_value: optional(number),
  progress_color: optional(text),
  /** The number of tyres registered this year. */
  tyres: optional(number),
  /** The point balances. */
  pointUserPointDetails: optional(list(record({ points: number, name: optional(text) }))),
  tier: optional(
    record({ benefits: optional(list(record({ icon: optional(text), name: text }))) }),
  ),
});
export type PointsInfo = Read<typeof PointsInfo>;

/** An entry of GET `account/{accountId}/question/list`. */
export const FrequentQuestion = record({ id, question: text, answer: orElse(anyText, '') });
export type FrequentQuestion = Read<typeof FrequentQuestion>;

/** The policy pages under `/site/rallo/{market}/` on the web site. Only KR has "pii-policy". */
export type PolicyName = 'privacy' | 'terms-conditions' | 'pii-policy';
