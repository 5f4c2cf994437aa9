/*
 * Completes a customer's profile from one POST request, storing the facts on the customer and
 * copying the owner details to that customer's vehicles. The handler changes shared objects in
 * place, so the app and email checks come before the first change.
 */
import { Hono } from 'hono';

import { deviceFields } from '@/contract/device';
import { type CompleteProfileRequest, ProfileFacts } from '@/contract/vehicles';

import { body, text } from '../read';
import { acceptInvitation } from '../rewards/invitations';
import { checkApp } from '../shared/appAccess';
import { citiesOf } from '../shared/cities';
import { checkEmail } from '../shared/people';
import { reply } from '../shared/replies';
import { ownCustomer } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { asOwner } from './data';
import { vehiclesOwnedBy } from './owned';

export const profileRoutes = new Hono<SignedIn>().post(
  '/account/:accountId/customer/:customerId/complete/profile',
  async (c) => {
    const { programme } = c.var;
    const customer = ownCustomer(c, c.req.param('customerId'));
    // Whatever isn't taken out here stays in `facts` and is merged into the customer below, so a
    // new request field that shouldn't be stored must be named here.
    const { accessId, accessKey, inviteCode, os, osVersion, appVersion, deviceDetail, ...facts } =
      await body<CompleteProfileRequest>(c, {
        accessId: text,
        accessKey: text,
        ...ProfileFacts.fields,
        ...deviceFields,
      });
    checkApp(c, { accessId, accessKey });
    checkEmail(facts.email);
    if (inviteCode) acceptInvitation(programme, inviteCode, customer);
    Object.assign(customer, facts, { isCompleteProfile: true });
    // Some forms have a postal code but no city.
    customer.city ||= citiesOf(programme.market, customer.postalCode ?? '').at(0);
    // Vehicles carry their own copy of the owner's details, so this runs after the customer is up
    // to date.
    for (const vehicle of vehiclesOwnedBy(programme, customer.id)) {
      Object.assign(vehicle, asOwner(customer));
    }
    return reply(c, customer);
  },
);
