import { getRegistrationDraft, registrationDrafts } from '@/api/registration';
import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { cannotTell, fetchAllRows } from '@/flow/lookUp';
import { sameId } from '@/services/sameId';

type Sent = Pick<RegistrationDraft, 'operatorId' | 'plateNumber' | 'tyreRegistrationDraftItems'>;

/** Returns the id of the user's draft with exactly these items. A plate can have several drafts. */
export async function findDraft(draft: Sent) {
  const { operatorId, plateNumber, tyreRegistrationDraftItems: sent } = draft;
  const rows = await fetchAllRows(registrationDrafts(plateNumber));
  for (const { id } of rows) {
    const found = await getRegistrationDraft(id);
    const saved = found.tyreRegistrationDraftItems;
    const same = ({ step, data }: DraftItem) =>
      saved.some((item) => item.step === step && item.data === data);
    if (saved.length !== sent.length || !sent.every(same)) continue;
    // A colleague who has begun with the same car has the same draft.
    if (found.operatorId === undefined) throw cannotTell();
    if (sameId(found.operatorId, operatorId)) return id;
  }
  return undefined;
}
