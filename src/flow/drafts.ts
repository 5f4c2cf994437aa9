import { json, type Reader, readOrNothing } from '@/contract/read';
import { type TextKey } from '@/i18n';

export type DraftId = string | number;

/** The draft that a flow is opened with, as it appears in the list of drafts. */
export interface OpenedDraft {
  id: DraftId;
  /** The number of the step that was open when it was saved. */
  currentStep?: number | null;
}

/** A flow's draft requests. Each of them throws on error. */
export interface Drafts<Step, All> {
  /** The draft to resume, if any. */
  opened?: OpenedDraft;
  /** Fetches the draft's records and the step to resume at. */
  load: (draft: OpenedDraft) => Promise<{ records: Partial<All>; step: Step }>;
  /** With an `id`, overwrites that draft. */
  save: (step: Step, id: DraftId | undefined) => Promise<DraftId>;
  /** Finds the draft that a first save has created, if the response to that save was lost. */
  find?: (step: Step, records: Partial<All>) => Promise<DraftId | undefined>;
  /** The plate of the vehicle that the records are about, if the flow has one. */
  plateOf?: (records: Partial<All>) => string | undefined;
  /** Called when what the draft was for has been submitted. */
  remove: (id: DraftId) => Promise<unknown>;
  /** The message shown after saving. */
  saved: (step: Step) => TextKey;
}

/** Maps steps to their numbers in a draft. Some drafts count from 0, others from 1. */
export function numberedSteps<Step extends string>(steps: readonly Step[], first: 0 | 1) {
  const numberOf = (step: Step) => steps.indexOf(step) + first;
  return {
    numberOf,

    /** Clamps to an existing step, since a draft may come from another version of the app. */
    stepAt: (number: number | null | undefined): Step =>
      steps[Math.min(Math.max((number ?? first) - first, 0), steps.length - 1)],

    /** Serialises a step's record for a draft. */
    item: (step: Step, record: unknown) => ({
      step: numberOf(step),
      data: JSON.stringify(record ?? null),
    }),

    /**
     * Parses a record that `item` has serialised. Returns undefined if it is missing or invalid.
     */
    recordOf: <T>(
      items: readonly { step: number; data: string }[],
      step: Step,
      reader: Reader<T>,
    ) => readOrNothing(json(reader), items.find((item) => item.step === numberOf(step))?.data),
  };
}
