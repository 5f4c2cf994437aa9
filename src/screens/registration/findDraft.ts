import { getRegistrationDraft, registrationDrafts } from '@/api/registration';
import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { fetchAllRows } from '@/flow/lookUp';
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
    // A colleague who has begun with the same car has the same draft.
    const own = sameId(found.operatorId, operatorId);
    if (own && saved.length === sent.length && sent.every(same)) return id;
  }
  return undefined;
}
