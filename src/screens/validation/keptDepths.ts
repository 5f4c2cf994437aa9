import { type Id } from '@/contract/read';
import { storedRecord } from '@/services/storage';

// A draft stores the tread depths on its photos, so a draft without photos would lose them. They
// are saved on the device until the draft has a photo or its case is submitted.

const byDraft = storedRecord<Record<Id, readonly string[] | undefined>>('caseDraftDepths');

export const keptDepths = async (draftId: Id) => (await byDraft.read())?.[draftId] ?? [];

/** Saves a draft's depths on the device, or removes them if `depths` is empty. */
export async function keepDepths(draftId: Id, depths: readonly string[] = []) {
  const all = await byDraft.read();
  if (depths.some(Boolean)) await byDraft.write({ ...all, [draftId]: depths });
  else if (all?.[draftId]) await byDraft.write({ ...all, [draftId]: undefined });
}
