/*
 * Serves the MY and TW look-ups around a tyre's removal: the reasons with their rules, the tyre
 * patterns, a vehicle with its owner and registered tyres, and checks of a phone number or DOT
 * code. The market guard `here` stands in front of each route. The DOT check and the tyres of a
 * vehicle share `isAccepted`, so they can't disagree about the same code. Product data comes from
 * the registration module, and the fixed `article` fields are added to it.
 */
import { Hono } from 'hono';

import { type TyreOnFile } from '@/contract/normalWarranty';
import { type Sent } from '@/contract/read';
import { DotStatus } from '@/contract/validation';

import { body, number, oneOf, query, text } from '../read';
import { patterns, productOf, productsByDot } from '../registration/products';
import { registeredTyres, type Tyre } from '../registration/registrations';
import { onlyIn } from '../shared/markets';
import { userByPhone } from '../shared/people';
import { type Programme } from '../shared/programme';
import { reply } from '../shared/replies';
import { storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { treadDepths, verdictOn } from '../validation/dot';
import { manufacturersOf } from '../vehicles/data';
import { vehicleByPlate } from '../vehicles/onFile';
import { factsOf } from '../vehicles/owned';
import { samePlate } from '../vehicles/plates';
import { removalReasons } from './reasons';

/**
 * Has to stand above the routes, which use it while the chain is built. The constants further down
 * are read only when a request runs.
 */
const here = onlyIn('MY', 'TW');

export const lookUpRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/program/rule/query', here, (c) => {
    // The result is dropped: the call only rejects a request whose `type` isn't `NormalWarranty`.
    query(c, { type: oneOf('NormalWarranty') });
    return reply(c, removalReasons(c));
  })
  .get('/account/:accountId/product/nw/patterns', here, (c) =>
    reply(
      c,
      patterns.map(({ pattern, hot }) => ({ pattern, hot })),
    ),
  )
  .get('/account/:accountId/customer/vehicle/query', here, (c) => {
    storeOf(c);
    const { plateNumber } = query(c, { plateNumber: text });
    return reply(c, onFile(c.var.programme, plateNumber));
  })
  .post('/account/:accountId/retailer/nw/validate/customer/phone', here, async (c) => {
    storeOf(c);
    const { phone } = await body(c, { phone: text });
    // False only when the number belongs to a user with a retailer. A number nobody uses gives
    // true.
    return reply(c, !userByPhone(c.var.programme, phone)?.retailer);
  })
  .post('/account/:accountId/product/search', here, async (c) => {
    const { dot } = await body(c, { accountId: number, dot: text });
    // Several products can share a DOT code, and the first one is taken. Without a match the reply
    // is null, not an error.
    const product = dot === withoutRim ? productOf('3000000000') : productsByDot(dot)[0];
    return reply(c, product ? { ...product, ...article } : null);
  })
  .get('/account/:accountId/retailer/nw/validate/dot', here, (c) => {
    const { dot } = query(c, { dot: text });
    // Here 0 means accepted and 1 means invalid.
    return reply(c, { status: isAccepted(dot) ? 0 : 1 });
  });

/**
 * Only `INVALID` is refused, so a status added to `DotStatus` later counts as accepted.
 */
export const isAccepted = (dot: string) => verdictOn(dot).status !== DotStatus.INVALID;

/** The DOT code of a product whose rim isn't known. */
const withoutRim = 'MV3G2356';

/** The plate of a vehicle whose owner isn't known. */
const ownerless = 'NWA1000';

const article = { brandCode: 'MV', brandText: 'MARVEK', treadDepth: treadDepths.originTreadDepth };

/**
 * Gives null for an unknown plate. The `ownerless` plate gives a vehicle with just a manufacturer,
 * and null as the customer.
 */
function onFile(programme: Programme, plateNumber: string) {
  if (samePlate(plateNumber, ownerless)) {
    // Takes the market's first manufacturer, so the list must not be empty.
    const [{ id, name }] = manufacturersOf(programme.market);
    const vehicle = { manufacturerId: id, manufacturerName: name };
    return { vehicle, customer: null, registrationItems: [] };
  }
  const vehicle = vehicleByPlate(programme, plateNumber);
  if (!vehicle) return null;
  // Name and phone come from the vehicle, the rest from the user with that phone, if there is one.
  // A gender of '2' becomes 2; a missing one becomes NaN and then null.
  const owner = userByPhone(programme, vehicle.phone ?? '')?.customer;
  return {
    vehicle: factsOf(vehicle),
    customer: {
      name: vehicle.customerName,
      phone: vehicle.phone,
      email: owner?.email ?? '',
      gender: Number(owner?.gender) || null,
      address: owner?.address ?? '',
    },
    registrationItems: registeredTyres(programme)
      .filter(({ registration }) => samePlate(registration.vehicle?.plateNumber ?? '', plateNumber))
      .map(tyreOnFile),
  };
}

/**
 * Takes `registration` and `covers` out so that they aren't sent. The tyre's own fields are spread
 * last and win over those of the product.
 */
function tyreOnFile({ registration, covers: _covers, ...tyre }: Tyre) {
  const { origin, plantCode, articleCode } = productOf(tyre.productId) ?? {};
  const added: Sent<TyreOnFile> = { origin, plantCode, articleCode, ...article };
  return {
    ...added,
    ...tyre,
    customerTyreRegistrationId: registration.id,
    verifyDot: isAccepted(tyre.productDot ?? ''),
  };
}
