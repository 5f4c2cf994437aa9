import { createStore, useStore } from 'zustand';

import { getStoreData, removeItems, storeData } from '@/services/storage';

import { type DraftId } from './drafts';

interface Description<All> {
  /** The initial value of each record. */
  empty: All;
  /** The flow's entry in `onDevice.ts`. A record without a key lives in memory only. */
  kept?: { keys: { readonly [Name in keyof NoInfer<All> | 'draftId']?: string }; end: () => void };
}

export type Records<All extends object> = ReturnType<typeof createRecords<All>>;

/**
 * Creates the state that a flow's steps share. It lives in memory, so steps and late responses
 * always see the latest values. Records that have a key in `kept` are also written to storage.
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

    /** Returns only the records that have been written. */
    get: store.getState,

    /** Returns one record, or its `empty` value if it hasn't been written. */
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

    /** Loads the records from storage. */
    async load() {
      if (draftKey) draftId = (await getStoreData<DraftId>(draftKey)) ?? undefined;
      for (const name in empty) {
        const key = keys[name];
        const record = key && (await getStoreData<All[typeof name]>(key));
        if (record) store.setState({ ...store.getState(), [name]: record });
      }
    },

    /**
     * Allows changes until the returned function is called, so late ones can't reach the next flow.
     */
    open() {
      open = true;
      return () => void (open = false);
    },

    /** Stops further changes and removes the records from storage. */
    end() {
      open = false;
      kept?.end();
    },
  };
}

/** Like `useState` for one record: returns its value and a function that patches its fields. */
export function useRecord<All extends object, Name extends keyof All>(
  records: Records<All>,
  name: Name,
) {
  const record = useStore(records.store, () => records.read(name));
  return [record, (fields: Partial<All[Name]>) => records.patch(name, fields)] as const;
}
