/*
 * Checks a tyres step's rules for several markets, and the helpers that turn wheels into stored,
 * edited and sent data. The table test lays changed settings over a market's defaults, runs the
 * step's rules and compares the first message. The other tests chain the wheel helpers, so that
 * what they check is the request itself and not just the map in between. Wheels are built through
 * `withWheel`, as immutable copies of `emptyWheels()`.
 */
import { firstError } from '@/components/forms/rules';
import { type Position, positions } from '@/components/tyres/wheels';

import { retailerWizards } from '../retailer/markets';
import { tyresErrors } from './stepRules';
import { type Tyre, type WheelMap } from './types';
import { emptyWheels, registrationItems, wheelsOf, withoutListed, withWheel } from './wheels';

/**
 * The size that `entered` gives a tyre that brings none of its own. Its other facts start from
 * those at position 1, so a serial number given to the first tyre carries over to later ones
 * unless they set theirs.
 */
const size = { section: '205', aspect: '55', rim: '16' };
const other = { section: '195', aspect: '65', rim: '15' };

/** Builds wheels with these tyres accepted at the first positions. */
const entered = (...tyres: Partial<Tyre>[]): WheelMap =>
  tyres.reduce<WheelMap>(
    (wheels, tyre, index) =>
      withWheel(wheels, positions[index], {
        hasRegis: true,
        data: { ...wheels[1].data, ...size, ...tyre },
      }),
    emptyWheels(),
  );

/**
 * Changes the data but leaves `hasRegis` alone. At an empty position this gives a tyre that was
 * filled in but not accepted, which the size check has to ignore.
 */
const withLeftover = (wheels: WheelMap, position: Position) =>
  withWheel(wheels, position, { data: { ...wheels[position].data, ...other } });

const one = entered({});
const photo = 'https://photo';

// The columns are market, changed settings, step input and first message, with undefined for no
// error. Some rows fix the order of checks: in AU, mileage '0' without a photo reports the missing
// item, and the format message comes once the photo is there. The TW rows show that sizes must
// pair up: 205, 195, 195, 205 passes, but 205, 195 fails.
test.each([
  ['AU', {}, { tyres: emptyWheels() }, 'Please add at least 1 Tyre(s) information'],
  ['AU', { tyre_max: 1 }, { tyres: entered({}, {}) }, 'Add up to 1 Tyre(s) information'],
  [
    'AU',
    {},
    { tyres: one, mileage: '0', mileagePhoto: photo },
    'The mileage format is incorrect and the mileage cannot be 0',
  ],
  ['AU', {}, { tyres: one, mileage: '0' }, 'Please complete the required items!'],
  [
    'AU',
    {},
    { tyres: one, mileage: '100000000', mileagePhoto: photo },
    'The mileage can not exceed 99999999km',
  ],
  [
    'AU',
    { mileage_limit: undefined },
    { tyres: one, mileage: '100000000', mileagePhoto: photo },
    undefined,
  ],
  ['IN', {}, { tyres: one }, undefined],
  ['IN', { check_mileage: true }, { tyres: one }, 'Please complete the required items!'],
  ['IN', {}, { tyres: one, mileage: '100000000' }, 'The mileage can not exceed 99999999km'],
  [
    'KR',
    {},
    { tyres: one, mileage: '0150', mileagePhoto: photo },
    'The mileage format is incorrect and the mileage cannot be 0',
  ],
  ['KR', {}, { tyres: one, mileage: '150' }, 'Please complete the required items!'],
  ['MY', {}, { tyres: one }, 'Please input mileage'],
  ['TH', {}, { tyres: one, mileage: '150' }, 'Please add at least 4 Tyre(s) information'],
  ['JP', {}, { tyres: one }, undefined],
  ['TW', {}, { tyres: one }, undefined],
  [
    'TW',
    { validate_tyre_size: true },
    { tyres: one },
    'Sorry, the tire size you added does not match.',
  ],
  ['TW', { validate_tyre_size: true }, { tyres: entered({}, {}) }, undefined],
  ['TW', { validate_tyre_size: true }, { tyres: withLeftover(entered({}, {}), '3') }, undefined],
  ['TW', { validate_tyre_size: true }, { tyres: entered({}, other, other, {}) }, undefined],
  [
    'TW',
    { validate_tyre_size: true },
    { tyres: entered({}, other) },
    'Sorry, the tire size you added does not match.',
  ],
] as const)('%s with %j: %#', (market, changes, step, error) => {
  const { tyres, defaults } = retailerWizards[market];
  // The changes come last so that they win. An explicit undefined also overwrites a default, which
  // is how the row with `mileage_limit: undefined` switches the limit off.
  const settings = { ...defaults.registration, ...defaults.product, ...changes };
  expect(firstError(tyresErrors(tyres, settings, step))?.message).toBe(error);
});

test('the tyres after a deleted one move up, and are sent with their new positions', () => {
  const three = entered({ serialNumber: 'A' }, { serialNumber: 'B' }, { serialNumber: 'C' });
  // Without '2', the wheels left are 1, 3 and 4, so C moves from position 3 to 2 and the last
  // position becomes blank.
  const items = registrationItems(withoutListed(three, '2'), '150');
  expect(items.map(({ wheelPostion, productId }) => wheelPostion + productId)).toEqual([
    '1A',
    '2C',
  ]);
  // No DOT was entered, so the empty string in the wheel goes out as null.
  expect(items[0]).toMatchObject({ initalMileage: '150', productDot: null, productSection: '205' });
});

test('null in a record from an earlier app version counts as not entered', () => {
  const wheels = wheelsOf({
    2: { hasRegis: true, data: { serialNumber: null, dot: null, pattern: 'TOURER', ...size } },
  });
  expect(wheels['2']).toMatchObject({
    hasRegis: true,
    data: { serialNumber: '', dot: '', rim: '16' },
  });
  // Without a serial number and without an `entry` argument the id is null, not an empty string.
  expect(registrationItems(wheels)).toMatchObject([{ productId: null }]);
});
