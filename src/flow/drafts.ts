import { json, type Reader, readOrNothing } from '@/contract/read';
import { type TextKey } from '@/i18n';

export type DraftId = string | number;

/** The draft with which a flow is opened, as its list knows it. */
export interface OpenedDraft {
  id: DraftId;
  /** The number of the step that was open when it was saved. */
  currentStep?: number | null;
}

/** How the service keeps a flow for later. Each request throws when it fails. */
export interface Drafts<Step, All> {
  /** The draft to go on with, if any. */
  opened?: OpenedDraft;
  /** The records from which the draft was made, and the step at which to go on. */
  load: (draft: OpenedDraft) => Promise<{ records: Partial<All>; step: Step }>;
  /** With an `id` it takes the place of that draft. */
  save: (step: Step, id: DraftId | undefined) => Promise<DraftId>;
  /** The draft that a first save has made of these records, if it arrived although no answer did. */
  find?: (step: Step, records: Partial<All>) => Promise<DraftId | undefined>;
  /** Called when the flow has ended. */
  remove: (id: DraftId) => Promise<unknown>;
  /** What is said when it has been saved. */
  saved: (step: Step) => TextKey;
}

/** Drafts name steps by numbers, which begin at 0 in some and at 1 in others. */
export function numberedSteps<Step extends string>(steps: readonly Step[], first: 0 | 1) {
  const numberOf = (step: Step) => steps.indexOf(step) + first;
  return {
    numberOf,

    /** The nearest step there is, since a draft may come from another version of the app. */
    stepAt: (number: number | null | undefined): Step =>
      steps[Math.min(Math.max((number ?? first) - first, 0), steps.length - 1)],

    /** A step's record as a draft holds it. */
    item: (step: Step, record: unknown) => ({
      step: numberOf(step),
      data: JSON.stringify(record ?? null),
    }),

    /** The record that `item` has packed; nothing if it is absent or damaged. */
    recordOf: <T>(
      items: readonly { step: number; data: string }[],
      step: Step,
      reader: Reader<T>,
    ) => readOrNothing(json(reader), items.find((item) => item.step === numberOf(step))?.data),
  };
}
