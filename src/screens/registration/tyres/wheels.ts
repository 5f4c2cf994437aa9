/*
 * Creates, restores, edits and exports the map of four wheels that a tyres step works on. Each
 * edit returns a new map, and `hasRegis` decides whether a wheel counts as accepted. Stored data
 * enters through `wheelsOf`, which fills its gaps from the blank wheel, and leaves for the service
 * through `registrationItems`.
 */
import { type Position, positionName, positions } from '@/components/tyres/wheels';
import { type RegistrationItem } from '@/contract/registration';
import { t } from '@/i18n';

import { type Tyre, type TyreEntry, type Wheel, type WheelMap } from './types';

/**
 * Also the list of facts that `wheelsOf` keeps from storage, so a new fact must be added here to
 * survive a reload. Blank wheels share this one object: replace a wheel's `data`, never change it
 * in place.
 */
export const blankTyre: Tyre = {
  serialNumber: '',
  dot: '',
  dotWeek: '',
  pattern: '',
  section: 0,
  aspect: 0,
  rim: 0,
  internalProductId: null,
  serialNumberImage: '',
  articleCode: '',
  origin: '',
  plantCode: '',
};

const blankWheel = (position: Position): Wheel => ({
  name: positionName(position, t),
  hasRegis: false,
  data: blankTyre,
});

const wheelMap = (wheel: (position: Position) => Wheel): WheelMap => ({
  1: wheel('1'),
  2: wheel('2'),
  3: wheel('3'),
  4: wheel('4'),
});

export const emptyWheels = (): WheelMap => wheelMap(blankWheel);

/** Wheels as saved in storage and drafts. Old data may contain null for missing values. */
type StoredWheels = Partial<
  Record<
    Position,
    Partial<Omit<Wheel, 'data'>> & { data?: { [K in keyof Tyre]?: Tyre[K] | null } | null }
  >
>;

export function wheelsOf(stored?: StoredWheels | null): WheelMap {
  return wheelMap((position) => {
    const { data, ...wheel } = stored?.[position] ?? {};
    // Drops nulls, which would otherwise overwrite the blank values, and facts that `blankTyre`
    // doesn't have.
    const known = Object.entries(data ?? {}).filter(
      ([fact, value]) => fact in blankTyre && value !== null,
    );
    // Later spreads win: stored values replace the blank ones, and a position that wasn't stored
    // stays blank.
    return {
      ...blankWheel(position),
      ...wheel,
      data: { ...blankTyre, ...Object.fromEntries(known) },
    };
  });
}

/**
 * Follows the order of `positions`, which is therefore also the order of the items in a request.
 */
export const acceptedPositions = (wheels: WheelMap): Position[] =>
  positions.filter((position) => wheels[position].hasRegis);

/**
 * Merges one level deep. A change with `data` replaces the whole tyre, so spread the old data into
 * it to keep the other facts.
 */
export const withWheel = (wheels: WheelMap, position: Position, change: Partial<Wheel>) => ({
  ...wheels,
  [position]: { ...wheels[position], ...change },
});

/** Removes a tyre from the list and moves the following ones up. */
export function withoutListed(wheels: WheelMap, position: Position): WheelMap {
  // Removing '2' leaves wheels 1, 3 and 4 at indexes 0, 1 and 2. Place 2 then takes index 1, the
  // old wheel 3, and place 4 finds nothing at index 3 and becomes blank.
  const left = positions.filter((other) => other !== position).map((other) => wheels[other]);
  return wheelMap((place) => {
    const wheel = left[Number(place) - 1];
    // The name belongs to the position and not to the tyre, so a moved wheel gets a new one.
    return wheel ? { ...wheel, name: positionName(place, t) } : blankWheel(place);
  });
}

/**
 * The accepted tyres in request format. A missing serial number is null, because two empty strings
 * would count as duplicates. Only a market without serial numbers sends an empty string.
 */
export const registrationItems = (
  wheels: WheelMap,
  mileage = '',
  entry?: TyreEntry,
): RegistrationItem[] =>
  acceptedPositions(wheels).map((position) => {
    // An internal product id is sent only along with a serial number; one that remains after the
    // number was emptied goes out as null.
    const { data: tyre } = wheels[position];
    return {
      initalMileage: mileage,
      wheelPostion: position,
      productAspect: tyre.aspect,
      productDot: tyre.dot || null,
      productRim: tyre.rim,
      productPattern: tyre.pattern,
      productSection: tyre.section,
      productId: tyre.serialNumber || (entry?.serial === 'none' ? '' : null),
      internalProductId: tyre.serialNumber ? tyre.internalProductId : null,
      serialNumberImage: tyre.serialNumberImage,
      articleCode: tyre.articleCode,
      dotWeek: tyre.dotWeek,
      origin: tyre.origin,
      plantCode: tyre.plantCode,
    };
  });
