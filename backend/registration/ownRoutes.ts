/*
 * Takes registrations that customers send for their own tyres. Passenger tyres share `registerOwn`
 * behind several addresses, whose guards divide the markets between them; truck tyres have their
 * own handler, for IN only. Both handlers read the body, check customer and operator, settle the
 * retailer's id, apply the rules and save last, so a request that fails a check stores nothing.
 */
import { type Context, Hono } from 'hono';

import { type RegisteredTyres, type RegisterOwnTyres } from '@/contract/registration';
import { type Customer } from '@/contract/session';

import { retailers } from '../locator/retailers';
import { body, type Id } from '../read';
import { notIn, onlyIn } from '../shared/markets';
import { unknownPerson } from '../shared/people';
import { type Programme } from '../shared/programme';
import { ApiError, reply } from '../shared/replies';
import { checkOperator, ownCustomer } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { ownVehicle } from '../vehicles/owned';
import { ownTruckTyres, ownTyres } from './bodies';
import { registrations, saveRegistration } from './registrations';
import { checkPassengerTyres, checkTruckTyres, checkWarranty } from './rules';

/** Customers register their own tyres. */
export const ownRegistrationRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/customer/register/tyre', notIn('JP', 'KR', 'TW'), registerOwn)
  .post('/account/:accountId/customer/jp/register/tyre', onlyIn('JP'), registerOwn)
  .post('/account/:accountId/customer/kr/register/tyre', onlyIn('KR'), registerOwn)
  .post('/account/:accountId/customer/tw/register/tyre', onlyIn('TW'), registerOwn)
  .post('/account/:accountId/customer/tt/register/tyre', onlyIn('IN'), async (c) => {
    const { programme, session } = c.var;
    const sent = await body(c, ownTruckTyres);
    // Has no vehicle, unlike the owner in `registerOwn`.
    const owner = { account: session.user.account, customer: ownCustomer(c, sent.customerId) };
    checkOperator(session, sent);
    // The form lets the user type a dealer code in place of the retailer's id.
    const typed = retailers(programme).find(({ retailerId }) => retailerId === sent.retailerId);
    // A dealer code is tried first and replaced by the retailer's id. Otherwise the value must
    // itself be a known id, or the request fails. Without a selected retailer, 0 is stored.
    const retailerId = sent.selectRetailer
      ? (typed?.id ?? knownRetailer(programme, sent.retailerId))
      : 0;
    checkTruckTyres(programme, sent);
    return reply<RegisteredTyres>(c, saveRegistration(programme, owner, { ...sent, retailerId }));
  });

async function registerOwn(c: Context<SignedIn>) {
  const { programme, session } = c.var;
  const sent = await body(c, ownTyres);
  const customer = ownCustomer(c, sent.customerId);
  checkOperator(session, sent);
  const vehicle = ownVehicle(c, sent.customerVehicleId);
  // The defaults fill in product fields that were left out: a missing `productDot` becomes null
  // and a missing `productId` an empty text. The result has the shape that the rules and
  // `saveRegistration` are given.
  const input = {
    ...sent,
    retailerId: knownRetailer(programme, sent.retailerId),
    // Use the stored make and model, since MY doesn't send them.
    manufacturerId: vehicle.manufacturerId,
    modelId: vehicle.modelId,
    registrationItems: sent.registrationItems.map(
      ({ productId = '', productDot = null, internalProductId = null, ...tyre }) => ({
        ...tyre,
        productId,
        productDot,
        internalProductId,
      }),
    ),
  };
  checkPassengerTyres(programme, input);
  // Must run before saving, or the code in this very registration would count as an earlier
  // invitation.
  checkInvitee(programme, customer, sent);
  checkWarranty(programme, vehicle);
  const owner = { account: session.user.account, customer, vehicle };
  return reply<RegisteredTyres>(c, saveRegistration(programme, owner, input));
}

/**
 * Compares as numbers, so '12' finds shop 12. Text that isn't a number becomes NaN, which equals
 * no id, and is refused.
 */
function knownRetailer(programme: Programme, id: Id): number {
  if (retailers(programme).some((shop) => shop.id === Number(id))) return Number(id);
  throw unknownPerson('retailer');
}

/** A customer can use only one invitation code, and in MY only with two tyres or more. */
function checkInvitee(programme: Programme, { id }: Customer, sent: RegisterOwnTyres) {
  // Without a code neither limit applies.
  if (!sent.inviteCode) return;
  // Looks for any earlier code of this customer, not just the same one.
  if (
    registrations(programme).some(({ customer, inviteCode }) => customer.id === id && inviteCode)
  ) {
    throw new ApiError(300004, 'You have been invited already.');
  }
  if (programme.market === 'MY' && sent.registrationItems.length < 2) {
    throw new ApiError(310001, 'An invitation holds for two tyres or more.');
  }
}
