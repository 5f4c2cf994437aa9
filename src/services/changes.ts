/** A kind of data. An action lists the topics it changes, a query the topics it shows. */
export type Topic =
  | 'caseDrafts'
  | 'cases'
  | 'couponAnswers'
  | 'coupons'
  | 'employees'
  | 'feedback'
  | 'invitations'
  | 'messages'
  | 'notices'
  | 'points'
  | 'profile'
  | 'registrationDrafts'
  | 'registrations'
  | 'serviceCards'
  | 'vehicles';

/** Settles when the page in front has been reloaded, or after some seconds. */
type Listener = (topics: readonly Topic[]) => Promise<unknown>;

/** The query cache subscribes here when it loads, so actions needn't import React Query. */
const listeners = new Set<Listener>();

export const onChange = (listener: Listener) => void listeners.add(listener);

let reloaded: Promise<unknown> = Promise.resolve();

export function invalidateTopics(topics: readonly Topic[]) {
  reloaded = Promise.all([...listeners].map((listener) => listener(topics)));
}

/** Settles when the page in front shows the latest change, or after some seconds. */
export const changesShown = () => reloaded;

const resetListeners = new Set<() => void>();

export const onCacheReset = (listener: () => void) => void resetListeners.add(listener);

/** Resets the query cache and ignores stored responses, so everything is fetched again. */
export const resetQueryCache = () => resetListeners.forEach((listener) => listener());
