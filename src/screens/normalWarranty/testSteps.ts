/*
 * Drives the warranty wizard in tests the way a retailer would, by labels, roles and button texts.
 * The small helpers type, press or read a single thing, and the larger ones chain them to pass a
 * whole step. Each larger helper expects its step to be open already, and the asynchronous ones
 * must be awaited before the screen is read or used again.
 */
import { fireEvent } from '@testing-library/react-native';

import { StepBar } from '@/components/StepBar';
import { type NewWarrantyCase } from '@/contract/normalWarranty';
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  actAndSettle,
  enter,
  field,
  leave,
  openScreen,
  press,
  screen,
  type Start,
} from '@/testing';

/** Opens the wizard as a retailer, in English. The market defaults to MY. */
export async function openWizard(start: Start = {}) {
  // `start` is spread last, so a test can override the market, the role and the language.
  const app = await openScreen('NWRegisterTyres', {
    market: 'MY',
    as: 'retailer',
    language: 'en',
    ...start,
  });
  // This is a function, so it returns the cases sent up to the moment of the call, not up to the
  // opening of the wizard.
  const cases = () => app.sent('nw/validate/case').map(({ body }) => body as NewWarrantyCase);
  return { ...app, cases };
}

/**
 * `satisfies` checks the text keys but keeps the property names, from which `Field` is derived. A
 * new field is therefore added here only.
 */
export const fields = {
  plate: 'common.name.vehicleInfo.vehiclePlateNumber',
  name: 'common.name.name',
  phone: 'common.name.mobile',
  email: 'common.name.email',
  address: 'common.name.address',
  mileage: 'mileage.title',
  dot: 'common.name.vehicleInfo.dot',
  week: 'common.placeholder.vehicleInfo.dotweek',
  serial: 'common.name.vehicleInfo.serialNumber',
  comment: 'upload_images.other_comments.title',
  depth1: 'tread_depth.depth1',
  depth2: 'tread_depth.depth2',
  depth3: 'tread_depth.depth3',
  driven: 'validate.mileage',
} satisfies Record<string, TextKey>;

type Field = keyof typeof fields;
export type Entries = Partial<Record<Field, string>>;

/**
 * Types the entries in the order of their properties and doesn't blur the fields. Where leaving a
 * field matters, use `enterPlate` or `searchDot`.
 */
export const fill = (entries: Entries) =>
  Object.entries(entries).forEach(([name, text]) => enter(t(fields[name as Field]), text));

export const valueOf = (name: Field): string => field(t(fields[name])).props.value;

/**
 * A field without an `editable` prop counts as editable, which is React Native's default.
 */
export const isEditable = (name: Field) => field(t(fields[name])).props.editable !== false;

/**
 * Looks for a disabled combobox of this name, so it is also true if there is no such combobox at
 * all.
 */
export const canChoose = (name: string | RegExp) =>
  screen.queryByRole('combobox', { name, disabled: true }) === null;

export const tap = (key: TextKey) => press(t(key));
export const next = () => tap('common.next');
export const back = () => press(label('back'));
export const tickZeroMileage = () => press(t('mileage.zero_mileage_complaint'), 'checkbox');

/** The open step, counted from 0. */
export const step = (): number => screen.UNSAFE_getByType(StepBar).props.current;

/** Types a plate and blurs the field. Separate the two parts of a TW plate with a dash. */
export async function enterPlate(plate: string) {
  // "ABC-1234" gives two parts, and each field's name is then the plate label followed by the
  // label of its part. A plate without a dash gives one part, and the plate label alone is the
  // name.
  const parts = plate.split('-');
  const names = (['vehiclePlateHead', 'vehiclePlateEnd'] as const).map((part) =>
    [t(fields.plate), parts.length > 1 && t(`common.placeholder.vehicleInfo.${part}`)]
      .filter(Boolean)
      .join(' '),
  );
  // Each part is typed and left before the next one, so the fields are blurred in the order that a
  // user would leave them.
  for (const [place, part] of parts.entries()) {
    enter(names[place], part);
    await leave(names[place]);
  }
}

export async function passOwner(plate = 'WXY1234', entries: Entries = {}) {
  await enterPlate(plate);
  fill(entries);
  await tap('continue');
}

export async function searchDot(dot: string) {
  fill({ dot });
  await leave(t(fields.dot));
}

export const acceptTyre = () => tap('register_tyre.step_three.cartyre.done');

/**
 * An entry that replaces `dot` or `week` keeps its place in the object, so the DOT code is still
 * typed first.
 */
export async function enterTyre(entries: Entries = {}) {
  fill({ dot: 'MV1T2055', week: '1224', ...entries });
  await acceptTyre();
}

/** Presses Edit or Delete on a listed tyre. `place` starts at 1. */
export const atTyre = (place: number, action: 'edit' | 'remove') =>
  actAndSettle(() =>
    fireEvent.press(screen.getAllByRole('button', { name: label(action) })[place - 1]),
  );

/**
 * The options can be pressed only once the combobox has been opened, so the order of the two
 * presses matters.
 */
export async function choose(name: TextKey, option: string) {
  await press(t(name), 'combobox');
  await press(option, 'radio');
}

export const openEvidence = (place: number) => press(new RegExp(`^Tyre Info ${place}`));

export const chooseReason = (reason: string) => choose('upload_images.remove_reason.title', reason);

/** Opens a rule, takes its photos, fills in its fields and presses "Done". */
export async function fulfil(rule: string, photos: number, entries: Entries = {}) {
  // `rule` becomes part of a regular expression that matches the start of the button's name.
  // Characters such as brackets would have to be escaped.
  await press(new RegExp(`^${rule}`));
  for (let taken = 0; taken < photos; taken++) await press(label('takePhoto'));
  fill(entries);
  await tap('tread_depth.done');
}

/** Goes from the tyres step to the summary, for a case with one tyre. */
export async function toSummary(reason = 'Other') {
  // No rule is opened here, so `reason` must be one that can be submitted without photos or tread
  // depths.
  await next();
  await openEvidence(1);
  await chooseReason(reason);
  await tap('submit');
  await next();
}
