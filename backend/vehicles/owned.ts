/*
 * Lets owners list, add, change and delete their vehicles, and tells whether a customer has room
 * for another. The routes work directly on the programme's shared list, in which each customer's
 * vehicles are picked out by owner id. Adding and changing both go through readVehicle, which does
 * all its checks before anything is stored. Replies are built by listed, which adds the fields
 * some markets need and passes on the owner's id but no other owner details.
 */
import { type Context, Hono } from 'hono';

import { type Sent } from '@/contract/read';
import { type CustomerVehicle, SaveVehicle, VehicleErrorCode } from '@/contract/vehicles';
import { type Market } from '@/services/marketTable';

import { body, optional, query, text } from '../read';
import { canonical, userByPhone } from '../shared/people';
import { newId, type Programme } from '../shared/programme';
import { ApiError, invalid, reply } from '../shared/replies';
import { ownCustomer } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { asOwner, fullPhone, type Vehicle } from './data';
import { vehicles } from './onFile';
import { samePlate } from './plates';

/**
 * With 19 vehicles another one may be added; with 20 it is refused.
 */
const maxVehicles = 20;

export const vehiclesOwnedBy = (programme: Programme, customerId?: number): Vehicle[] =>
  vehicles(programme).filter((vehicle) => vehicle.customerId === customerId);

export const ownedRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/customer/:customerId/vehicles', (c) => {
    const { programme } = c.var;
    const owned = vehiclesOwnedBy(programme, ownCustomer(c, c.req.param('customerId')).id);
    return reply(
      c,
      owned.map((vehicle) => listed(programme.market, vehicle)),
    );
  })
  .get('/account/:accountId/customer/:phone/limitation', (c) => {
    const { plateNumber } = query(c, { plateNumber: optional(text) });
    return reply(c, hasRoom(c.var.programme, c.req.param('phone'), plateNumber));
  })
  .post('/account/:accountId/customer/add/vehicle', async (c) => {
    const { programme } = c.var;
    const { customer, facts } = await readVehicle(c);
    // No plate is passed, as readVehicle has already refused one that this customer owns. What
    // remains is the limit itself.
    if (!hasRoom(programme, customer.phone ?? '')) {
      throw new ApiError(3007, 'The limit of vehicles has been reached.');
    }
    const vehicle = { ...asOwner(customer), customerVehiclesId: newId(programme), ...facts };
    // Goes to the end of the list, so a look-up by plate still finds an earlier record with the
    // same plate.
    vehicles(programme).push(vehicle);
    return reply(c, listed(programme.market, vehicle));
  })
  .post('/account/:accountId/customer/update/vehicle/:vehicleId', async (c) => {
    const vehicle = ownVehicle(c);
    // If the request is refused, readVehicle throws before the assignment and the vehicle stays as
    // it was. Only plate, kind and companyCar are replaced, not the owner's details.
    Object.assign(vehicle, (await readVehicle(c, vehicle)).facts);
    return reply(c, listed(c.var.programme.market, vehicle));
  })
  .get('/account/:accountId/customer/:customerId/delete/vehicle/:vehicleId', (c) => {
    ownCustomer(c, c.req.param('customerId'));
    const all = vehicles(c.var.programme);
    // An unknown vehicle throws before splice runs, so the index can't be -1, which would delete
    // the last vehicle of the list.
    all.splice(all.indexOf(ownVehicle(c)), 1);
    return reply(c, true);
  });

/** Whether the customer is below the vehicle limit, or already has a vehicle with this plate. */
export function hasRoom(programme: Programme, phone: string, plateNumber = ''): boolean {
  // This number counts as full whatever its owner has on file, even for a plate already owned.
  // Both sides are made canonical so that they compare in the same notation.
  if (canonical(phone) === canonical(fullPhone(programme.market))) return false;
  const owned = vehiclesOwnedBy(programme, userByPhone(programme, phone)?.customer?.id);
  return (
    owned.length < maxVehicles ||
    owned.some((vehicle) => samePlate(vehicle.plateNumber, plateNumber))
  );
}

