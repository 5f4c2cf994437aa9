import { type StrikeState } from './strikes';

export interface Standing {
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
export function tileStates(standing: Standing): Record<Tile, TileState> {
  const { hasLeft, registrationDisabled, caseAbility } = standing;
  const shutOut = standing.strikes === 'final-strike';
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
