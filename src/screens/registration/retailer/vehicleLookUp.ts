import { findVehicle } from '@/api/vehicles';
import { ErrorCode } from '@/contract/errorCodes';
import { type VehicleOnFile } from '@/contract/vehicles';
import { isRefused, type RequestError } from '@/services/requestError';

import { type VehicleStep } from './markets/types';
import { noVehicle, type RetailerRecordStore } from './retailerRecords';

/** What the service says about a plate. */
export interface PlateResult {
  vehicle?: VehicleOnFile;
  error?: RequestError;
}

export const hasActiveRegistration = ({ error }: PlateResult) =>
  error?.code === ErrorCode.REGISTRATION_ACTIVE_REGISTRATION_EXISTS;

/**
 * Finds the vehicle and the owner of a plate. The plate ties them to the registration: with another
 * plate all that belonged to the former one goes at once, and an answer counts only while its plate
 * stands in the record.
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
      // What is chosen before there is a plate belongs to the first one.
      ...((settled || hasData) && {
        vehicle: { ...noVehicle, plateNumber, plateHead, plateEnd },
      }),
    });
  }

  /** Asks for a plate that is new here, and takes the vehicle into the records. */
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
    /** Why there was no answer. */
    error: () => lastError,

    /** The plate has been left. Asks the service if it is a whole one and another than before. */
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
     * What is known of the plate before the wizard goes on: the answer on its way, or a new one
     * where nobody has asked or the request has failed. Nothing when this request fails too.
     */
    async confirm(mayRepeat: boolean): Promise<PlateResult | undefined> {
      const plate = plateNow();
      const requested = lastLookUp?.plate === plate;
      const earlier = requested ? await lastLookUp?.result : undefined;
      // Any other refusal may mean "unknown plate" as well as a passing error.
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
