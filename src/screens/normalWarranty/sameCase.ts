import { warrantyCase, warrantyCases } from '@/api/normalWarranty';
import { anyStatus } from '@/contract/cases';
import { type NewWarrantyCase } from '@/contract/normalWarranty';
import { cannotTell, fetchAllRows } from '@/flow/lookUp';

/** `useSubmitOnce` options that check whether a case was saved although no response came. */
export function sameCase(body: NewWarrantyCase) {
  const { zeroMiles, plateNumber, caseItems } = body;
  const dots = caseItems.map(({ productDot }) => productDot);
  const photos = caseItems.flatMap(({ caseItemEvidences }) =>
    caseItemEvidences.flatMap(({ imageUrl }) => imageUrl ?? []),
  );

  async function find() {
    const rows = await fetchAllRows(
      warrantyCases(zeroMiles, anyStatus, plateNumber ?? dots[0] ?? ''),
    );
    const cases = await Promise.all(rows.map(({ id }) => warrantyCase(id).load()));
    // Tyres can share a DOT code, and a colleague may have filed a case for another one.
    const found = cases.find(({ normalWarrantyCaseItems: tyres }) =>
      tyres.some(
        ({ productDot, normalWarrantyCaseItemEvidences: evidence = [] }) =>
          dots.includes(productDot) &&
          evidence.some(({ imageUrl = '' }) => photos.includes(imageUrl)),
      ),
    );
    // The service accepts the same case twice, so a missing one may still be on its way.
    if (!found) throw cannotTell();
    return found;
  }
  const lookUp = photos.length > 0 ? { find } : undefined;
  return { subject: { plateNumber, dots, photos }, entries: body, lookUp };
}
