import { type RegisterTruckTyres, type RegisterTyres } from '@/contract/registration';

import { newCustomer, userByPhone } from '../shared/people';
import { type Programme } from '../shared/programme';
import { saveVehicle } from '../vehicles/onFile';
import { saveRegistration } from './registrations';

/** A retailer's registration: it may bring a new customer and a new vehicle along. */
export function register(programme: Programme, sent: RegisterTyres | RegisterTruckTyres) {
  const owner = customerFor(programme, sent);
  const vehicle =
    'plateNumber' in sent ? saveVehicle(programme, sent, owner.customer.id) : undefined;
  return saveRegistration(programme, { ...owner, vehicle }, sent);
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
