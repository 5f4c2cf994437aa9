import { type Context } from 'hono';
import { verifyWithJwks } from 'hono/jwt';
import { type HonoJsonWebKey } from 'hono/utils/jwt/jws';

import { type Identity, type IdentityRequest } from '@/contract/signin';

import { body, type Fields, flag, optional, record, text } from '../read';
import { checkApp } from '../shared/appAccess';
import { type CustomerUser, newCustomer, users } from '../shared/people';
import { type Open, perMarket, type Programme } from '../shared/programme';
import { ApiError } from '../shared/replies';

export const identityFields: Fields<IdentityRequest> = {
  accessId: text,
  accessKey: text,
  identity: record<Identity>({
    identityKey: text,
    identityValue: text,
    identityToken: optional(text),
    email: optional(text),
    name: optional(text),
    avatar: optional(text),
    phone: optional(text),
    bind: optional(flag),
  }),
  readCommunication: flag,
  readPrivacyPolicy: flag,
  readPiiPolicy: optional(flag),
};

/**
 * The provider's public keys, as JSON. Without them identities aren't verified, so the app can be
 * tried without an account at the provider.
 */
const providerKeys = (): HonoJsonWebKey[] => JSON.parse(process.env.APPLE_KEYS ?? '[]');

/** Reads a request with an identity, and verifies its token if the provider's keys are set. */
export async function checkIdentity<T extends IdentityRequest>(
  c: Context<Open>,
  fields: Fields<T>,
): Promise<T> {
  const request = await body(c, fields);
  checkApp(c, request);
  const keys = providerKeys();
  if (keys.length > 0) {
    const { identityToken = '', identityValue } = request.identity;
    const claims = await verifyWithJwks(identityToken, {
      keys,
      allowedAlgorithms: ['RS256'],
      verification: { iss: 'https://appleid.apple.com', aud: process.env.APPLE_APP_ID },
    }).catch(() => undefined);
    if (claims?.sub !== identityValue) {
      throw new ApiError(9005, 'Your identity could not be confirmed. Please sign in again.');
    }
  }
  return request;
}

const owners = perMarket(() => new Map<string, CustomerUser>());
const keyOf = ({ identityKey, identityValue }: Identity) => `${identityKey}:${identityValue}`;

/** Returns the identity's user, creating a customer without a phone number if there is none. */
export function userOfIdentity(programme: Programme, identity: Identity): CustomerUser {
  const known = owners(programme).get(keyOf(identity));
  if (known && users(programme).includes(known)) return known;
  const user = newCustomer(programme);
  bind(programme, identity, user);
  return user;
}

export const bind = (programme: Programme, identity: Identity, user: CustomerUser) =>
  void owners(programme).set(keyOf(identity), user);

/** An identity counts as bound once its account has a mobile number. */
export const isBound = (user: CustomerUser) => user.customer.phone !== undefined;
