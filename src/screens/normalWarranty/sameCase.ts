/*
 * Finds out whether a case arrived by comparing the number of cases before and after sending. If
 * the number has changed or wasn't known before, it reads the listed cases and accepts one that
 * shares both a DOT code and a photo URL with the body. `prepare` must run before the request is
 * sent, or its count may already include the new case.
 */
import { warrantyCase, warrantyCases } from '@/api/normalWarranty';
import { anyStatus } from '@/contract/cases';
import { type NewWarrantyCase } from '@/contract/normalWarranty';
import { cannotTell, fetchAllRows, type LookUp, readBeforeSend } from '@/flow/lookUp';
import { barePlate } from '@/services/formats';

/** `useSubmitOnce` options that check whether a case was saved although no response came. */
export function sameCase(body: NewWarrantyCase) {
  const { zeroMiles, plateNumber, caseItems } = body;
  const dots = caseItems.map(({ productDot }) => productDot);
  // Evidence without a URL is dropped, so a case without photos can't be matched.
  const photos = caseItems.flatMap(({ caseItemEvidences }) =>
    caseItemEvidences.flatMap(({ imageUrl }) => imageUrl ?? []),
  );
  const list = (key = '') => warrantyCases(zeroMiles, anyStatus, key);
  const count = async () => (await list().load(0)).totalAmount;
  let countBefore: number | undefined;

  const lookUp: LookUp<unknown> = {
    async prepare() {
      countBefore = await readBeforeSend(count());
    },
    async find() {
      // Equal counts mean that nothing was added. An unknown earlier count proves nothing, so the
      // search goes on.
      if (countBefore !== undefined && countBefore === (await count())) return undefined;
      const rows = await fetchAllRows(list(plateNumber ?? dots[0]));
      const cases = await Promise.all(rows.map(({ id }) => warrantyCase(id).load()));
      // Tyres can share a DOT code, and a colleague may have filed a case for another one.
      const found = cases.find(({ normalWarrantyCaseItems: tyres }) =>
        tyres.some(
          ({ productDot, normalWarrantyCaseItemEvidences: evidence = [] }) =>
            dots.includes(productDot) &&
            evidence.some(({ imageUrl = '' }) => photos.includes(imageUrl)),
        ),
      );
      // Returning undefined here would claim that the case isn't there, which a failed match can't
      // prove.
      if (!found) throw cannotTell();
      return found;
    },
  };
  // `about` sorts a copy, so the same tyres in another order give the same value and
  // `subject.dots` keeps its order.
  return {
    about: barePlate(plateNumber ?? '') || [...dots].sort(),
    subject: { plateNumber, dots, photos },
    entries: body,
    lookUp,
  };
}
