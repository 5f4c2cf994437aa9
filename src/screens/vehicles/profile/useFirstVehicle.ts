import { useRef, useState } from 'react';

import { customerVehicles, findVehicleFacts, vehicleCategories } from '@/api/vehicles';
import { finishedPlate, hasAllParts } from '@/components/vehicle/plates';
import { withLoneCategory } from '@/components/vehicle/VehicleFields';
import { type VehicleFacts } from '@/contract/vehicles';
import { trackLookUp } from '@/services/fieldLookUps';
import { useQuery } from '@/services/queries';

import {
  finishedVehicle,
  initialVehicleState,
  plateOf,
  type VehicleEntry,
  type VehicleState,
} from '../vehicleForm';
import { type FirstVehicle } from './types';

export type FirstVehicleControls = NonNullable<ReturnType<typeof useFirstVehicle>>;

/**
 * The state of the profile screen's vehicle. Starts with the customer's first vehicle, if any, and
 * is filled in by the plate look-up.
 */
export function useFirstVehicle(form: FirstVehicle | undefined) {
  const owned = useQuery(form && customerVehicles()).data;
  const categories = useQuery(form?.sends.includes('category') && vehicleCategories()).data;
  // Set on the first edit, so that a vehicle list that loads late can't overwrite it. Async code
  // reads the current value from the ref.
  const [touched, setTouched] = useState<VehicleState>();
  const latest = useRef(touched);
  const lastLookUp = useRef<{ plate: string; failed?: boolean }>(undefined);
  const [looking, setLooking] = useState<string>();
  if (!form) return undefined;

  const untouched = initialVehicleState(form, owned?.[0]);
  const now = () => latest.current ?? untouched;
  const withCategory = (state: VehicleState) => ({
    ...state,
    entry: withLoneCategory(state.entry, categories),
  });

  const change = (changes: Partial<VehicleEntry>) => {
    latest.current = { ...now(), entry: { ...now().entry, ...changes } };
    setTouched(latest.current);
  };

  const lookUp = async (plate: string) => {
    const request: typeof lastLookUp.current = { plate };
    lastLookUp.current = request;
    const before = now().entry;
    setLooking(plate);
    const found = await findVehicleFacts(plate).catch(() => undefined);
    setLooking((last) => (last === plate ? undefined : last));
    const { entry } = now();
    if (plateOf(form, entry) !== plate) {
      if (lastLookUp.current === request) lastLookUp.current = undefined;
      return;
    }
    if (found === undefined) {
      request.failed = true;
      return;
    }
    // Don't overwrite what the user selected while the request was pending.
    if (entry.categoryId === before.categoryId && found) {
      change({ categoryId: found.categoryId, categoryName: found.categoryName });
    }
    const unchanged = (['manufacturerId', 'modelId', 'companyCar'] as const).every(
      (fact) => entry[fact] === before[fact],
    );
    if (unchanged && (found || form.unknownPlateClears)) {
      change({ ...noMake, companyCar: false, ...(found && withoutCategory(found)) });
    }
  };

  const state = withCategory(touched ?? untouched);
  return {
    form,
    state,
    /** The customer's vehicles, once loaded. */
    owned,
    looking: looking === plateOf(form, state.entry),
    change: (changes: Partial<VehicleEntry>) =>
      change(form.categoryClears && 'categoryId' in changes ? { ...changes, ...noMake } : changes),

    /**
     * Call when the user is done with the plate field. Looks up the plate if it is valid and has
     * changed, or if its look-up has failed and `retries` is set.
     */
    plateLeft(retries = false) {
      const { entry, locked } = now();
      const left = finishedPlate(form.plate, entry);
      if (locked || !hasAllParts(form.plate, left) || !form.plate.valid(left)) return;
      const plate = plateOf(form, left);
      const last = lastLookUp.current;
      if (last?.plate === plate && !(retries && last.failed)) return;
      change(left);
      trackLookUp(lookUp(plate));
    },

    /** Returns the vehicle to validate and send. Until `lookUpsDone`, a look-up may change it. */
    finished: () => finishedVehicle(form, withCategory(now())),
  };
}

const noMake: VehicleFacts = {
  manufacturerId: undefined,
  manufacturerName: undefined,
  modelId: undefined,
  modelName: undefined,
};

const withoutCategory = ({ categoryId, categoryName, ...facts }: VehicleFacts) => facts;
