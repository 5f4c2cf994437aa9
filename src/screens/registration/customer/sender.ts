import { ownProfile } from '@/api/account';
import { useOnReturn } from '@/components/useOnReturn';
import { deviceInfo } from '@/services/device';
import { refresh, useQuery } from '@/services/queries';
import { accountId, login } from '@/services/session';

export function signedInCustomer() {
  const customer = login()?.customer;
  if (!customer) throw new Error('Only customers register their own tyres.');
  return customer;
}

/** Updates the signed-in customer, whose name, number and e-mail may be from an old sign-in. */
export function useLatestCustomer() {
  useQuery(ownProfile());
  useOnReturn(() => refresh(ownProfile));
}

/** The customer and device fields of the request, for both passenger and truck tyres. */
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
