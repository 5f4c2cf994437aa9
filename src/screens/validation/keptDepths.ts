import { type Id } from '@/contract/read';
import { storedRecord } from '@/services/storage';

// A draft carries the tread depths with its photos. Those of a draft without a photo would be lost,
// so the device keeps them until the draft has one, or its case is sent.

const byDraft = storedRecord<Record<Id, readonly string[] | undefined>>('caseDraftDepths');

export const keptDepths = async (draftId: Id) => (await byDraft.read())?.[draftId] ?? [];

/** Without depths, it forgets those of the draft. */
export async function keepDepths(draftId: Id, depths: readonly string[] = []) {
  const all = await byDraft.read();
  if (depths.some(Boolean)) await byDraft.write({ ...all, [draftId]: depths });
  else if (all?.[draftId]) await byDraft.write({ ...all, [draftId]: undefined });
}
