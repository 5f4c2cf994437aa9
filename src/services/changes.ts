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

/** The cache listens here once a screen has loaded it: so actions don't bring its library along. */
const listeners = new Set<Listener>();

export const onChange = (listener: Listener) => void listeners.add(listener);

export const announceChange: Listener = (topics) => listeners.forEach((tell) => tell(topics));

const forgetters = new Set<() => void>();

export const onDistrust = (forget: () => void) => void forgetters.add(forget);

/** No answer that was kept is given again. */
export const distrustAnswers = () => forgetters.forEach((forget) => forget());
