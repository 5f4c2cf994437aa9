import { createStore } from 'zustand/vanilla';

import { findPlate } from '@/api/normalWarranty';
import { positions } from '@/components/tyres/wheels';
import { type PlateForm } from '@/components/vehicle/plates';
import { type PlateOnFile } from '@/contract/normalWarranty';
import { type RequestError, toResult } from '@/services/requestError';

import { registeredTyre } from './caseTyre';
import { type Owner, type WarrantyRecords } from './records';

/**
 * Looks up the vehicle, owner and registered tyres of a plate. When the plate changes, the values
 * from the look-up are cleared and those that the retailer typed are kept.
 */
export function plateLookUp(form: PlateForm, records: WarrantyRecords) {
  const store = createStore<{ looking?: boolean; error?: RequestError }>(() => ({}));
  let pending: { plate: string; done: Promise<void> } | undefined;

  async function fetchPlate(plate: string) {
    store.setState({ looking: true });
    const { data, error } = await toResult(findPlate(plate));
    if (pending?.plate !== plate) return;
    pending = undefined;
    const counts = isWanted(plate);
    store.setState({ error: counts ? error : undefined }, true);
    if (counts && !error) applyResult(records, plate, data ?? {});
  }

  function isWanted(plate: string) {
    const { ticked, counts } = records.read('zeroMileage');
    const known = records.read('found').plate === plate;
    return records.read('owner').plateNumber === plate && !known && !(ticked && counts);
  }

  return {
    store,

    /** Looks up the current plate unless its result is already loaded, and waits for it. */
    async settle(): Promise<void> {
      const owner = records.read('owner');
      const plate = owner.plateNumber;
      if (plate === pending?.plate) return pending.done;
      pending = undefined;
      store.setState({}, true);
      if (plate && plate === records.read('found').plate) return;
      clearResult(records);
      if (!form.valid(owner)) return;
      pending = { plate, done: fetchPlate(plate) };
      return pending.done;
    },
  };
}

function applyResult(records: WarrantyRecords, plate: string, onFile: PlateOnFile) {
  const { companyCar: _, ...vehicle } = onFile.vehicle ?? {};
  const { name, ...customer } = onFile.customer ?? {};
  const facts: Partial<Owner> = { ...vehicle, ...customer, ...(name && { customerName: name }) };
  const entered = records.read('owner');
  const otherMake = facts.manufacturerId && facts.manufacturerId !== entered.manufacturerId;
  const registered = (onFile.registrationItems ?? []).map(registeredTyre);
  records.change({
    found: { plate, facts },
    owner: { ...entered, ...(otherMake && noModel), ...facts },
    tyres: [...records.read('tyres'), ...registered].slice(0, positions.length),
  });
}

function clearResult(records: WarrantyRecords) {
  const { facts } = records.read('found');
  const cleared = Object.fromEntries(Object.keys(facts).map((fact) => [fact, undefined]));
  records.change({
    found: undefined,
    owner: { ...records.read('owner'), ...cleared, ...(facts.manufacturerId && noModel) },
    tyres: records.read('tyres').filter(({ onFile }) => !onFile),
  });
}

const noModel = { modelId: undefined, modelName: undefined };
