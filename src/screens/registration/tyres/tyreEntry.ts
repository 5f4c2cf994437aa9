import { createStore } from 'zustand/vanilla';

import { getProduct, getProductByDot } from '@/api/registration';

import {
  applyDotInfo,
  applyProductInfo,
  applyUnknownSerial,
  formOf,
  manualWhereOffered,
  type TyreForm,
  withoutDot,
  withoutProduct,
} from './tyreForm';
import { type Tyre, type TyreEntry, type Wheel } from './types';

interface EntryState {
  form: TyreForm;
  /** How many look-ups are under way. */
  looking: number;
}

export type OpenEntry = ReturnType<typeof openEntry>;

/**
 * One tyre while its sheet is open, with the look-ups that its fields start. An answer belongs to
 * the value that was asked for: it counts only while the field still holds that.
 */
export function openEntry(wheel: Wheel, entry: TyreEntry) {
  const store = createStore<EntryState>(() => ({ form: formOf(wheel, entry), looking: 0 }));
  const change = (update: (form: TyreForm) => TyreForm) =>
    store.setState(({ form }) => ({ form: update(form) }));
  const count = (more: number) => store.setState(({ looking }) => ({ looking: looking + more }));

  const running = new Set<Promise<void>>();
  const before = wheel.data;
  /** What was asked for last; a field that is left unchanged asks nothing. */
  const asked: { serialNumber?: string; dot?: string } = {
    // The sheet may have been closed before there was an answer.
    serialNumber:
      wheel.hasRegis || before.internalProductId !== null ? before.serialNumber : undefined,
    dot: before.dot,
  };

  const holds = (fact: 'serialNumber' | 'dot', value: string) =>
    store.getState().form.tyre[fact] === value;

  async function askForSerial(serial: string) {
    const product = await getProduct(serial).catch(() => undefined);
    if (!holds('serialNumber', serial)) return;
    if (product === undefined) {
      asked.serialNumber = undefined;
      return change((form) => withoutProduct(form, entry));
    }
    change((form) => {
      if (product) return applyProductInfo(form, product, entry);
      // What was entered by hand for this very number stays.
      const own = serial === before.serialNumber && form.source !== 'serial';
      return (own ? manualWhereOffered : applyUnknownSerial)(form, entry);
    });
    asked.dot = store.getState().form.tyre.dot;
  }

  async function askForDot(dot: string) {
    const product = await getProductByDot(dot).catch(() => undefined);
    if (!holds('dot', dot)) return;
    if (product === undefined) asked.dot = undefined;
    change((form) => (product ? applyDotInfo(form, product) : withoutDot(form)));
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
    set: (facts: Partial<Tyre>) =>
      change((form) => ({ ...form, tyre: { ...form.tyre, ...facts } })),

    /** Asks about what is new in the serial number and the DOT code, and waits for all answers. */
    async lookUp() {
      const { serialNumber, dot } = store.getState().form.tyre;
      if (serialNumber !== asked.serialNumber) {
        asked.serialNumber = serialNumber;
        if (serialNumber) start(askForSerial(serialNumber));
        else change((form) => withoutProduct(form, entry));
      }
      if (dot !== asked.dot) {
        asked.dot = dot;
        if (dot) start(askForDot(dot));
        else change(withoutDot);
      }
      await Promise.all(running);
    },
  };
}
