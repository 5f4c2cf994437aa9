import { createStore } from 'zustand/vanilla';

import { findVehicle } from '@/api/vehicles';
import { ErrorCode } from '@/contract/errorCodes';
import { type VehicleOnFile } from '@/contract/vehicles';
import { isRefused, type RequestError } from '@/services/requestError';
import { sameId } from '@/services/sameId';

import { type VehicleStep } from './markets/types';
import {
  noCustomer,
  noVehicle,
  type RetailerRecordStore,
  vehicleFacts,
  type VehicleRecord,
} from './retailerRecords';

/** The result of a plate look-up. */
export interface PlateResult {
  vehicle?: VehicleOnFile;
  error?: RequestError;
}

export const hasActiveRegistration = ({ error }: PlateResult) =>
  error?.code === ErrorCode.REGISTRATION_ACTIVE_REGISTRATION_EXISTS;

/** The facts that every market's form shows. */
const shownFacts = ['brandId', 'modelId', 'companyCar'] as const;

/**
 * Looks up the vehicle and owner of a plate. Changing the plate immediately clears the data of the
 * previous one, and a late response for a previous plate is ignored.
 */
export function vehicleLookUp(step: VehicleStep, records: RetailerRecordStore) {
  const store = createStore<{ looking?: object }>(() => ({}));
  const vehicleNow = () => records.read('vehicle');
  const plateNow = () => vehicleNow().plateNumber;
  /** The plate to which the records belong. */
  let settled = plateNow();
  /** Whether that plate was there when the step opened, as in a draft. */
  let resumed = true;
  let lastLookUp:
    { plate: string; result: Promise<PlateResult | undefined>; failed?: boolean } | undefined;
  let lastError: unknown;
  /** The vehicle as it was before its plate changed, until `hasEmptied` has compared it. */
  let previous: VehicleRecord | undefined;

  async function fetchVehicle(plate: string): Promise<PlateResult | undefined> {
    try {
      return { vehicle: await findVehicle(plate) };
    } catch (error) {
      lastError = error;
      return isRefused(error) && error.isBusinessError ? { error } : undefined;
    }
  }

  function clearPreviousPlate() {
    const vehicle = vehicleNow();
    const { plateNumber, plateHead, plateEnd, hasData } = vehicle;
    if (vehicle.categoryId || shownFacts.some((fact) => vehicle[fact])) previous = vehicle;
    records.change({
      customer: undefined,
      purchase: undefined,
      // Keep a category, make or model that was chosen before the first plate was entered.
      ...((settled || hasData) && {
        vehicle: { ...noVehicle, plateNumber, plateHead, plateEnd },
      }),
    });
  }

  function startLookUp(plate: string) {
    const isLast = () => lookUp === lastLookUp;
    const lookUp: typeof lastLookUp = { plate, result: fetchAndApply(plate, isLast) };
    lastLookUp = lookUp;
    store.setState({ looking: lookUp });
    void lookUp.result.then((result) => {
      lookUp.failed = !result;
      if (isLast()) store.setState({ looking: undefined });
    });
    return lookUp.result;
  }

  /** Looks up a plate and writes the vehicle and its owner to the records. */
  async function fetchAndApply(
    plate: string,
    isLast: () => boolean,
  ): Promise<PlateResult | undefined> {
    const result = await fetchVehicle(plate);
    if (!isLast() || plateNow() !== plate) return undefined;
    if (result?.vehicle) applyVehicle(result.vehicle);
    return result;
  }

  function applyVehicle(found: VehicleOnFile) {
    const entered = vehicleNow();
    const onFile: Partial<VehicleRecord> = {
      ...(step.category !== 'none' && {
        categoryId: found.categoryId,
        category: found.categoryName,
      }),
      brandId: found.manufacturerId,
      brand: found.manufacturerName,
      modelId: found.modelId,
      model: found.modelName,
    };
    const known = step.knownBy.every((fact) => found[fact]);
    // What a draft contains is kept, and so is what was chosen for a vehicle that isn't fully known.
    const sources = known && !resumed ? [onFile, entered] : [entered, onFile];
    const category = sources.find(({ categoryId }) => categoryId);
    const make = sources.find(({ brandId }) => brandId);
    const model = sources.find(({ brandId, modelId }) => modelId && sameId(brandId, make?.brandId));
    const vehicle: VehicleRecord = {
      ...entered,
      ...{ categoryId: category?.categoryId, category: category?.category },
      ...{ brandId: make?.brandId, brand: make?.brand },
      ...{ modelId: model?.modelId, model: model?.model },
      ...(step.companyCar && { companyCar: entered.companyCar ?? found.companyCar ?? false }),
    };
    const locked = vehicleFacts.filter((fact) => onFile[fact]);
    const isSame = locked.every((fact) => sameId(vehicle[fact], onFile[fact]));
    records.change({
      vehicle: { ...vehicle, hasData: known && isSame, locked },
      ...(step.clearsTyres && !resumed && { tyres: undefined }),
    });
    if (previous?.hasData) previous = undefined;
    // The id of a vehicle on file isn't sent with a draft that describes another vehicle.
    applyOwner({ ...found, ...(known && !isSame && { customerVehiclesId: undefined }) });
  }

  /** An owner without a number can't be told from another customer, so nobody is filled in. */
  const applyOwner = (found: VehicleOnFile) =>
    records.change({
      customer: !found.phone
        ? noCustomer
        : {
            name: found.customerName ?? '',
            phone: found.phone,
            postalCode: found.postalCode ?? '',
            city: found.city ?? '',
            address: found.address ?? '',
            hasData: true,
            customerId: found.customerId,
            customerVehiclesId: found.customerVehiclesId,
            email: found.email,
          },
    });

  return {
    /** `looking` is set during a look-up. */
    store,

    /** The error of the last failed request. */
    error: () => lastError,

    /**
     * Call when the step opens. Looks up the plate of a draft that was saved without its result.
     */
    resume(): Promise<unknown> | undefined {
      const vehicle = vehicleNow();
      const hasResult = vehicle.hasData || records.get().customer;
      if (hasResult || !step.plate.valid(vehicle)) return undefined;
      return startLookUp(vehicle.plateNumber);
    },

    /**
     * Call when the user is done with the plate field. Looks up the plate if it is valid and has
     * changed, or if its look-up has failed and `retries` is set.
     */
    plateLeft(retries = false): Promise<PlateResult | undefined> | undefined {
      const vehicle = vehicleNow();
      const { plateNumber: plate, plateHead, plateEnd } = vehicle;
      const complete = step.plate.split ? plateHead && plateEnd : plate;
      if (!complete || (plate === settled && !(retries && lastLookUp?.failed))) return undefined;
      if (plate !== settled) {
        clearPreviousPlate();
        settled = plate;
        resumed = false;
      }
      return step.plate.valid(vehicle) ? startLookUp(plate) : undefined;
    },

    /**
     * Whether a new plate has emptied a field since this was last called. With `byHand`, only what
     * the retailer had entered counts, not what was or is on file.
     */
    hasEmptied(byHand = false): boolean {
      if (byHand && (previous?.hasData || vehicleNow().hasData)) return false;
      const [before, now] = [previous, vehicleNow()];
      previous = undefined;
      const emptied = (fact: keyof VehicleRecord) => Boolean(before?.[fact] && !now[fact]);
      return shownFacts.some(emptied) || (step.category !== 'hidden' && emptied('categoryId'));
    },

    /**
     * The vehicle that the retailer saw last. If a changed plate has just emptied what was entered,
     * and its own vehicle isn't there yet, that is the one from before the change.
     */
    lastShown(): VehicleRecord {
      const isMissing = store.getState().looking || lastLookUp?.failed;
      return (isMissing && !previous?.hasData && previous) || vehicleNow();
    },

    /**
     * Returns the plate's result before the wizard continues. Waits for a pending request, or sends
     * a new one if there was none or it failed. Returns undefined if that fails too.
     */
    async confirm(mayRepeat: boolean): Promise<PlateResult | undefined> {
      const plate = plateNow();
      const requested = lastLookUp?.plate === plate;
      const earlier = requested ? await lastLookUp?.result : undefined;
      // Retry after any other rejection: it could be a temporary error and not "unknown plate".
      if (earlier && (!earlier.error || hasActiveRegistration(earlier))) return earlier;
      if (requested) return startLookUp(plate);
      const { customer } = records.get();
      if (customer && (!step.alwaysChecked || mayRepeat)) return {};
      const result = await fetchVehicle(plate);
      if (result?.vehicle && !customer) applyOwner(result.vehicle);
      return result;
    },
  };
}
