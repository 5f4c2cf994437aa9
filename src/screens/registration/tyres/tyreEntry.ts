import { createStore } from 'zustand/vanilla';

import { getProduct, getProductByDot } from '@/api/registration';
import { type RequestError, toResult } from '@/services/requestError';

import { type Tyre, type TyreEntry, type Wheel } from './types';
import { formOf, type TyreForm, tyreOf, withDot, withEntered, withSerial } from './tyreForm';

interface EntryState {
  form: TyreForm;
  /** The number of pending look-ups. */
  looking: number;
  /** The error of the serial number look-up. The next `lookUp()` retries. */
  error?: RequestError;
}

export type OpenEntry = ReturnType<typeof openEntry>;

/**
 * Creates the state of an open tyre sheet, with its serial number and DOT code look-ups. A late
 * response for a value that has changed since is ignored.
 */
export function openEntry(wheel: Wheel, entry: TyreEntry) {
  const store = createStore<EntryState>(() => ({ form: formOf(wheel, entry), looking: 0 }));
  const currentTyre = () => tyreOf(store.getState().form).tyre;
  const change = (update: (form: TyreForm) => TyreForm) =>
    store.setState(({ form }) => ({ form: update(form) }));
  const count = (more: number) => store.setState(({ looking }) => ({ looking: looking + more }));

  const running = new Set<Promise<void>>();
  /**
   * The values last looked up. Empty if the sheet was closed before anything was found, because the
   * look-up may not have finished.
   */
  const requested: { serialNumber?: string; dot?: string } =
    wheel.hasRegis || wheel.found?.serialNumber.length
      ? { serialNumber: wheel.data.serialNumber, dot: wheel.data.dot }
      : {};
  // If the DOT code's product is known, looking it up again would undo the user's corrections.
  const { byDot } = store.getState().form;
  if (Object.keys(byDot.details).length > 0) requested.dot = byDot.of;

  let lastRequest: ReturnType<typeof getProduct> | undefined;
  async function lookUpSerial(serial: string) {
    const before = currentTyre();
    const request = (lastRequest = getProduct(serial));
    const { data: product, error } = await toResult(request);
    const tyre = currentTyre();
    if (request !== lastRequest || tyre.serialNumber !== serial) return;
    store.setState({ error });
    if (error) {
      requested.serialNumber = undefined;
      return lookUpDotIfNew();
    }
    const typed = (['dot', 'dotWeek'] as const).find(
      (fact) => tyre[fact] && tyre[fact] !== before[fact],
    );
    change((form) => withSerial(form, serial, product, entry, typed));
    if (product?.dot) requested.dot = currentTyre().dot;
    lookUpDotIfNew();
  }

  function lookUpDotIfNew() {
    const { dot } = currentTyre();
    if (dot === requested.dot) return;
    requested.dot = dot;
    if (dot) start(lookUpDot(dot));
  }

  async function lookUpDot(dot: string) {
    const product = await getProductByDot(dot).catch(() => undefined);
    if (currentTyre().dot !== dot) return;
    if (product === undefined) requested.dot = undefined;
    if (product) change((form) => withDot(form, dot, product));
  }

  function start(lookUp: Promise<void>) {
    running.add(lookUp);
    count(1);
    void lookUp.finally(() => {
      running.delete(lookUp);
      count(-1);
    });
  }

  return {
    store,
    change,

    /** Changes what the user has entered. */
    set(facts: Partial<Tyre>) {
      const before = currentTyre();
      change((form) => withEntered(form, facts));
      const { serialNumber, dot } = currentTyre();
      if (dot !== before.dot) requested.dot = undefined;
      if (serialNumber === before.serialNumber) return;
      requested.serialNumber = undefined;
      store.setState({ error: undefined });
    },

    /** Looks up the serial number and DOT code if they changed, and waits for all responses. */
    async lookUp() {
      const { serialNumber } = currentTyre();
      if (serialNumber && serialNumber !== requested.serialNumber) {
        requested.serialNumber = serialNumber;
        start(lookUpSerial(serialNumber));
      } else {
        lookUpDotIfNew();
      }
      while (running.size > 0) await Promise.all(running);
    },
  };
}
