import { warrantyCases } from '@/api/normalWarranty';
import { anyStatus } from '@/contract/cases';
import { type NewWarrantyCase } from '@/contract/normalWarranty';
import {
  cannotTell,
  fetchAllRows,
  type LookUp,
  lookUpNewEntry,
  readBeforeSend,
} from '@/flow/lookUp';
import { barePlate } from '@/services/formats';

/** `useSubmitOnce` options that check whether a case was saved although no response came. */
export function sameCase(body: NewWarrantyCase) {
  const { zeroMiles, plateNumber = '', caseItems } = body;
  const dots = dotsOf(caseItems);
  const search = warrantyCases(zeroMiles, anyStatus, plateNumber || dots[0]);
  const newCase = lookUpNewEntry(
    async () =>
      (await fetchAllRows(search)).filter(
        (row) =>
          barePlate(row.plateNumber ?? '') === barePlate(plateNumber) &&
          dotsOf(row.normalWarrantyCaseItems).join() === dots.join(),
      ),
    ({ id }) => id,
  );

  // We don't know which fields the service searches. So an empty result only proves that the case
  // wasn't saved if the retailer's total number of cases is unchanged too.
  const count = async () => (await warrantyCases(zeroMiles, anyStatus, '').load(0)).totalAmount;
  let countBefore: number | undefined;
  const lookUp: LookUp<unknown> = {
    async prepare() {
      [countBefore] = await Promise.all([readBeforeSend(count()), newCase.prepare?.()]);
    },
    async find() {
      const found = await newCase.find();
      if (found || (countBefore !== undefined && countBefore === (await count()))) return found;
      throw cannotTell();
    },
  };
  return { subject: { plateNumber, dots }, entries: body, lookUp };
}

const dotsOf = (tyres: { productDot?: string }[]) =>
  tyres.map(({ productDot = '' }) => productDot.toUpperCase()).sort();
