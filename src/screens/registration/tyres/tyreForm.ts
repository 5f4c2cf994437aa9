import { type Product } from '@/contract/registration';
import { allFacts, type Fact, sizeParts } from '@/services/tyreFacts';

import { type ManualPart, type Tyre, type TyreEntry, type Wheel } from './types';
import { blankTyre } from './wheels';

/** A tyre while it is being entered. */
export interface TyreForm {
  tyre: Tyre;
  /** Where the product data came from. The serial number takes priority over the DOT code. */
  source: 'serial' | 'dot' | 'hand';
  /** The fields that a look-up filled in, which are read-only. */
  locked: Fact[];
  /** The open step of the manual form. Undefined while the regular form is shown. */
  manual?: ManualPart;
  /** Whether to show the notice that explains why the manual form opened. */
  notice: boolean;
}

export const formOf = ({ data, manualInput }: Wheel, { manual }: TyreEntry): TyreForm => ({
  tyre: data,
  source: 'hand',
  locked: [],
  manual: manualInput ? manual?.parts[0] : undefined,
  notice: false,
});

const found = (tyre: Tyre, facts: readonly Fact[]) => facts.filter((fact) => tyre[fact]);

/** Applies the product found by serial number. Fields that the product lacks are cleared. */
export function applyProductInfo(form: TyreForm, product: Product, entry: TyreEntry): TyreForm {
  const hasDotField = entry.dot !== 'none';
  const hasWeekField = hasDotField && entry.dot !== 'code';
  const tyre: Tyre = {
    ...form.tyre,
    pattern: product.pattern ?? '',
    section: product.width ?? 0,
    aspect: product.aspectRatio ?? 0,
    rim: product.rimSize ?? 0,
    internalProductId: product.id ?? null,
    articleCode: product.articleCode ?? '',
    origin: product.origin ?? '',
    plantCode: product.plantCode ?? '',
    dot: (hasDotField && product.dot) || '',
    dotWeek: (hasWeekField && product.dotWeek) || '',
  };
  return {
    ...form,
    tyre,
    source: 'serial',
    // An incomplete week would fail validation, so it stays editable.
    locked: found(tyre, ['dot', 'pattern', ...sizeParts]).concat(
      tyre.dotWeek.length === 4 ? ['dotWeek'] : [],
    ),
    manual: undefined,
  };
}

/** Handles an unknown serial number: clears the previous product and may open the manual form. */
export const applyUnknownSerial = (form: TyreForm, entry: TyreEntry): TyreForm =>
  manualWhereOffered({ ...applyProductInfo(form, {}, entry), source: 'hand', locked: [] }, entry);

/** Opens the manual form if the market has one and the serial number is complete. */
const manualWhereOffered = (form: TyreForm, { manual }: TyreEntry): TyreForm =>
  manual && form.tyre.serialNumber.length === 10
    ? { ...form, manual: manual.parts[0], notice: true }
    : form;

/** Restores the values entered by hand in the fields that the look-up didn't fill in. */
export function withEntered(form: TyreForm, entered: Partial<Tyre>): TyreForm {
  const open = allFacts.filter((fact) => entered[fact] && !form.locked.includes(fact));
  const facts = Object.fromEntries(open.map((fact) => [fact, entered[fact]]));
  return { ...form, tyre: { ...form.tyre, ...facts } };
}

/** Clears the product of the previous serial number. */
export const withoutProduct = (form: TyreForm, entry: TyreEntry): TyreForm =>
  form.source === 'serial' || form.tyre.internalProductId !== null
    ? { ...applyProductInfo(form, {}, entry), source: 'hand', locked: [] }
    : form;

/** Unlocks the product's fields when the serial number is emptied. Their values are kept. */
export const unlocked = (form: TyreForm): TyreForm =>
  form.source === 'serial' ? { ...form, source: 'hand', locked: [] } : form;

/** Clears the fields that the previous DOT code filled in. */
export function withoutDot(form: TyreForm): TyreForm {
  if (form.source !== 'dot') return form;
  const given = [...form.locked, 'articleCode', 'origin', 'plantCode'] as const;
  const cleared = Object.fromEntries(given.map((fact) => [fact, blankTyre[fact]]));
  return { ...form, tyre: { ...form.tyre, ...cleared }, source: 'hand', locked: [] };
}

/** Applies the product found by DOT code to the fields that the serial number didn't fill in. */
export function applyDotInfo(before: TyreForm, product: Product): TyreForm {
  const form = withoutDot(before);
  const bySerial = form.source === 'serial';
  const { tyre } = form;
  const given: Partial<Tyre> = {
    section: product.width ?? 0,
    aspect: product.aspectRatio ?? 0,
    rim: product.rimSize ?? 0,
    articleCode: product.articleCode ?? '',
    origin: product.origin ?? '',
    plantCode: product.plantCode ?? '',
  };
  const next: Tyre = { ...tyre };
  const locked = [...form.locked];
  if (product.pattern && !(bySerial && tyre.pattern)) {
    next.pattern = product.pattern;
    locked.push('pattern');
  }
  for (const part of sizeParts) {
    if (!given[part] || tyre[part]) continue;
    next[part] = given[part];
    locked.push(part);
  }
  for (const fact of ['articleCode', 'origin', 'plantCode'] as const) {
    if (!bySerial || !tyre[fact]) next[fact] = given[fact] ?? '';
  }
  return { ...form, tyre: next, source: bySerial ? 'serial' : 'dot', locked };
}
