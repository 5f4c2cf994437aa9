import { createStore } from 'zustand/vanilla';

import { findPlate } from '@/api/normalWarranty';
import { positions } from '@/components/tyres/wheels';
import { type PlateForm } from '@/components/vehicle/plates';
import { type PlateOnFile } from '@/contract/normalWarranty';
import { type RequestError, toResult } from '@/services/requestError';

import { registeredTyre } from './caseTyre';
import { isForOwner, tyresOf, type WarrantyRecords } from './records';

/** Looks up the vehicle, owner and registered tyres of a plate. */
export function plateLookUp(form: PlateForm, records: WarrantyRecords) {
  const store = createStore<{ looking?: boolean; error?: RequestError }>(() => ({}));
  let pending: { plate: string; done?: Promise<void> } | undefined;

  async function fetchPlate(started: { plate: string }) {
    const { plate } = started;
    store.setState({ looking: true });
    const { data, error } = await toResult(findPlate(plate));
    if (pending !== started) return;
    pending = undefined;
    const counts = plate === records.read('owner').plateNumber;
    store.setState({ error: counts ? error : undefined }, true);
    if (counts && !error) saveResult(records, plate, data ?? {});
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
      const found = records.read('found');
      if (plate && plate === found.plate) return;
      // The owner's number goes with them, even if it was typed.
      const phone = isForOwner(owner, found) ? undefined : owner.phone || undefined;
      records.change({ owner: { ...owner, phone }, found: undefined });
      if (!form.valid(owner)) return;
      pending = { plate };
      pending.done = fetchPlate(pending);
      return pending.done;
    },
  };
}

function saveResult(records: WarrantyRecords, plate: string, onFile: PlateOnFile) {
  const { companyCar: _, ...vehicle } = onFile.vehicle ?? {};
  const { name, ...customer } = onFile.customer ?? {};
  const tyres = records.read('tyres');
  const typed = tyresOf(tyres).map(({ facts }) => facts.serialNumber);
  const registered = (onFile.registrationItems ?? [])
    .slice(0, positions.length)
    .filter(({ productId }) => !productId || !typed.includes(productId))
    .map((tyre) => registeredTyre(tyre, plate));
  records.change({
    found: { plate, vehicle, customer: { ...customer, ...(name && { customerName: name }) } },
    // A plate that is entered again still has its tyres, as the retailer left them.
    ...(!tyres.some((tyre) => tyre.plate === plate) && { tyres: [...tyres, ...registered] }),
  });
}
