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

/** Finds the cases that a filing has created although no response came. */
export function newCases({ scope, tyres, ids = [], plateNumber }: Filing): LookUp<FiledCase[]> {
  const count = scope === 'each' ? ids.length : 1;
  const chosen = ids.flatMap((id) => tyres.find((tyre) => sameId(tyre.id, id)) ?? []);
  const serials = (scope === 'each' ? chosen : tyres).map(serialOf);
  const placeOf = ({ registrationItem }: CustomerCase) =>
    serials.indexOf(serialOf(registrationItem));

  const { prepare, find } = lookUpNewEntries(
    async () => (await waitingCases(plateNumber)).filter((one) => placeOf(one) >= 0),
    ({ id }) => id,
    // Tyres that have such a case aren't offered for filing.
    [],
  );
  return {
    prepare,
    async find() {
      const found = await find();
      if (!found) return undefined;
      if (found.length < count) throw cannotTell();
      const inOrder = found.sort((a, b) => placeOf(a) - placeOf(b)).slice(0, count);
      return Promise.all(inOrder.map((one) => responseOf(one, tyres[0].customerId)));
    },
  };
}

const serialOf = (tyre?: { productId?: string }) => tyre?.productId ?? '';

/** A vehicle's cases that a retailer has yet to validate, as every new case is. */
async function waitingCases(plateNumber = ''): Promise<CustomerCase[]> {
  const plate = barePlate(plateNumber);
  const hasPlate = (row: { plateNumber?: string }) => barePlate(row.plateNumber ?? '') === plate;
  const status = CaseStatus.PENDING_TO_SUBMIT;
  if (!login()?.customer) {
    return (await fetchAllRows(storeCasesOf(country())(status, plateNumber))).filter(hasPlate);
  }
  const filter = { status, statusArr: [] };
  // Truck tyres are registered without a vehicle.
  if (!plate) return fetchAllRows(ownerCases({ productType: 'TT', ...filter }));
  const vehicles = (await fetchAllRows(caseVehicles(filter))).filter(hasPlate);
  const cases = vehicles.map(({ id }) =>
    fetchAllRows(ownerCases({ customerVehicleId: id, ...filter })),
  );
  return (await Promise.all(cases)).flat();
}

/** Reconstructs the lost response. Only owners see until when a case is valid. */
async function responseOf({ id, caseNumber }: CustomerCase, customerId?: FiledCase['customerId']) {
  const details = login()?.customer && (await toResult(withTimeout(ownerCase(id).load(), 5000)));
  return { id, caseNumber, customerId, expiresAt: details?.data?.expiresAt };
}