/**
 * Searches only the signed-in customer's vehicles, so somebody else's id is answered as unknown.
 * Ids are compared as text because the one from the path is a string and the stored one a number.
 */
export function ownVehicle(c: Context<SignedIn>, id: unknown = c.req.param('vehicleId')): Vehicle {
  const vehicle = vehiclesOwnedBy(c.var.programme, c.var.session.user.customer?.id).find(
    ({ customerVehiclesId }) => String(customerVehiclesId) === String(id),
  );
  if (!vehicle) throw new ApiError(3005, 'This vehicle is not known.');
  return vehicle;
}

async function readVehicle(c: Context<SignedIn>, changed?: Vehicle) {
  const { programme } = c.var;
  const sent = await body(c, SaveVehicle.fields);
  const customer = ownCustomer(c, sent.customerId);
  const { plateHead, plateEnd, categoryId, categoryName, companyCar } = sent;
  const { manufacturerId, manufacturerName, modelId, modelName } = sent;
  // A whole plate takes precedence; otherwise both parts are needed, as in 'ABC' and '1234' for
  // 'ABC1234'. One part alone, or an empty plate, is refused below.
  const plateNumber = sent.plateNumber ?? (plateHead && plateEnd && plateHead + plateEnd);
  if (!plateNumber) throw invalid('The plate number is missing.');
  // Only these two markets insist on make and model. If both are missing, the error is the one for
  // the make.
  if (programme.market === 'MY' || programme.market === 'TH') {
    if (!manufacturerId)
      throw new ApiError(VehicleErrorCode.noMake, 'The manufacturer is missing.');
    if (!modelId) throw new ApiError(VehicleErrorCode.noModel, 'The model is missing.');
  }
  // The vehicle being changed is left out, or saving it with its plate unchanged would count as a
  // duplicate. When adding, there is none to leave out.
  const others = vehiclesOwnedBy(programme, customer.id).filter((other) => other !== changed);
  if (others.some((other) => samePlate(other.plateNumber, plateNumber))) {
    throw new ApiError(VehicleErrorCode.plateExists, 'The vehicle plate number already exists.');
  }
  const plate = { plateNumber, plateHead, plateEnd };
  const kind = { categoryId, categoryName, manufacturerId, manufacturerName, modelId, modelName };
  return { customer, facts: { ...plate, ...kind, companyCar } };
}

/** The public details of a vehicle, with nothing about its owner. */
export const factsOf = (vehicle: Vehicle) => ({
  categoryId: vehicle.categoryId ?? null,
  categoryName: vehicle.categoryName ?? null,
  manufacturerId: vehicle.manufacturerId ?? null,
  manufacturerName: vehicle.manufacturerName ?? null,
  modelId: vehicle.modelId ?? null,
  modelName: vehicle.modelName ?? null,
  companyCar: vehicle.companyCar ?? false,
});

/**
 * Spreading false adds nothing, so the other markets get neither the plate parts nor
 * hasActiveRegistration.
 */
const listed = (market: Market, vehicle: Vehicle): Sent<CustomerVehicle> => ({
  id: vehicle.customerVehiclesId ?? 0,
  customerId: vehicle.customerId,
  plateNumber: vehicle.plateNumber,
  ...((market === 'TW' || market === 'TH') && partsOf(vehicle)),
  ...(market === 'TH' && { hasActiveRegistration: vehicle.underWarranty ?? false }),
  ...factsOf(vehicle),
});

/** The two parts of a plate. If they weren't stored, the last digits are the second part. */
function partsOf({ plateNumber, plateHead, plateEnd }: Vehicle) {
  if (plateHead && plateEnd) return { plateHead, plateEnd };
  // The first part matches as little as it can, which leaves up to four digits for the second:
  // '12345' gives '1' and '2345'. A plate that doesn't end in a digit, such as 'ABC12D', leaves
  // both parts undefined.
  const [, head, end] = /^(.+?)(\d{1,4})$/.exec(plateNumber) ?? [];
  return { plateHead: head, plateEnd: end };
}
