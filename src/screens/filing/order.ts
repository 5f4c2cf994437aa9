import { type FilingOrder } from '@/api/filing';
import { type FilingRequest, type RegisteredTyre } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { deviceInfo } from '@/services/device';
import { accountId, login } from '@/services/session';

import { filingRules } from './markets';

/**
 * What is filed. `one`: a case on one tyre. `all`: one case on all tyres of a registration (JP).
 * `each`: a case for each chosen tyre (TH).
 */
export type Scope = 'one' | 'all' | 'each';

export interface Filing {
  scope: Scope;
  /** At least one tyre. For scope `each`, the request takes its shared fields from the first. */
  tyres: RegisteredTyre[];
  plateNumber?: string;
  /** For scope `each`: the tyre ids, in the order in which they were chosen. */
  ids?: Id[];
  programId?: Id;
  programName?: string;
  /** The retailer that an owner has chosen instead of the registration's retailer. */
  retailerId?: Id;
}

/** Builds the request for a filing. Its path and body depend on the scope and the user's role. */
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
