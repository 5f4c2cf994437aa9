import { useEffect, useEffectEvent, useState } from 'react';

import { t } from '@/i18n';
import { getRegistrationDraft } from '@/services/registrationDrafts';

import { draftStep, recordsOf } from './draft';
import { type RetailerRecordStore } from './records';

interface OpenedDraft {
  id: number | string;
  /** The step that was open when it was saved, from 1. */
  currentStep?: number;
}

interface Opening {
  /** Where the wizard begins, once its records are there. */
  firstStep?: number;
  /** Why the draft isn't there, in words. */
  failure?: string;
}

/**
 * Takes up what the device has kept, and a draft once, before any step is shown. A draft that
 * couldn't be fetched can be asked for again: nobody should fill in its place.
 */
export function useOpening(records: RetailerRecordStore, draft: OpenedDraft | undefined) {
  const [opening, setOpening] = useState<Opening>({});
  const start = useEffectEvent(() => open(records, draft));
  useEffect(() => void start().then(setOpening), []);

  const retry = async () => {
    setOpening({});
    setOpening(await open(records, draft));
  };
  return { ...opening, retry };
}

async function open(records: RetailerRecordStore, draft?: OpenedDraft): Promise<Opening> {
  await records.load();
  if (!draft) return { firstStep: 0 };
  if (String(records.get().draftId) !== String(draft.id)) {
    try {
      const { success, data, message } = await getRegistrationDraft(draft.id);
      if (!success) return { failure: message || t('common.error_messages.default') };
      if (!data) throw new Error('no such draft');
      records.change({ ...recordsOf(data), draftId: draft.id });
    } catch {
      return { failure: t('common.error_messages.default') };
    }
  }
  return { firstStep: draftStep(draft) };
}
