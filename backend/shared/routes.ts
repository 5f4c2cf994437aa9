/*
 * Serves signed-in users with logout, settings, languages, push token binding, activity records
 * and city lookup. The handlers read `c.var.session`, so `requireSession` must have run first; it
 * also checks the account id in the path. Push tokens are the only state kept here, one per
 * account and market.
 */
import { Hono } from 'hono';

import {
  type ActivityRecord,
  type PostalCodeCity,
  type PushTokenBinding,
} from '@/contract/account';
import { Role } from '@/contract/session';
import { type SettingsReply } from '@/contract/settings';

import { anyText, body, either, nullable, number, oneOf, optional, query, text } from '../read';
import { citiesOf } from './cities';
import { languages } from './languages';
import { perMarket } from './programme';
import { invalid, reply } from './replies';
import { endSession, type SignedIn } from './sessions';
import { settings } from './settings';

/** Push tokens by account id. */
const pushTokens = perMarket(() => new Map<number, string>());

/** Routes that don't belong to any one subject. */
export const sharedRoutes = new Hono<SignedIn>()
  .get('/account/credential/logout', (c) => {
    const { programme, session } = c.var;
    endSession(programme, session.token);
    // Tokens are stored by account, not by session, so this also stops applying to other sessions
    // of the same account.
    pushTokens(programme).delete(session.user.account.id);
    return reply(c, null);
  })
  .get('/account/:accountId/setting/details', (c) => {
    const { type } = query(c, { type: text });
    // The type comes from the request. A `Map` finds only the object's own entries, whereas
    // indexing the object with `constructor` would find an inherited member.
    const found = new Map(Object.entries(settings(c.var.programme))).get(type);
    if (!found) throw invalid(`There are no settings of the type ${type}.`);
    // The settings travel as a JSON string inside the JSON reply, so the client has to parse
    // twice.
    return reply<SettingsReply>(c, { settings: JSON.stringify(found) });
  })
  .get('/account/:accountId/language/list', (c) => reply(c, languages[c.var.programme.market]))
  .post('/account/:accountId/notification/token/save', async (c) => {
    const { accountId, expoPushToken } = await body<PushTokenBinding>(c, {
      userId: number,
      role: Role,
      accountId: number,
      expoPushToken: nullable(text),
    });
    // `requireSession` looks only at the path, where the store's id or 1 also passes. The id in
    // the body is the key for the token, so it must be the user's own.
    if (accountId !== c.var.session.user.account.id) {
      throw invalid('The token belongs to another account.');
    }
    // A null token unbinds the account.
    if (expoPushToken) pushTokens(c.var.programme).set(accountId, expoPushToken);
    else pushTokens(c.var.programme).delete(accountId);
    return reply(c, null);
  })
  .post('/account/:accountId/customer/activity/record', async (c) => {
    // The record is checked for its shape and then dropped.
    await body<ActivityRecord>(c, {
      accountId: number,
      channel: oneOf('app'),
      customParams: anyText,
      customerId: optional(number),
      detail: either(anyText, number),
      eventType: anyText,
      ipAddress: nullable(text),
      relatedId: optional(number),
      relatedType: anyText,
      sourcePage: anyText,
      subChannel: anyText,
      subChannelDetail: anyText,
    });
    return reply(c, null);
  })
  .get('/account/:accountId/account/postal-code/city/mapping', (c) => {
    const { postalCode } = query(c, { postalCode: text });
    const found = citiesOf(c.var.programme.market, postalCode).map((city): PostalCodeCity => ({
      postalCode,
      city,
    }));
    return reply(c, found);
  });
