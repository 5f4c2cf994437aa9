import { useEffect } from 'react';
import { createStore, useStore } from 'zustand';

import { getStoreData, removeItems, storeData } from '@/services/storage';

/**
 * What the steps of a wizard leave to one another: in memory, so that a step and a late reply always
 * find the newest, and on the device, under the key that each record has there.
 */
export function createRecords<Records extends object>(keys: {
  readonly [Name in keyof Records]-?: string;
}) {
  const store = createStore<Partial<Records>>(() => ({}));
  let open = false;

  return {
    store,
    get: store.getState,

    /** An undefined record is removed. Nothing happens any more once the wizard has been left. */
    change(changes: Partial<Records>) {
      if (!open) return;
      store.setState(changes);
      for (const name in keys) {
        if (!(name in changes)) continue;
        if (changes[name] === undefined) removeItems([keys[name]]);
        else void storeData(keys[name], changes[name]);
      }
    },

    /** Takes up what the device has kept. */
    async load() {
      for (const name in keys) {
        const record = await getStoreData<Records[typeof name]>(keys[name]);
        store.setState({ ...store.getState(), [name]: record ?? undefined });
      }
    },

    /** Returns the way to end it: what comes late must not reach the wizard that is opened next. */
    open() {
      open = true;
      return () => void (open = false);
    },
  };
}

type Store<Records> = ReturnType<typeof createRecords<Records & object>>;

export const useRecords = <Records extends object>({ store }: Store<Records>) => useStore(store);

export const useOpenRecords = <Records extends object>(records: Store<Records>) =>
  useEffect(() => records.open(), [records]);
