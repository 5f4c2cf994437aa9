import { useEffect, useEffectEvent, useState } from 'react';

import { lookUpsDone } from '@/services/fieldLookUps';
import { goHome } from '@/services/navigation';
import { type Prompt, showPrompt } from '@/services/prompt';
import { retryMissing } from '@/services/queries';
import { type RequestError, toRequestError } from '@/services/requestError';
import { type RouteName, type RouteParams } from '@/services/routes';
import { sameId } from '@/services/sameId';

import { draftKeeper } from './draftKeeper';
import { type Drafts } from './drafts';
import { type Records } from './records';
import { type Frame } from './StepPage';
import { useEndPage } from './useEndPage';
import { useStepBack } from './useStepBack';

interface Description<Step extends string, All extends object> {
  /** The steps in order, each with its title, or false to skip it. */
  steps: Record<Step, string | false>;
  /** Create them once: `const [records] = useState(() => createRecords(…))`. */
  records: Records<All>;
  drafts?: Drafts<NoInfer<Step>, All>;
  /** Loads what the first step needs. If it throws, the user can retry. */
  prepare?: () => Promise<unknown>;
  /** Called by the first step's back arrow. Defaults to `goHome`. */
  onLeave?: () => void;
}

/** An error message, and the step on which the user can fix the error. */
export interface StepError<Step> {
  message: string;
  title?: string;
  step?: Step;
}

export type Flow<Step extends string> = ReturnType<typeof useFlow<Step, object>>;

/**
 * Runs a multi-step flow. While `flow.step` is undefined, render
 * `<OpeningPage {...flow.opening} />`. Then render that step in a `<StepPage frame={flow.frame}>`.
 */
export function useFlow<Step extends string, All extends object>({
  steps: titles,
  records,
  drafts,
  prepare,
  onLeave = goHome,
}: Description<Step, All>) {
  const steps = (Object.keys(titles) as Step[]).filter((name) => titles[name] !== false);
  const [step, goTo] = useState<Step>();
  const index = step === undefined ? 0 : steps.indexOf(step);
  const [error, setError] = useState<RequestError>();
  const [draft] = useState(() => draftKeeper<Step, All>(records));
  const endWith = useEndPage();

  const back = useStepBack(index, () => (index > 0 ? goTo(steps[index - 1]) : onLeave()));

  const open = () =>
    firstStep(records, drafts, prepare).then(
      (first = steps[0]) => goTo(first),
      (cause: unknown) => setError(toRequestError(cause)),
    );
  const openOnce = useEffectEvent(open);
  useEffect(() => {
    const close = records.open();
    void openOnce();
    return close;
  }, [records]);

  // Retry failed settings on each step, so that a step doesn't fall back to the default rules.
  useEffect(() => void retryMissing(), [index]);

  /** A prompt with the error that, when it closes, opens the step on which it can be fixed. */
  const stepErrorPrompt = ({ step: stepToFix, ...prompt }: StepError<Step>): Prompt => ({
    ...prompt,
    onDelay: () => stepToFix && goTo(stepToFix),
  });

  const frame: Frame = {
    steps: Object.values<string | false>(titles).filter((title) => title !== false),
    current: index,
    onBack: back,
    onSaveDraft: drafts && (() => lookUpsDone().then(() => draft.save(drafts, steps[index]))),
  };

  return {
    step,
    frame,
    opening: {
      error,
      onBack: onLeave,
      retry() {
        setError(undefined);
        return open();
      },
    },

    goTo: (other: Step) => goTo(other),

    /** Opens the next step. Calling it twice from the same step doesn't skip one. */
    next: () => goTo(steps[Math.min(index + 1, steps.length - 1)]),

    stepErrorPrompt,

    /** Shows the error, then opens the step on which it can be fixed. */
    showStepError: (stepError: StepError<Step>) => showPrompt(stepErrorPrompt(stepError)),

    /** Removes the draft of what has been submitted: for `onSuccess` of `useSubmitOnce`. */
    removeDraft(plateNumber?: string) {
      if (drafts) draft.remove(drafts, plateNumber).catch(() => undefined);
    },

    /** Removes the records and opens the end page: for `onDone` of `useSubmitOnce`. */
    end<Name extends RouteName>(page: Name, params: RouteParams[Name]) {
      if (endWith(page, params)) records.end();
    },
  };
}

/**
 * Loads the stored records, then the draft, and returns the draft's step. Throws if the draft can't
 * be loaded, because saving an empty form would overwrite it.
 */
async function firstStep<Step, All extends object>(
  records: Records<All>,
  drafts?: Drafts<Step, All>,
  prepare?: () => Promise<unknown>,
): Promise<Step | undefined> {
  await records.load();
  await prepare?.();
  if (!drafts?.opened) return undefined;
  const draft = await drafts.load(drafts.opened);
  // If the page remounts after a crash, the stored entries are newer than the draft: keep them.
  if (!sameId(records.draft.id(), drafts.opened.id)) {
    records.change(draft.records);
    records.draft.setId(drafts.opened.id);
  }
  return draft.step;
}
