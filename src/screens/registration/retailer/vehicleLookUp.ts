import { findVehicle } from '@/api/vehicles';
import { ErrorCode } from '@/contract/errorCodes';
import { type VehicleOnFile } from '@/contract/vehicles';
import { isRefused, type RequestError } from '@/services/requestError';

import { type VehicleStep } from './markets/types';
import { noVehicle, type RetailerRecordStore } from './retailerRecords';

/** The result of a plate look-up. */
export interface PlateResult {
  vehicle?: VehicleOnFile;
  error?: RequestError;
}

export const hasActiveRegistration = ({ error }: PlateResult) =>
  error?.code === ErrorCode.REGISTRATION_ACTIVE_REGISTRATION_EXISTS;

/**
 * Looks up the vehicle and owner of a plate. Changing the plate immediately clears the data of the
 * previous one, and a late response for a previous plate is ignored.
 */
export function vehicleLookUp(step: VehicleStep, records: RetailerRecordStore) {
  const plateNow = () => records.read('vehicle').plateNumber;
  /** The plate to which the records belong. */
  let settled = plateNow();
  let lastLookUp: { plate: string; result: Promise<PlateResult | undefined> } | undefined;
  let lastError: unknown;

  async function fetchVehicle(plate: string): Promise<PlateResult | undefined> {
    try {
      return { vehicle: await findVehicle(plate) };
    } catch (error) {
      lastError = error;
      return isRefused(error) && error.isBusinessError ? { error } : undefined;
    }
  }

  function clearPreviousPlate() {
    const { plateNumber, plateHead, plateEnd, hasData } = records.read('vehicle');
    records.change({
      customer: undefined,
      purchase: undefined,
      // Keep a category, make or model that was chosen before the first plate was entered.
      ...((settled || hasData) && {
        vehicle: { ...noVehicle, plateNumber, plateHead, plateEnd },
      }),
    });
  }

  /** Looks up a plate and writes the vehicle and its owner to the records. */
  async function fetchAndApply(plate: string): Promise<PlateResult | undefined> {
    const result = await fetchVehicle(plate);
    if (plateNow() !== plate) return undefined;
    if (result?.vehicle) {
      applyVehicle(result.vehicle);
      applyOwner(result.vehicle);
    }
    return result;
  }

  function applyVehicle(found: VehicleOnFile) {
    const chosen = records.read('vehicle');
    records.change({
      vehicle: {
        ...chosen,
        hasData: step.knownBy.every((fact) => found[fact]),
        ...(step.category !== 'none' &&
          found.categoryId && { categoryId: found.categoryId, category: found.categoryName }),
        ...(found.manufacturerId && {
          brandId: found.manufacturerId,
          brand: found.manufacturerName,
          modelId: found.modelId,
          model: found.modelName,
        }),
        ...(step.companyCar && { companyCar: found.companyCar ?? false }),
      },
      ...(step.clearsTyres && { tyres: undefined }),
    });
  }

  const applyOwner = (found: VehicleOnFile) =>
    records.change({
      customer: {
        name: found.customerName ?? '',
        phone: found.phone ?? '',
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
    /** The error of the last failed request. */
    error: () => lastError,

    /** Call when the plate field loses focus. Looks up the plate if it is valid and has changed. */
    plateLeft(): Promise<PlateResult | undefined> | undefined {
      const vehicle = records.read('vehicle');
      const { plateNumber: plate, plateHead, plateEnd } = vehicle;
      const complete = step.plate.split ? plateHead && plateEnd : plate;
      if (!complete || plate === settled) return undefined;
      clearPreviousPlate();
      settled = plate;
      if (!step.plate.valid(vehicle)) return undefined;
      lastLookUp = { plate, result: fetchAndApply(plate) };
      return lastLookUp.result;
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
      if (requested) {
        lastLookUp = { plate, result: fetchAndApply(plate) };
        return lastLookUp.result;
      }
      const { customer } = records.get();
      if (customer && (!step.alwaysChecked || mayRepeat)) return {};
      const result = await fetchVehicle(plate);
      if (result?.vehicle && !customer) applyOwner(result.vehicle);
      return result;
    },
  };
}
