import { type Context } from 'hono';

import { type Id } from '@/contract/read';
import { type Customer } from '@/contract/session';

import { ownRecord, unknownPerson } from './people';
import { ApiError } from './replies';
import { type Session, type SignedIn } from './sessions';

/* Checks that a request only touches data that belongs to the signed-in user. */

/** Returns the signed-in customer. Throws if `named` is not their id. */
export function ownCustomer(c: Context<SignedIn>, named: unknown): Customer {
  const { customer } = c.var.session.user;
  if (!customer || customer.id !== Number(named)) {
    throw unknownPerson('customer');
  }
  return customer;
}

/** Returns the store of the signed-in retailer or employee. Throws for a customer. */
export function storeOf(c: Context<SignedIn>) {
  const { retailer } = c.var.session.user;
  if (!retailer) throw new ApiError(4013, 'Only a retailer can do this.');
  return retailer;
}

/** Whether a record belongs to the signed-in customer, or to the signed-in user's store. */
export const belongsTo = ({ user }: Session, { customerId, retailerId }: Owners) =>
  user.customer ? Number(customerId) === user.customer.id : Number(retailerId) === user.retailer.id;

type Owners = { retailerId?: Id; customerId?: Id };

/** Throws unless the request names the signed-in customer, or the signed-in user's store. */
export function checkOwner(session: Session, named: Owners) {
  if (belongsTo(session, named)) return;
  throw new ApiError(4007, 'This list belongs to somebody else.');
}

/** Throws unless the operator named in the request is the signed-in user. */
export function checkOperator(
  { user }: Session,
  named: { operatorId?: Id; operatorType?: string },
) {
  const { id } = ownRecord(user);
  if (named.operatorType === user.role && Number(named.operatorId) === id) return;
  throw new ApiError(4007, 'The operator is not who is signed in.');
}
