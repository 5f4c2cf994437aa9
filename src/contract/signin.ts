import { type DeviceDetails } from './device';
import { flag, optional, orElse, type Read, record, text } from './read';
import { Account } from './session';

/** The app's own credentials go with every request that names a phone number. */
export interface PhoneRequest {
  accessId: string;
  accessKey: string;
  phone: string;
}

/**
 * POST `account/credential/{consumer,retailer}/validate` and `account/credential/validate`, all
 * answered by a truth value: for a consumer false means that the number may sign in, for a retailer
 * true does; without a role false means that the number is free.
 */
export type ValidatePhoneRequest = PhoneRequest;

/** POST `account/sms/send`. The reply's data is the code where `smsType` is given, else null. */
export interface SendCodeRequest extends PhoneRequest {
  /** 2 while registering tyres, 3 while validating a case. */
  smsType?: number;
}

/** POST `account/credential/{consumer,retailer}/login`; the reply's data is a `LoginRecord`. */
export interface SignInRequest extends PhoneRequest, DeviceDetails {
  code: string;
  /** KR. */
  readPiiPolicy?: boolean;
}

export interface Identity {
  /** The provider's name, such as "Apple". */
  identityKey: string;
  /** The user's identifier there. */
  identityValue: string;
  /** The provider's signed statement that the user is who they say. */
  identityToken?: string;
  email?: string;
  name?: string;
  avatar?: string;
  phone?: string;
  bind?: boolean;
}

/** What the user has agreed to. */
export interface Consents {
  readCommunication: boolean;
  readPrivacyPolicy: boolean;
  /** KR. */
  readPiiPolicy?: boolean;
}

/** POST `account/credential/apple/bind/check`. */
export interface IdentityRequest extends Consents {
  accessId: string;
  accessKey: string;
  identity: Identity;
}

/** It may hold a whole `LoginRecord`, but need not: the enrolment that follows gives the session. */
export const BindCheckReply = record({
  isIdentityBind: orElse(flag, false),
  account: optional(Account),
  token: optional(text),
});
export type BindCheckReply = Read<typeof BindCheckReply>;

/**
 * POST `account/credential/social/enroll`; the reply's data is a `LoginRecord`. An identity that is
 * not bound yet brings the mobile number to link, with the code sent to it.
 */
export interface EnrolRequest extends IdentityRequest, DeviceDetails {
  accountId?: number;
  phone?: string;
  code?: string;
  name?: string;
  email?: string;
}

/** POST `account/{accountId}/retailer/bind/mobile`; the reply's data is `Bound`. */
export interface BindMobileRequest extends DeviceDetails {
  email: string;
  phone: string;
  name: string;
  displayName?: string;
  retailerId: string;
  verifyCode: string;
}

export const Bound = record({ token: optional(text) });
