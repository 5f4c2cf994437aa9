import { deviceInfo } from '@/services/device';
import { accountId, login } from '@/services/session';

export function signedInCustomer() {
  const customer = login()?.customer;
  if (!customer) throw new Error('Only customers register their own tyres.');
  return customer;
}

/** Who registers, and on which device: the same for tyres of every kind. */
export function sender() {
  const { id, name, email, phone } = signedInCustomer();
  return {
    accountId: accountId(),
    customerId: id,
    customerName: name,
    email,
    phone,
    operatorId: id,
    operatorType: 'CUSTOMER' as const,
    ...deviceInfo(),
  };
}
