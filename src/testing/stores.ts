import type * as Zustand from 'zustand';

const stores = new Set<Zustand.StoreApi<unknown>>();

/** The library as the app gets it in tests: it remembers its stores, so that none needs naming here. */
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
