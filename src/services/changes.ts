/** What an action can change and a query can show. */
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

/** The cache subscribes when a screen first loads it, so that an action needn't import its library. */
const listeners = new Set<Listener>();

export const onChange = (listener: Listener) => void listeners.add(listener);

export const invalidateTopics: Listener = (topics) => listeners.forEach((tell) => tell(topics));

const resetListeners = new Set<() => void>();

export const onCacheReset = (forget: () => void) => void resetListeners.add(forget);

/** Empties the cache, stored answers included: everything is asked for anew. */
export const resetQueryCache = () => resetListeners.forEach((forget) => forget());
