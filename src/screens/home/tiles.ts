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
  /** The tile looks disabled, but still handles presses unless `inert` is set too. */
  faded?: boolean;
  inert?: boolean;
  hidden?: boolean;
}

type Tile = 'register' | 'fileCase' | 'registrations' | 'cases';

/** Returns which tiles of `Home` are faded, disabled or hidden for this user. */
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
