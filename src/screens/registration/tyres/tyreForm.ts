import { type Product } from '@/contract/registration';
import { allFacts, type Fact, sizeParts } from '@/services/tyreFacts';

import { type ManualPart, type Tyre, type TyreEntry, type Wheel } from './types';
import { blankTyre } from './wheels';

/** A tyre while it is being entered. */
export interface TyreForm {
  tyre: Tyre;
  /** Where the product's facts come from. Those of a serial number outweigh those of a DOT code. */
  source: 'serial' | 'dot' | 'hand';
  /** What a look-up has filled in; nobody needs to correct that. */
  locked: Fact[];
  /** The open part of the form for unknown serial numbers; absent in the usual form. */
  manual?: ManualPart;
  /** The notice that explains why that form has opened. */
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

/** The serial number is known: all that the product says counts, also what it says nothing of. */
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
    // A week that isn't whole would be refused, so it stays open.
    locked: found(tyre, ['dot', 'pattern', ...sizeParts]).concat(
      tyre.dotWeek.length === 4 ? ['dotWeek'] : [],
    ),
    manual: undefined,
  };
}

/** The serial number isn't known: what was known before belonged to another tyre. */
export const applyUnknownSerial = (form: TyreForm, entry: TyreEntry): TyreForm =>
  manualWhereOffered({ ...applyProductInfo(form, {}, entry), source: 'hand', locked: [] }, entry);

/** Unknown serial numbers lead to the form in parts, with what has been entered. */
const manualWhereOffered = (form: TyreForm, { manual }: TyreEntry): TyreForm =>
  manual && form.tyre.serialNumber.length === 10
    ? { ...form, manual: manual.parts[0], notice: true }
    : form;

/** What was entered by hand stays wherever an answer says nothing. */
export function withEntered(form: TyreForm, entered: Partial<Tyre>): TyreForm {
  const open = allFacts.filter((fact) => entered[fact] && !form.locked.includes(fact));
  const facts = Object.fromEntries(open.map((fact) => [fact, entered[fact]]));
  return { ...form, tyre: { ...form.tyre, ...facts } };
}

/** The serial number changes: nothing of the former one's product may pass for the new one's. */
export const withoutProduct = (form: TyreForm, entry: TyreEntry): TyreForm =>
  form.source === 'serial' || form.tyre.internalProductId !== null
    ? { ...applyProductInfo(form, {}, entry), source: 'hand', locked: [] }
    : form;

/** The serial number is emptied: its facts can be changed, and go when another number comes. */
export const unlocked = (form: TyreForm): TyreForm =>
  form.source === 'serial' ? { ...form, source: 'hand', locked: [] } : form;

/** The DOT code has changed: what the earlier one gave goes with it. */
export function withoutDot(form: TyreForm): TyreForm {
  if (form.source !== 'dot') return form;
  const given = [...form.locked, 'articleCode', 'origin', 'plantCode'] as const;
  const cleared = Object.fromEntries(given.map((fact) => [fact, blankTyre[fact]]));
  return { ...form, tyre: { ...form.tyre, ...cleared }, source: 'hand', locked: [] };
}

/** The DOT code is known: it fills in what the serial number didn't. */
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
