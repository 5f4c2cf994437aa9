import { type LoginRecord } from '@/contract/session';
import {
  type BindCheckReply,
  type Identity,
  type IdentityRequest,
  type SignInRequest,
} from '@/contract/signIn';

import { deviceInfo } from './device';
import { followUserLanguage } from './language';
import { refreshLoyaltySetting } from './loyalty';
import { appCredentials } from './markets';
import { bindPushToken } from './pushToken';
import { post } from './requests';
import { forgetSession, saveLogin, setLogin } from './session';

/** What the user has agreed to. */
export interface Consents {
  readCommunication: boolean;
  readPrivacyPolicy: boolean;
  /** KR. */
  readPiiPolicy?: boolean;
}

interface PhoneProof {
  phone: string;
  code: string;
  readPiiPolicy?: boolean;
}

export function signInCustomer({ phone, code, readPiiPolicy }: PhoneProof) {
  const request: SignInRequest = { ...appCredentials(), code, phone, readPiiPolicy };
  return post<LoginRecord>('account/credential/consumer/login', request);
}

/** Retailers and their employees. */
export function signInRetailer({ phone, code, readPiiPolicy }: PhoneProof) {
  const request: SignInRequest = {
    ...appCredentials(),
    code,
    phone,
    readPiiPolicy,
    ...deviceInfo(),
  };
  return post<LoginRecord>('account/credential/retailer/login', request);
}

/** Whose outside identity it is, and whether a mobile number is linked to it. */
export const checkIdentity = (identity: Identity, consents: Consents) =>
  post<BindCheckReply>('account/credential/apple/bind/check', identityRequest(identity, consents));

/** Signs in the owner of an identity that has a mobile number. */
export const enrolIdentity = (identity: Identity, consents: Consents) =>
  post<LoginRecord | null>('account/credential/social/enroll', identityRequest(identity, consents));

const identityRequest = (identity: Identity, consents: Consents): IdentityRequest => ({
  ...appCredentials(),
  identity,
  ...consents,
});

/**
 * Makes the record of a sign-in by phone the app's session: what an earlier user left behind goes
 * first. Resolves when the next page can be opened.
 */
export async function finishSignIn(record: LoginRecord): Promise<void> {
  await forgetSession();
  setLogin(record);
  if (record.role !== 'CUSTOMER') void refreshLoyaltySetting();
  followUserLanguage().catch(() => undefined); // the market's language serves
  await keepSession();
}

/** Lets the session in memory survive a restart, and sends its user's notifications to this device. */
export async function keepSession(): Promise<void> {
  await saveLogin();
  void bindPushToken({ evenWithout: true });
}
