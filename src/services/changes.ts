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

type Listener = (topics: readonly Topic[]) => void;

/** The query cache subscribes here when it loads, so actions needn't import React Query. */
const listeners = new Set<Listener>();

export const onChange = (listener: Listener) => void listeners.add(listener);

export const invalidateTopics: Listener = (topics) =>
  listeners.forEach((listener) => listener(topics));

const resetListeners = new Set<() => void>();

export const onCacheReset = (listener: () => void) => void resetListeners.add(listener);

/** Resets the query cache and ignores stored responses, so everything is fetched again. */
export const resetQueryCache = () => resetListeners.forEach((listener) => listener());
