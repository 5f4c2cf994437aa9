import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { goHome } from '@/services/navigation';
import { showFailure, showPrompt, showSendFailure } from '@/services/prompt';
import { asRefusal, ifRefused } from '@/services/refusal';

import { type Drafts } from './drafts';
import { type Records } from './records';

/** Sees to it that a flow has one draft at most, also when the answer to its first save is lost. */
export function draftKeeper<Step, All extends object>(records: Records<All>) {
  let unanswered: { step: Step; records: Partial<All> } | undefined;

  async function idOf(drafts: Drafts<Step, All>) {
    if (unanswered) {
      const found = await drafts
        .find?.(unanswered.step, unanswered.records)
        .catch(ifRefused(undefined));
      if (found !== undefined) records.draft.setId(found);
      unanswered = undefined;
    }
    return records.draft.id();
  }

  async function send(drafts: Drafts<Step, All>, step: Step) {
    const id = await idOf(drafts);
    const sent = { step, records: records.get() };
    try {
      records.draft.setId(await drafts.save(step, id));
    } catch (failure) {
      if (id === undefined && asRefusal(failure).mayHaveArrived) unanswered = sent;
      throw failure;
    }
  }

  return {
    async save(drafts: Drafts<Step, All>, step: Step) {
      try {
        await withLoading(send(drafts, step));
        showPrompt({ message: t(drafts.saved(step)), confirm: { action: goHome } });
      } catch (failure) {
        (unanswered ? showSendFailure : showFailure)(failure);
      }
    },

    async remove(drafts: Drafts<Step, All>) {
      const id = await idOf(drafts);
      if (id !== undefined) await drafts.remove(id);
    },
  };
}
