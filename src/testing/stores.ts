import type * as Zustand from 'zustand';

const stores = new Set<Zustand.StoreApi<unknown>>();

/**
 * Wraps Zustand for tests and tracks every store it creates, so `resetStores` can reset them all.
 */
export const withStoreTracking = (zustand: typeof Zustand) => ({
  ...zustand,
  create: function create(start?: Zustand.StateCreator<unknown>): unknown {
    if (!start) return create;
    const store = zustand.create(start);
    stores.add(store);
    return store;
  },
});

export const resetStores = () =>
  stores.forEach((store) => store.setState(store.getInitialState(), true));
