import { caseVehicles, ownerCase, ownerCases, storeCasesOf } from '@/api/cases';
import { CaseStatus, type CustomerCase } from '@/contract/cases';
import { type FiledCase } from '@/contract/filing';
import { cannotTell, fetchAllRows, type LookUp, lookUpNewEntries } from '@/flow/lookUp';
import { barePlate } from '@/services/formats';
import { country } from '@/services/markets';
import { toResult } from '@/services/requestError';
import { sameId } from '@/services/sameId';
import { login } from '@/services/session';
import { withTimeout } from '@/services/timeout';

import { type Filing } from './order';

/**
 * Finds the cases that a filing has created although no response came. It can't tell if one of the
 * vehicle's new cases could be for another tyre or programme, or with another retailer.
 */
export function newCases(filing: Filing): LookUp<FiledCase[]> | undefined {
  const { scope, tyres, plateNumber, programId, retailerId } = filing;
  // Truck tyres are registered without a vehicle.
  if (!plateNumber) return undefined;

  // A vehicle's tyres may differ in nothing else, and some have none.
  const serials = tyres.flatMap(({ productId }) => productId || []);
  const isFiled = ({ registrationItem, program }: CustomerCase) =>
    serials.includes(registrationItem?.productId ?? '') &&
    (programId === undefined || sameId(program?.id, programId));

  const { prepare, find } = lookUpNewEntries(
    () => casesOf(plateNumber),
    ({ id }) => id,
  );
  return {
    prepare,
    async find() {
      const newer = await find();
      if (!newer) return undefined;
      const found = newer.filter(isFiled);
      const count = scope === 'all' ? 1 : tyres.length;
      // The lists don't tell the retailer, so it must be the one who registered the tyre.
      if (found.length !== count || retailerId !== undefined) throw cannotTell();
      return Promise.all(found.map((one) => responseOf(one, tyres[0].customerId)));
    },
  };
}

/** A vehicle's cases that wait to be validated, as every new case does. */
async function casesOf(plateNumber: string): Promise<CustomerCase[]> {
  const status = CaseStatus.PENDING_TO_SUBMIT;
  if (!login()?.customer) return fetchAllRows(storeCasesOf(country())(status, plateNumber));
  const filter = { status, statusArr: [] };
  const vehicles = await fetchAllRows(caseVehicles(filter));
  const cases = vehicles
    .filter((row) => barePlate(row.plateNumber) === barePlate(plateNumber))
    .map(({ id }) => fetchAllRows(ownerCases({ customerVehicleId: id, ...filter })));
  return (await Promise.all(cases)).flat();
}

/** Reconstructs the lost response. Only owners see until when a case is valid. */
async function responseOf({ id, caseNumber }: CustomerCase, customerId?: FiledCase['customerId']) {
  const details = login()?.customer && (await toResult(withTimeout(ownerCase(id).load(), 5000)));
  return { id, caseNumber, customerId, expiresAt: details?.data?.expiresAt };
}
