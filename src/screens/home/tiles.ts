import { type StrikeState } from './strikes';

export interface UserState {
  /** The retailer has left the programme. */
  hasLeft: boolean;
  registrationDisabled: boolean;
  strikes: StrikeState;
  /** Whether the user may file and validate cases. */
  caseAbility: boolean;
}

export interface TileState {
  /** Looks out of reach; a press is answered all the same, unless it is inert too. */
  faded?: boolean;
  inert?: boolean;
  hidden?: boolean;
}

type Tile = 'register' | 'fileCase' | 'registrations' | 'cases';

/** What the common home offers to whom. */
export function tileStates(user: UserState): Record<Tile, TileState> {
  const { hasLeft, registrationDisabled, caseAbility } = user;
  const shutOut = user.strikes === 'final-strike';
  return {
    register: {
      faded: hasLeft || registrationDisabled || shutOut,
      inert: hasLeft,
    },
    fileCase: { faded: !caseAbility || hasLeft || shutOut, inert: !caseAbility },
    registrations: { faded: shutOut },
    cases: { faded: shutOut, hidden: !caseAbility },
  };
}
