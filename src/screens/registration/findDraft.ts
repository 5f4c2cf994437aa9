import { getRegistrationDraft, registrationDrafts } from '@/api/registration';
import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { fetchAllRows } from '@/flow/lookUp';

type Sent = Pick<RegistrationDraft, 'plateNumber' | 'tyreRegistrationDraftItems'>;

/** Returns the id of the saved draft with exactly these items. A plate can have several drafts. */
export async function findDraft({ plateNumber, tyreRegistrationDraftItems: sent }: Sent) {
  const rows = await fetchAllRows(registrationDrafts(plateNumber));
  for (const { id } of rows) {
    const { tyreRegistrationDraftItems: saved } = await getRegistrationDraft(id);
    const same = ({ step, data }: DraftItem) =>
      saved.some((item) => item.step === step && item.data === data);
    if (saved.length === sent.length && sent.every(same)) return id;
  }
  return undefined;
}
