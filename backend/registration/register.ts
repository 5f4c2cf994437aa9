import { type RegisterTruckTyres, type RegisterTyres } from '@/contract/registration';

import { newCustomer, userByPhone } from '../shared/people';
import { type Programme } from '../shared/programme';
import { saveVehicle } from '../vehicles/onFile';
import { saveRegistration } from './registrations';

/** Stores a retailer's registration, creating the customer and the vehicle if they are new. */
export function register(programme: Programme, sent: RegisterTyres | RegisterTruckTyres) {
  const owner = customerFor(programme, sent);
  const vehicle =
    'plateNumber' in sent ? saveVehicle(programme, sent, owner.customer.id) : undefined;
  return saveRegistration(programme, { ...owner, vehicle }, sent);
}

/** Finds the customer by phone number, or creates one who can then sign in with that number. */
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
