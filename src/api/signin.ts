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

/** Retailers and their employees. */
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

/** Whose outside identity it is, and whether a mobile number is linked to it. */
export const checkIdentity = (identity: Identity, consents: Consents) =>
  post('account/credential/apple/bind/check', identityRequest(identity, consents), BindCheckReply);

/** Signs in the owner of an identity that has a mobile number. */
export const enrolIdentity = (identity: Identity, consents: Consents) =>
  post('account/credential/social/enroll', identityRequest(identity, consents), LoginRecord);

/** Signs in with an identity that is new here, and links a mobile number to it. */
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
 * Makes the record of a sign-in by phone the app's session: what an earlier user left behind goes
 * first. Resolves when the next page can be opened.
 */
export async function finishSignIn(record: LoginRecord): Promise<void> {
  await forgetSession();
  setLogin(record);
  followUserLanguage().catch(() => undefined); // the market's language serves
  await keepSession();
}

/** Lets the session in memory survive a restart, and sends its user's notifications to this device. */
export async function keepSession(): Promise<void> {
  await saveLogin();
  void bindPushToken({ sendIfMissing: true });
}
