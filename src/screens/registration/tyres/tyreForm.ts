import { type Product } from '@/contract/registration';
import { allFacts, type Fact, sizeParts } from '@/services/tyreFacts';

import { type ManualPart, type Tyre, type TyreEntry, type Wheel } from './types';
import { blankTyre } from './wheels';

type Detail = keyof Tyre;

/** What a look-up found. It applies only while the tyre has that serial number or DOT code. */
interface Found {
  of: string;
  /** The details that the product has. */
  details: Partial<Tyre>;
  /** Those that the user can't change. */
  locked: readonly Fact[];
}

/**
 * A tyre while it is being entered. The user's entries and what was found are kept apart, so that
 * correcting a serial number or DOT code clears only what that had filled in.
 */
export interface TyreForm {
  entered: Tyre;
  bySerial: Found;
  byDot: Found;
  /** The open step of the manual form. Undefined while the regular form is shown. */
  manual?: ManualPart;
  /** Whether to show the notice that explains why the manual form opened. */
  notice: boolean;
}

const only = (tyre: Partial<Tyre>, wanted: (detail: Detail) => unknown): Partial<Tyre> =>
  Object.fromEntries(Object.entries(tyre).filter(([detail]) => wanted(detail as Detail)));

const namesOf = (tyre: Partial<Tyre>) => Object.keys(tyre) as Detail[];

const productFacts: readonly Detail[] = ['pattern', ...sizeParts];
const productCodes: readonly Detail[] = ['internalProductId', 'articleCode', 'origin', 'plantCode'];

/** Opens the form for a wheel. Its fields are all open until something is looked up. */
export function formOf({ data, found, manualInput }: Wheel, { manual }: TyreEntry): TyreForm {
  // Drafts saved by earlier app versions don't say what was found. A tyre entered by hand has no
  // codes, and only a product found by its serial number has an id.
  const known = productCodes.some((code) => data[code]) ? [...productFacts, ...productCodes] : [];
  const earlier = data.internalProductId
    ? { serialNumber: known, dot: [] }
    : { serialNumber: [], dot: known };
  const { serialNumber, dot } = found ?? earlier;
  const foundFor = (of: string, names: readonly Detail[]): Found => ({
    of,
    details: only(data, (detail) => names.includes(detail)),
    locked: [],
  });
  const bySerial = foundFor(data.serialNumber, serialNumber);
  const byDot = foundFor(data.dot, dot);
  return {
    entered: {
      ...data,
      ...only(blankTyre, (detail) => detail in bySerial.details || detail in byDot.details),
    },
    bySerial,
    byDot,
    manual: manualInput ? manual?.parts[0] : undefined,
    notice: false,
  };
}

/**
 * Puts the tyre together. The product of its serial number takes priority over the user's entries,
 * and that of its DOT code only fills in what is missing.
 */
export function tyreOf({ entered, bySerial, byDot }: TyreForm) {
  const serial = bySerial.of === entered.serialNumber ? bySerial : none;
  const tyre = { ...entered, ...serial.details };
  const dot = byDot.of === tyre.dot ? byDot : none;
  const missing = only(dot.details, (detail) => !tyre[detail]);
  return {
    tyre: { ...tyre, ...missing },
    locked: [...serial.locked, ...dot.locked.filter((fact) => fact in missing)],
    found: { serialNumber: namesOf(serial.details), dot: namesOf(missing) },
  };
}

const none: Found = { of: '', details: {}, locked: [] };

/** Applies what the user entered. It replaces what was found in a field that is open. */
export function withEntered(form: TyreForm, entered: Partial<Tyre>): TyreForm {
  const withoutChanged = (found: Found): Found => {
    const changed = namesOf(found.details).filter(
      (detail) => detail in entered && !found.locked.some((fact) => fact === detail),
    );
    // With another pattern or size it is another product.
    const other = changed.some((detail) => productFacts.includes(detail)) ? productCodes : [];
    const left = (detail: Detail) => !changed.includes(detail) && !other.includes(detail);
    return { ...found, details: only(found.details, left) };
  };
  return {
    ...form,
    entered: { ...form.entered, ...entered },
    bySerial: withoutChanged(form.bySerial),
    byDot: withoutChanged(form.byDot),
  };
}

/** Applies the response for a serial number. Without a product, the service doesn't know it. */
export function withSerial(
  form: TyreForm,
  serial: string,
  product: Product | null,
  { dot, manual }: TyreEntry,
  /** What the user has typed while waiting, which stays. */
  typed?: 'dot' | 'dotWeek',
): TyreForm {
  const withoutDot = dot === 'none' || typed === 'dot';
  const withoutWeek = withoutDot || dot === 'code' || typed === 'dotWeek';
  const bySerial = foundIn(serial, {
    ...product,
    ...(withoutDot && { dot: undefined }),
    ...(withoutWeek && { dotWeek: undefined }),
  });
  if (product) return { ...form, bySerial, manual: undefined };
  const opensManual = manual && !form.manual && serial.length === 10;
  return { ...form, bySerial, ...(opensManual && { manual: manual.parts[0], notice: true }) };
}

/** Applies the response for a DOT code, which several products may share. */
export const withDot = (form: TyreForm, dot: string, product: Product): TyreForm => ({
  ...form,
  byDot: foundIn(dot, { ...product, id: undefined, dot: undefined, dotWeek: undefined }),
});

function foundIn(of: string, product: Product): Found {
  const { width: section, aspectRatio: aspect, rimSize: rim, id: internalProductId } = product;
  const { pattern, dot, dotWeek, articleCode, origin, plantCode } = product;
  const codes = { internalProductId, articleCode, origin, plantCode };
  const all: Partial<Tyre> = { dot, dotWeek, pattern, section, aspect, rim, ...codes };
  const details = only(all, (detail) => all[detail]);
  return {
    of,
    details,
    // An incomplete week would fail validation, so it stays editable.
    locked: allFacts.filter(
      (fact) => fact in details && (fact !== 'dotWeek' || dotWeek?.length === 4),
    ),
  };
}
