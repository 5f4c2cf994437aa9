import { createStore, useStore } from 'zustand';

import { getStoreData, removeItems, storeData } from '@/services/storage';

import { type DraftId } from './drafts';

interface Description<All> {
  /** What each record is until something has been entered. */
  empty: All;
  /** The flow's entry in `onDevice.ts`. A record without a key lives in memory only. */
  kept?: { keys: { readonly [Name in keyof NoInfer<All> | 'draftId']?: string }; end: () => void };
}

export type Records<All extends object> = ReturnType<typeof createRecords<All>>;

/**
 * What the steps of a flow leave to one another: in memory, so that a step and a late reply always
 * find the newest, and on the device where the flow keeps them there.
 */
export function createRecords<All extends object>({ empty, kept }: Description<All>) {
  const store = createStore<Partial<All>>(() => ({}));
  const keys: { readonly [Name in keyof All]?: string } = kept?.keys ?? {};
  const draftKey = kept?.keys.draftId;
  let draftId: DraftId | undefined;
  let open = false;

  const read = <Name extends keyof All>(name: Name): All[Name] =>
    store.getState()[name] ?? empty[name];

  function change(changes: Partial<All>) {
    if (!open) return;
    store.setState(changes);
    for (const name in changes) {
      const key = keys[name];
      if (key === undefined) continue;
      if (changes[name] === undefined) removeItems([key]);
      else void storeData(key, changes[name]);
    }
  }

  return {
    store,
    empty,

    /** The records that have been written, and no others. */
    get: store.getState,

    /** One record, the empty one if it hasn't been written. */
    read,

    /** Replaces records; an undefined one is removed. Does nothing once the flow has been left. */
    change,

    /** Changes some fields of a record and keeps the others. */
    patch<Name extends keyof All>(name: Name, fields: Partial<All[Name]>) {
      const changes: Partial<All> = {};
      changes[name] = { ...read(name), ...fields };
      change(changes);
    },

    /** The draft that these records were saved as, or came from. */
    draft: {
      id: () => draftId,
      setId(id: DraftId) {
        draftId = id;
        if (open && draftKey) void storeData(draftKey, id);
      },
    },

    /** Takes up what the device has kept. */
    async load() {
      if (draftKey) draftId = (await getStoreData<DraftId>(draftKey)) ?? undefined;
      for (const name in empty) {
        const key = keys[name];
        const record = key && (await getStoreData<All[typeof name]>(key));
        if (record) store.setState({ ...store.getState(), [name]: record });
      }
    },

    /** Returns the way to close them: what comes late must not reach the flow that is opened next. */
    open() {
      open = true;
      return () => void (open = false);
    },

    /** The flow has done its work: nothing of it stays on the device. */
    end() {
      open = false;
      kept?.end();
    },
  };
}

/** A record to draw, the empty one at first, and the way to change some of its fields. */
export function useRecord<All extends object, Name extends keyof All>(
  records: Records<All>,
  name: Name,
) {
  const record = useStore(records.store, () => records.read(name));
  return [record, (fields: Partial<All[Name]>) => records.patch(name, fields)] as const;
}
