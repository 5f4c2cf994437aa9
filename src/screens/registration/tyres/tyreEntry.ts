import { createStore } from 'zustand/vanilla';

import { getProduct, getProductByDot } from '@/api/registration';
import { type RequestError, toResult } from '@/services/requestError';
import { sameId } from '@/services/sameId';

import { type Tyre, type TyreEntry, type Wheel } from './types';
import {
  applyDotInfo,
  applyProductInfo,
  applyUnknownSerial,
  formOf,
  type TyreForm,
  unlocked,
  withEntered,
  withoutDot,
  withoutProduct,
} from './tyreForm';

interface EntryState {
  form: TyreForm;
  /** How many look-ups are under way. */
  looking: number;
  /** Why nothing is known of the serial number in the field. The next look-up asks again. */
  error?: RequestError;
}

export type OpenEntry = ReturnType<typeof openEntry>;

/**
 * One tyre while its sheet is open, with the look-ups that its fields start. An answer belongs to
 * the value that was asked for: it counts only while the field still holds that, and what it has
 * filled in goes as soon as the value changes, whether or not the field is ever left.
 */
export function openEntry(wheel: Wheel, entry: TyreEntry) {
  const store = createStore<EntryState>(() => ({ form: formOf(wheel, entry), looking: 0 }));
  const currentTyre = () => store.getState().form.tyre;
  const change = (update: (form: TyreForm) => TyreForm) =>
    store.setState(({ form }) => ({ form: update(form) }));
  const count = (more: number) => store.setState(({ looking }) => ({ looking: looking + more }));

  const running = new Set<Promise<void>>();
  /** What was asked for last. Of a tyre that isn't accepted, no answer may have come. */
  const requested: { serialNumber?: string; dot?: string } = wheel.hasRegis
    ? { serialNumber: wheel.data.serialNumber, dot: wheel.data.dot }
    : {};
  /** What the sheet was opened with, and what has been entered since, for the number in the field. */
  let opened: Tyre | undefined = wheel.data;
  let entered: Partial<Tyre> = {};

  async function lookUpSerial(serial: string) {
    const { data: product, error } = await toResult(getProduct(serial));
    if (currentTyre().serialNumber !== serial) return;
    store.setState({ error });
    if (error) {
      requested.serialNumber = undefined;
      return lookUpDotIfNew();
    }
    // A draft of an earlier version may hold the facts of another number's product.
    const formerId = opened?.internalProductId;
    const foreign = formerId && !sameId(formerId, product?.id);
    const own = { ...(!foreign && opened), ...entered };
    change((form) =>
      withEntered(
        product ? applyProductInfo(form, product, entry) : applyUnknownSerial(form, entry),
        own,
      ),
    );
    requested.dot = product?.dot ? currentTyre().dot : undefined;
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
    if (product) change((form) => applyDotInfo(form, product));
  }

  function start(lookUp: Promise<void>) {
    running.add(lookUp);
    count(1);
    void lookUp.finally(() => {
      running.delete(lookUp);
      count(-1);
    });
  }

  function set(facts: Partial<Tyre>) {
    const { serialNumber = currentTyre().serialNumber, dot = currentTyre().dot } = facts;
    let { form, error } = store.getState();
    if (serialNumber !== form.tyre.serialNumber) {
      form = serialNumber ? withoutProduct(form, entry) : unlocked(form);
      error = requested.serialNumber = opened = undefined;
      entered = {};
    }
    if (dot !== currentTyre().dot) {
      form = withoutDot(form);
      requested.dot = undefined;
    }
    entered = { ...entered, ...facts };
    store.setState({ form: { ...form, tyre: { ...form.tyre, ...facts } }, error });
  }

  return {
    store,
    change,
    set,

    /** Asks about what is new in the serial number and the DOT code, and waits for all answers. */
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
