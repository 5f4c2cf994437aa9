import {
  type RegisteredTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type WarrantyPlan,
} from '@/contract/registration';
import { type RegistrationValidation } from '@/contract/settings';

import { newCustomer, userByPhone, users } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { settings } from '../shared/settings';
import { categoriesOf, manufacturersOf, type Vehicle, vehiclesOf } from '../vehicles/data';
import { patterns, productOf } from './products';

export { type Vehicle } from '../vehicles/data';

/** A registration as the programme keeps it. */
interface StoredRegistration {
  id: number;
  registeredAt: string;
  customerId: number;
  sent: RegisterTyres | RegisterTruckTyres;
  plans: WarrantyPlan[];
  /** TW: somebody looks at it first, since a tyre isn't known by its serial number. */
  inReview: boolean;
}

export const registrations = perMarket(() => [] as StoredRegistration[]);

export const vehicles = perMarket<Vehicle[]>((programme) => {
  const customer = users(programme).find(({ role }) => role === 'CUSTOMER')?.customer;
  const { market } = programme;
  if (!customer) return vehiclesOf(market, {});
  const { id, name, phone, email, city, postalCode, address } = customer;
  const owner = { customerId: id, customerName: name, phone, email, city, postalCode, address };
  return vehiclesOf(market, owner);
});

const plain = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();

export const vehicleByPlate = (programme: Programme, plateNumber: string): Vehicle | undefined =>
  vehicles(programme).find((vehicle) => plain(vehicle.plateNumber) === plain(plateNumber));

/** Whether a serial number belongs to a registration of this run or of the time before it. */
export const isRegistered = (programme: Programme, serialNumber: string): boolean =>
  Boolean(productOf(serialNumber)?.registered) ||
  (serialNumber !== '' &&
    registrations(programme).some(({ sent }) =>
      sent.registrationItems.some(({ productId }) => productId === serialNumber),
    ));

export const hasProgramme = (pattern?: string | null): boolean =>
  !patterns.find((known) => known.pattern === pattern)?.withoutProgramme;

export const rulesOf = (programme: Programme): RegistrationValidation =>
  settings(programme).registration_validation;

const aYear = 365 * 86_400_000;

/** The plans of the tyres that a programme is for. */
function plansFor(covered: number): WarrantyPlan[] {
  if (covered === 0) return [];
  const inYears = (years: number) => new Date(Date.now() + years * aYear).toISOString();
  return [
    { name: 'Road Hazard', type: 'RH', expireDate: inYears(1) },
    { name: '30 Day Satisfaction', type: 'SG', expireDate: inYears(30 / 365) },
  ];
}

/** Whose registration it is: the customer of the number, who can sign in with it from now on. */
function customerFor(programme: Programme, sent: RegisterTyres | RegisterTruckTyres) {
  const known = userByPhone(programme, sent.phone);
  const user = known?.role === 'CUSTOMER' ? known : newCustomer(programme, sent.phone);
  const { customer } = user;
  customer.name ??= sent.customerName;
  customer.city ??= sent.city;
  customer.postalCode ??= sent.postalCode;
  customer.address ??= sent.address;
  return user;
}

export function register(
  programme: Programme,
  sent: RegisterTyres | RegisterTruckTyres,
): RegisteredTyres {
  const { account, customer } = customerFor(programme, sent);
  const items: { productPattern?: string | null; internalProductId?: unknown }[] =
    sent.registrationItems;
  const covered = items.filter(({ productPattern }) => hasProgramme(productPattern)).length;
  const registration: StoredRegistration = {
    id: newId(programme),
    registeredAt: new Date().toISOString(),
    customerId: customer.id,
    sent,
    plans: plansFor(covered),
    inReview:
      programme.market === 'TW' && items.some(({ internalProductId }) => !internalProductId),
  };
  registrations(programme).push(registration);
  if ('plateNumber' in sent) keepVehicle(programme, sent, customer.id);
  return {
    id: registration.id,
    accountId: account.id,
    customerId: customer.id,
    acquireProgramType: covered < items.length ? 'partial' : 'all',
  };
}

/** The vehicle is on file from now on, with the customer as its owner. */
function keepVehicle(programme: Programme, sent: RegisterTyres, customerId: number) {
  const all = vehicles(programme);
  const known = vehicleByPlate(programme, sent.plateNumber);
  const categories = categoriesOf(programme.market);
  const maker = manufacturersOf(programme.market).find(({ id }) => id === sent.manufacturerId);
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
    // Elsewhere a vehicle can have more tyres registered at any time.
    underWarranty: programme.market === 'TH' || programme.market === 'TW',
  };
  if (known) Object.assign(known, vehicle);
  else all.push(vehicle);
}
