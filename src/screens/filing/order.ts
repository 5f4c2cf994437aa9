import { type FilingOrder } from '@/api/filing';
import { type FilingRequest, type RegisteredTyre } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { deviceInfo } from '@/services/device';
import { accountId, login } from '@/services/session';

import { filingRules } from './markets';

/** A case on one tyre, one case on all tyres of a registration (JP), or a case on each chosen tyre (TH). */
export type Scope = 'one' | 'all' | 'each';

export interface Filing {
  scope: Scope;
  /** One at least. Where each gets a case, the first speaks for all. */
  tyres: RegisteredTyre[];
  /** Where each gets a case: the tyres in the order in which they were chosen. */
  ids?: Id[];
  programId?: Id;
  programName?: string;
  /** The retailer whom an owner has named in place of the registration's. */
  retailerId?: Id;
}

/** The request of a filing, in the form that the service has for its scope and for who is signed in. */
export function filingOrder(filing: Filing): FilingOrder {
  const { scope, tyres, ids = [], programId, programName, retailerId } = filing;
  const owner = login()?.customer;
  const side = owner ? 'customer' : 'retailer';
  const successField = owner ? 'success' : 'code';
  const [first] = tyres;

  const about = (tyre: RegisteredTyre): FilingRequest => ({
    accountId: accountId(),
    customerId: tyre.customerId,
    operatorId: tyre.operatorId,
    operatorType: tyre.operatorType,
    registrationId: tyre.customerTyreRegistrationId,
    retailerId: retailerId ?? tyre.retailerId,
    ...deviceInfo(),
  });
  const onTyre = (tyre: RegisteredTyre) => ({
    ...about(tyre),
    registrationItemId: tyre.id,
    status: tyre.status,
    programId,
    programeName: programName,
  });
  if (scope === 'all')
    return { address: `${side}/jp/file/case`, body: tyres.map(onTyre), successField };

  const common = {
    ...about(first),
    ...(owner && { customerId: owner.id, retailerId: retailerId ?? first.retailer?.id }),
  };
  if (scope === 'each') {
    return { address: `${side}/case/file_multiple`, body: { ...common, registrationItemIds: ids } };
  }
  return {
    address: `${side}/${filingRules().path}`,
    body: owner
      ? { ...common, registrationItemId: first.id, programeName: programName ?? null }
      : onTyre(first),
    successField,
  };
}
