import { LoginRecord } from '@/contract/session';
import {
  BindCheckReply,
  type Consents,
  type EnrolRequest,
  type Identity,
  type IdentityRequest,
  type SignInRequest,
} from '@/contract/signin';

import { deviceInfo } from '@/services/device';
import { followUserLanguage } from '@/services/language';
import { appCredentials } from '@/services/markets';
import { bindPushToken } from '@/services/pushToken';
import { accountId, forgetSession, saveLogin, setLogin } from '@/services/session';

import { post } from './define';

interface PhoneProof {
  phone: string;
  code: string;
  readPiiPolicy?: boolean;
}

export function signInCustomer({ phone, code, readPiiPolicy }: PhoneProof) {
  const request: SignInRequest = { ...appCredentials(), code, phone, readPiiPolicy };
  return post('account/credential/consumer/login', request, LoginRecord);
}

/** Signs in a retailer or an employee. */
export function signInRetailer({ phone, code, readPiiPolicy }: PhoneProof) {
  const request: SignInRequest = {
    ...appCredentials(),
    code,
    phone,
    readPiiPolicy,
    ...deviceInfo(),
  };
  return post('account/credential/retailer/login', request, LoginRecord);
}

/** Checks whether an Apple identity already has a mobile number linked to it. */
export const checkIdentity = (identity: Identity, consents: Consents) =>
  post('account/credential/apple/bind/check', identityRequest(identity, consents), BindCheckReply);

/** Signs in the owner of an identity that has a mobile number. */
export const enrolIdentity = (identity: Identity, consents: Consents) =>
  post('account/credential/social/enroll', identityRequest(identity, consents), LoginRecord);

/** Signs in with a new identity, and links a mobile number to it. */
export function enrolWithPhone(
  identity: Identity,
  consents: Consents,
  { code, ...person }: { name: string; email: string; phone: string; code: string },
) {
  const request: EnrolRequest = {
    ...identityRequest({ ...identity, ...person, bind: true }, consents),
    accountId: accountId(),
    code,
    ...person,
    ...deviceInfo(),
  };
  return post('account/credential/social/enroll', request, LoginRecord);
}

const identityRequest = (identity: Identity, consents: Consents): IdentityRequest => ({
  ...appCredentials(),
  identity,
  ...consents,
});

/**
 * Starts the session after a sign-in by phone, first clearing any earlier user's data. Resolves
 * when the next page can be opened.
 */
export async function finishSignIn(record: LoginRecord): Promise<void> {
  await forgetSession();
  setLogin(record);
  followUserLanguage().catch(() => undefined); // on error, keep the language
  await keepSession();
}

/** Persists the current session, and registers this device for the user's push notifications. */
export async function keepSession(): Promise<void> {
  await saveLogin();
  void bindPushToken({ sendIfMissing: true });
}
