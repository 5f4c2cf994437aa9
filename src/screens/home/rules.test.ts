/*
 * Checks three pure rules of the home screen with tables of cases: how tiles look, how severe a
 * strike record is, and when an upgrade is offered or forced. Nothing is rendered or mocked; a row
 * supplies the input and the expected outcome as a short string.
 */
import { strikeState } from './strikes';
import { type TileState, tileStates, type UserState } from './tiles';
import { upgradeDue } from './useUpgrade';

/**
 * A user without restrictions. The rows below override single fields of it, so a difference in the
 * result comes from the field a row names.
 */
const user: UserState = {
  hasLeft: false,
  registrationDisabled: false,
  strikes: 'none',
  caseAbility: true,
};

test.each<[string, Partial<UserState>, string]>([
  ['has no restrictions', {}, 'register fileCase registrations cases'],
  ['has left the programme', { hasLeft: true }, 'register-- fileCase- registrations cases'],
  ['may not register', { registrationDisabled: true }, 'register- fileCase registrations cases'],
  ['has been warned', { strikes: 'escalating-strike' }, 'register fileCase registrations cases'],
  ['is blocked', { strikes: 'final-strike' }, 'register- fileCase- registrations- cases-'],
  ['may not handle cases', { caseAbility: false }, 'register fileCase-- registrations'],
])('the tiles of a user who %s', (_, changes, expected) => {
  // The expected strings follow the order in which `tileStates` writes its keys, so reordering
  // them there breaks these rows.
  const states = Object.entries(tileStates({ ...user, ...changes }));
  const shown = states.filter(([, { hidden }]) => !hidden);
  // "-" means faded, "--" means faded and disabled.
  const marks = ({ faded, inert }: TileState) => (faded ? '-' : '') + (inert ? '-' : '');
  expect(shown.map(([name, state]) => name + marks(state)).join(' ')).toBe(expected);
});

// With a maximum of 1, the first strike is already the final one, because the maximum is compared
// before the first strike. A record without a maximum gives no warning.
test.each([
  [{ active: true, strike: 1, maxStrike: 3 }, 'first-strike'],
  [{ active: true, strike: 2, maxStrike: 3 }, 'escalating-strike'],
  [{ active: true, strike: 3, maxStrike: 3 }, 'final-strike'],
  [{ active: true, strike: 1, maxStrike: 1 }, 'final-strike'],
  [{ active: false, strike: 3, maxStrike: 3 }, 'none'],
  [{ active: true, strike: 0, maxStrike: 3 }, 'none'],
  [{ active: true, strike: -1, maxStrike: 3 }, 'none'],
  [{ active: true, strike: 2 }, 'none'],
  [undefined, 'none'],
])('the strike record %j gives the state %s', (record, state) =>
  expect(strikeState(record)).toBe(state),
);

// A missing part counts as older, so 1.4 is offered 1.4.0. Dismissing 1.4.1 silences that version
// but not 1.4.2, and it cannot silence a forced upgrade.
test.each<[string, string, string?, string?, string?]>([
  ['1.2.3', '1.2.10', undefined, undefined, 'offered'],
  ['1.10', '1.9', undefined, undefined, 'none'],
  ['1.4', '1.4', undefined, undefined, 'none'],
  ['1.4', '1.4.0', undefined, undefined, 'offered'],
  ['1.4.0', '1.4', undefined, undefined, 'none'],
  ['1.4.0', '1.4.1', undefined, '1.4.1', 'none'],
  ['1.4.0', '1.4.2', undefined, '1.4.1', 'offered'],
  ['1.2.9', '1.4.1', '1.3.0', '1.4.1', 'forced'],
  ['1.3.0', '1.4.1', '1.3.0', '1.4.1', 'none'],
])('%s installed, %s latest, %s required, %s dismissed: %s', (installed, version, ...more) => {
  const [requiredVersion, dismissed, due] = more;
  // Release notes that cannot be parsed must give an empty list instead of an exception, which the
  // last expectation checks.
  const latest = { version, requiredVersion, downloadUrl: '', releaseNotes: 'not JSON' };
  const upgrade = upgradeDue(installed, latest, dismissed);
  expect(upgrade ? (upgrade.forced ? 'forced' : 'offered') : 'none').toBe(due);
  if (upgrade) expect(upgrade.notes).toEqual([]);
});
