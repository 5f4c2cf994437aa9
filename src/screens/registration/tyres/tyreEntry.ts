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
  /** The number of pending look-ups. */
  looking: number;
  /** The error of the serial number look-up. The next `lookUp()` retries. */
  error?: RequestError;
}

export type OpenEntry = ReturnType<typeof openEntry>;

/**
 * Creates the state of an open tyre sheet, with its serial number and DOT code look-ups. When
 * either value changes, the fields that it filled in are cleared at once, and a late response for
 * the old value is ignored.
 */
export function openEntry(wheel: Wheel, entry: TyreEntry) {
  const store = createStore<EntryState>(() => ({ form: formOf(wheel, entry), looking: 0 }));
  const currentTyre = () => store.getState().form.tyre;
  const change = (update: (form: TyreForm) => TyreForm) =>
    store.setState(({ form }) => ({ form: update(form) }));
  const count = (more: number) => store.setState(({ looking }) => ({ looking: looking + more }));

  const running = new Set<Promise<void>>();
  /**
   * The values last looked up. Empty for an unaccepted tyre, whose look-up may not have finished.
   */
  const requested: { serialNumber?: string; dot?: string } = wheel.hasRegis
    ? { serialNumber: wheel.data.serialNumber, dot: wheel.data.dot }
    : {};
  /**
   * The tyre as it was opened, and the edits since. Both are reset when the serial number changes.
   */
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
    // A draft saved by an earlier app version may contain the product of another serial number.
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
