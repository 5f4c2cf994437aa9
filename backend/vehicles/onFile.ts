/*
 * Keeps the list of vehicles that look-ups by plate, registrations and the owners' own routes
 * share. It starts with the seeded vehicles, followed by those found in registrations. One plate
 * may occur several times with different owners, and a look-up takes the first match, so a
 * record's place in the list decides whose vehicle is found.
 */
import { type RegisterTyres } from '@/contract/registration';

import { registrations } from '../registration/registrations';
import { seededUser } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { asOwner, categoriesOf, manufacturersOf, type Vehicle, vehiclesOf } from './data';
import { samePlate } from './plates';

/** All vehicles that the programme knows, each with its owner. */
export const vehicles = perMarket<Vehicle[]>((programme) => [
  ...vehiclesOf(programme.market, (who) => asOwner(seededUser(programme, who).customer!)),
  ...registrations(programme).flatMap(({ vehicle }) => vehicle ?? []),
]);

export const vehicleByPlate = (programme: Programme, plateNumber: string): Vehicle | undefined =>
  vehicles(programme).find((vehicle) => samePlate(vehicle.plateNumber, plateNumber));

/**
 * Stores the vehicle with the customer as its owner. If another customer has the same plate, their
 * record is kept, but look-ups find the newer one.
 */
export function saveVehicle(
  programme: Programme,
  sent: RegisterTyres,
  customerId: number,
): Vehicle {
  const all = vehicles(programme);
  const withPlate = all.filter(({ plateNumber }) => samePlate(plateNumber, sent.plateNumber));
  // Only a record of the same customer is updated; for anyone else a new one is made.
  const known = withPlate.find((vehicle) => vehicle.customerId === customerId);
  const categories = categoriesOf(programme.market);
  const maker = manufacturersOf(programme.market).find(({ id }) => id === sent.manufacturerId);
  // The names come from the market's catalogue, not from the request. An id that isn't in it
  // leaves its name undefined.
  const vehicle: Vehicle = {
    customerId,
    customerName: sent.customerName,
    phone: sent.phone,
    customerVehiclesId: known?.customerVehiclesId ?? newId(programme),
    email: sent.email,
    postalCode: sent.postalCode,
    city: sent.city,
    address: sent.address,
    categoryId: sent.categoryId,
    categoryName: categories.find(({ id }) => id === sent.categoryId)?.name,
    manufacturerId: sent.manufacturerId,
    manufacturerName: maker?.name,
    modelId: sent.modelId,
    modelName: maker?.models.find(({ id }) => id === sent.modelId)?.name,
    companyCar: sent.companyCar,
    plateNumber: sent.plateNumber,
    plateHead: sent.plateHead,
    plateEnd: sent.plateEnd,
  };
  // Changes the stored object in place. Fields that were not sent overwrite the old values with
  // undefined, but underWarranty isn't among those set here and survives.
  if (known) return Object.assign(known, vehicle);
  // A new record goes in front of the first one with the same plate, or at the end if there is
  // none. If owner 2 saves plate A in [A of 1, B], the list becomes [A of 2, A of 1, B].
  all.splice(withPlate[0] ? all.indexOf(withPlate[0]) : all.length, 0, vehicle);
  return vehicle;
}
