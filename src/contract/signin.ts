import { type DeviceDetails } from './device';
import { flag, optional, orElse, type Read, record, text } from './read';
import { Account } from './session';

/** The app's own credentials are sent with every request that contains a phone number. */
export interface PhoneRequest {
  accessId: string;
  accessKey: string;
  phone: string;
}

/**
 * POST `account/credential/{consumer,retailer}/validate` and `account/credential/validate`. All
 * return a boolean. A consumer may sign in if it is false, a retailer if it is true. Without a
 * role, false means that the number is not in use.
 */
export type ValidatePhoneRequest = PhoneRequest;

/** POST `account/sms/send`. Returns the code if `smsType` is given, else null. */
export interface SendCodeRequest extends PhoneRequest {
  /** 2 while registering tyres, 3 while validating a case. */
  smsType?: number;
}

/** POST `account/credential/{consumer,retailer}/login`. Returns a `LoginRecord`. */
export interface SignInRequest extends PhoneRequest, DeviceDetails {
  code: string;
  /** KR only. */
  readPiiPolicy?: boolean;
}

export interface Identity {
  /** The provider's name, such as "Apple". */
  identityKey: string;
  /** The user's id at that provider. */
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
  /** KR only. */
  readPiiPolicy?: boolean;
}

/** POST `account/credential/apple/bind/check`. */
export interface IdentityRequest extends Consents {
  accessId: string;
  accessKey: string;
  identity: Identity;
}

/**
 * The response may be a whole `LoginRecord`, but the session comes from the later enrol request.
 */
export const BindCheckReply = record({
  isIdentityBind: orElse(flag, false),
  account: optional(Account),
  token: optional(text),
});
export type BindCheckReply = Read<typeof BindCheckReply>;

/**
 * POST `account/credential/social/enroll`. Returns a `LoginRecord`. For an identity that isn't
 * linked yet, the request includes the mobile number to link and its SMS code.
 */
export interface EnrolRequest extends IdentityRequest, DeviceDetails {
  accountId?: number;
  phone?: string;
  code?: string;
  name?: string;
  email?: string;
}

/** POST `account/{accountId}/retailer/bind/mobile`. Returns `Bound`. */
export interface BindMobileRequest extends DeviceDetails {
  email: string;
  phone: string;
  name: string;
  displayName?: string;
  retailerId: string;
  verifyCode: string;
}

export const Bound = record({ token: optional(text) });
