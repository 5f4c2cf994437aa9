import { t } from '@/i18n';
import { withLoading } from '@/services/loading';
import { goHome } from '@/services/navigation';
import { showError, showPrompt, showSubmitError } from '@/services/prompt';
import { toRequestError, toResult } from '@/services/requestError';

import { type Drafts } from './drafts';
import { type Records } from './records';
import { askToSendAgain } from './useSubmitOnce';

/** Saves and removes a flow's draft. Avoids a duplicate if the first save's response is lost. */
export function draftKeeper<Step, All extends object>(records: Records<All>) {
  let unanswered: { step: Step; records: Partial<All> } | undefined;

  /**
   * Looks for the draft of a save that got no response. Returns false if the look-up can't tell.
   */
  async function settle(drafts: Drafts<Step, All>): Promise<boolean> {
    if (!unanswered) return true;
    if (!drafts.find) return false;
    const { data: found, error } = await toResult(drafts.find(unanswered.step, unanswered.records));
    if (error?.sessionEnded) throw error;
    if (error) return false;
    if (found !== undefined) records.draft.setId(found);
    unanswered = undefined;
    return true;
  }

  async function send(drafts: Drafts<Step, All>, step: Step) {
    const id = records.draft.id();
    const sent = { step, records: records.get() };
    try {
      records.draft.setId(await drafts.save(step, id));
      unanswered = undefined;
    } catch (error) {
      if (id === undefined && toRequestError(error).mayHaveArrived) unanswered = sent;
      throw error;
    }
  }

  async function save(drafts: Drafts<Step, All>, step: Step, confirmed = false): Promise<void> {
    try {
      if (unanswered && !(await withLoading(settle(drafts))) && !confirmed) {
        return askToSendAgain(() => save(drafts, step, true));
      }
      await withLoading(send(drafts, step));
      showPrompt({ message: t(drafts.saved(step)), confirm: { action: goHome } });
    } catch (error) {
      (unanswered ? showSubmitError : showError)(error);
    }
  }

  return {
    save,

    async remove(drafts: Drafts<Step, All>) {
      // The flow clears its records right after this call, so a known id must be read at once.
      if (unanswered) await settle(drafts);
      const id = records.draft.id();
      if (id !== undefined) await drafts.remove(id);
    },
  };
}
