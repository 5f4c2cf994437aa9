import { type Context } from 'hono';

import { type Id } from '@/contract/read';
import { type Customer } from '@/contract/session';

import { ownRecord, unknownPerson } from './people';
import { ApiError } from './replies';
import { type Session, type SignedIn } from './sessions';

/* Whether a request is about what belongs to its sender. */

/** The signed-in customer, who is the only one that his requests may name. */
export function ownCustomer(c: Context<SignedIn>, named: unknown): Customer {
  const { customer } = c.var.session.user;
  if (!customer || customer.id !== Number(named)) {
    throw unknownPerson('customer');
  }
  return customer;
}

/** The store of whoever asks. */
export function storeOf(c: Context<SignedIn>) {
  const { retailer } = c.var.session.user;
  if (!retailer) throw new ApiError(4013, 'Only a retailer can do this.');
  return retailer;
}

/** Whether a record is the customer's, or that of the store for which the user works. */
export const belongsTo = ({ user }: Session, { customerId, retailerId }: Owners) =>
  user.customer ? Number(customerId) === user.customer.id : Number(retailerId) === user.retailer.id;

type Owners = { retailerId?: Id; customerId?: Id };

/** A list is given to the customer whom its request names, or to the named retailer and his employees. */
export function checkOwner(session: Session, named: Owners) {
  if (belongsTo(session, named)) return;
  throw new ApiError(4007, 'This list belongs to somebody else.');
}

/** Who is put on record as having done something is the one who is signed in. */
export function checkOperator(
  { user }: Session,
  named: { operatorId?: Id; operatorType?: string },
) {
  const { id } = ownRecord(user);
  if (named.operatorType === user.role && Number(named.operatorId) === id) return;
  throw new ApiError(4007, 'The operator is not who is signed in.');
}
