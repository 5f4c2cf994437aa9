import { useEffect, useEffectEvent, useState } from 'react';

import { goHome } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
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
  /** The steps in their order, each with the title that users read, or false where it is left out. */
  steps: Record<Step, string | false>;
  /** Made once: `const [records] = useState(() => createRecords(…))`. */
  records: Records<All>;
  drafts?: Drafts<NoInfer<Step>, All>;
  /** What must be known before the first step shows. If it throws, it can be tried again. */
  prepare?: () => Promise<unknown>;
  /** Where the arrow of the first step leads; home when absent. */
  onLeave?: () => void;
}

/** What has to be said, and the step that mends it. */
export interface StepError<Step> {
  message: string;
  title?: string;
  step?: Step;
}

export type Flow<Step extends string> = ReturnType<typeof useFlow<Step, object>>;

/**
 * The frame of everything that has steps. While `flow.step` is undefined, draw
 * `<OpeningPage {...flow.opening} />`; then that step, in a `<StepPage frame={flow.frame}>`.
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
  const place = step === undefined ? 0 : steps.indexOf(step);
  const [error, setError] = useState<RequestError>();
  const [draft] = useState(() => draftKeeper<Step, All>(records));
  const endWith = useEndPage();

  const back = () => (place > 0 ? goTo(steps[place - 1]) : onLeave());
  useStepBack(place, back);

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

  // A step must not go by default rules because the settings failed to load for an earlier one.
  useEffect(() => void retryMissing(), [place]);

  const frame: Frame = {
    steps: Object.values<string | false>(titles).filter((title) => title !== false),
    current: place,
    onBack: back,
    onSaveDraft: drafts && (() => draft.save(drafts, steps[place])),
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

    /** Opens the step after this one. A second call from the same step skips none. */
    next: () => goTo(steps[Math.min(place + 1, steps.length - 1)]),

    /** Says what is wrong, then opens the step that mends it. */
    showStepError: ({ step: mending, ...words }: StepError<Step>) =>
      showPrompt({ ...words, onDelay: () => mending && goTo(mending) }),

    /** The last send has succeeded: its draft and its records go, and this page takes its place. */
    end<Name extends RouteName>(page: Name, params: RouteParams[Name]) {
      if (drafts) draft.remove(drafts).catch(() => undefined);
      if (endWith(page, params)) records.end();
    },
  };
}

/**
 * Loads what the device has kept, then the draft, and gives the draft's step. If the draft can't be
 * loaded this throws: an empty form in its place would overwrite it.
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
  // After a fault of the page, what has been entered since is newer than the draft.
  if (!sameId(records.draft.id(), drafts.opened.id)) {
    records.change(draft.records);
    records.draft.setId(drafts.opened.id);
  }
  return draft.step;
}
