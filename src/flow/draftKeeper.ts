import { images } from '@/components/images';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { barePlate } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { goHome } from '@/services/navigation';
import { showError, showPrompt } from '@/services/prompt';
import { isNetworkError, toRequestError, toResult } from '@/services/requestError';
import { withTimeout } from '@/services/timeout';

import { type DraftId, type Drafts } from './drafts';
import { reachService } from './lookUp';
import { type Records } from './records';
import { askToSendAgain } from './useSubmitOnce';

/**
 * Saves and removes a flow's drafts. A flow that was opened with a draft keeps to that one. Any
 * other has one draft for each vehicle, so that none is lost when the user goes on with another
 * vehicle. If the response to a first save is lost, the draft is looked up, not saved twice.
 */
export function draftKeeper<Step, All extends object>(records: Records<All>) {
  const saved = new Map<string, DraftId>();
  let unanswered: { step: Step; records: Partial<All>; plate: string } | undefined;
  /** The latest save. It can still create the draft after the user has stopped waiting for it. */
  let latest: Promise<unknown> | undefined;

  const idFor = ({ opened }: Drafts<Step, All>, plate: string): DraftId | undefined =>
    // Without any draft saved here, `records` may still know one from before the page has crashed.
    opened || saved.size === 0 ? records.draft.id() : (saved.get(plate) ?? saved.get(''));

  function keep(plate: string, id: DraftId) {
    // A draft that was saved before a plate was entered now belongs to this vehicle.
    if (saved.get('') === id) saved.delete('');
    saved.set(plate, id);
    records.draft.setId(id);
  }

  /**
   * Looks for the draft of a save that got no response. Returns false if the look-up can't tell.
   */
  async function settle(drafts: Drafts<Step, All>): Promise<boolean> {
    if (!unanswered) return true;
    if (!drafts.find) return false;
    const { step, records: sent, plate } = unanswered;
    const { data: found, error } = await toResult(drafts.find(step, sent));
    if (error?.sessionEnded || isNetworkError(error)) throw error;
    if (error) return false;
    if (found !== undefined) keep(plate, found);
    unanswered = undefined;
    return true;
  }

  async function send(drafts: Drafts<Step, All>, step: Step) {
    const plate = barePlate(drafts.plateOf?.(records.get()) ?? '');
    const id = idFor(drafts, plate);
    if (id === undefined) await reachService();
    const sent = { step, records: records.get(), plate };
    const end = () => {
      if (unanswered === sent) unanswered = undefined;
    };
    if (id === undefined) unanswered = sent;
    try {
      keep(plate, await drafts.save(step, id));
      end();
    } catch (error) {
      if (toRequestError(error).isBusinessError) end();
      throw error;
    }
  }

  async function save(drafts: Drafts<Step, All>, step: Step, confirmed = false): Promise<void> {
    const earlier = latest;
    const attempt = async () => {
      await Promise.allSettled([earlier]);
      if (!(await settle(drafts)) && !confirmed) return false;
      await send(drafts, step);
      return true;
    };
    const saving = attempt();
    latest = saving;
    const { data: done, error } = await toResult(
      withLoading(withTimeout(saving), { blocking: true }),
    );
    // The user needn't leave the form to check: the next press looks the draft up.
    if (unanswered && error?.mayHaveArrived)
      return showPrompt({ message: label('noAnswerTryAgain'), confirm: {}, cancel: false });
    if (error) return showError(error);
    if (!done) return askToSendAgain(() => save(drafts, step, true));
    showPrompt({
      message: t(drafts.saved(step)),
      icon: images.invitation.successfulIcon,
      confirm: { action: goHome },
    });
  }

  return {
    save,

    /** Removes the draft that was opened, or that of the submitted vehicle. */
    async remove(drafts: Drafts<Step, All>, plateNumber = '') {
      await Promise.allSettled([latest]);
      await settle(drafts);
      const id = idFor(drafts, barePlate(plateNumber));
      if (id !== undefined) await drafts.remove(id);
    },
  };
}
