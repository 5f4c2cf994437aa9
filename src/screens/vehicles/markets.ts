/*
 * Defines how the vehicle form works in each market: its plate format, fields, checks, the values
 * sent and the texts for errors from the service. The form screen looks up its market's page and
 * passes it to the helpers that fill, check and store the entry, and the vehicle list reads
 * whether to hide the category. Markets with much in common spread `usual` and override parts of
 * it; the others are written out in full.
 */
import { plateForms } from '@/components/vehicle/plates';
import { type VehicleFieldSpec } from '@/components/vehicle/VehicleFields';
import { VehicleErrorCode } from '@/contract/vehicles';
import { formatPlate, formatPlateJP } from '@/services/formats';
import { type Market } from '@/services/markets';

import { missingMakeOrModel } from './fieldErrors';
import { type VehicleForm, type VehicleRule } from './vehicleForm';

/** A market's configuration of the screen for adding or editing a vehicle. */
interface VehiclePage extends VehicleForm {
  /**
   * The inputs below the plate field, which the screen adds itself.
   */
  fields: VehicleFieldSpec[];
  /**
   * The checks run on confirming. They are listed apart from `fields`, so a change to one usually
   * needs a matching change to the other.
   */
  rules: VehicleRule[];
  /** The plate of a vehicle on file can be changed. */
  plateEditable?: true;
  /** Hides the category in the vehicle list. */
  hidesCategory?: true;
}

/** JP: the field shows the plate as typed, and it is only formatted for the request. */
export const asTypedInJP = {
  plate: { ...plateForms.JP, left: plateForms.JP.typed },
  plateSent: formatPlateJP,
};

/**
 * Keyed by the service's error code, which `showErrorAtField` uses to find the field and text.
 * Each page below includes it.
 */
const plateExists = {
  [VehicleErrorCode.plateExists]: { field: 'plate', text: 'plate_number_exist_tip' },
} satisfies VehicleForm['errorTexts'];

const makeAndModel: VehicleFieldSpec[] = [
  { field: 'make', required: true },
  { field: 'model', required: true },
];

/**
 * Has no `plate`, so each market that spreads it must add one. A spread replaces whole arrays:
 * JP's `rules` don't contain `category`, because its own list takes the place of this one.
 */
const usual = {
  fields: [{ field: 'category', required: true }, { field: 'make' }, { field: 'model' }],
  rules: ['plate', 'plateValid', 'category'],
  sends: ['plateNumber', 'category'],
  errorTexts: plateExists,
} satisfies Partial<VehiclePage>;

/**
 * The `Record` type makes a market without a page a type error. KR has no category field but still
 * inherits `category` in `sends`, so it relies on `defaultsToFirstCategory`.
 */
export const vehiclePages: Record<Market, VehiclePage> = {
  AU: { ...usual, plate: plateForms.AU },
  IN: { ...usual, plate: plateForms.IN },
  JP: {
    ...usual,
    ...asTypedInJP,
    defaultsToFirstCategory: true,
    fields: [{ field: 'category' }, ...makeAndModel],
    rules: ['plate', 'plateValid', 'requiredMake', 'requiredModel'],
  },
  KR: {
    ...usual,
    plate: plateForms.KR,
    hidesCategory: true,
    defaultsToFirstCategory: true,
    fields: makeAndModel,
    rules: ['plate', 'plateValid', 'requiredMake', 'requiredModel'],
  },
  MY: {
    plate: plateForms.MY,
    fields: [...makeAndModel, { field: 'companyCar' }],
    rules: ['plate', 'plateValid', 'make', 'model'],
    sends: ['plateNumber', 'companyCar'],
    errorTexts: { ...plateExists, ...missingMakeOrModel },
  },
  TW: {
    plate: plateForms.TW,
    plateEditable: true,
    fields: [{ field: 'make' }, { field: 'model' }],
    rules: ['plateValid'],
    sends: ['plateNumber', 'plateParts'],
    errorTexts: plateExists,
  },
  TH: {
    plate: { ...plateForms.TH, typed: (text) => formatPlate(text, { code: 'TH' }) },
    fields: [{ field: 'category', required: true }, ...makeAndModel],
    rules: ['plateParts', 'plateValid', 'category', 'make', 'model'],
    sends: ['plateParts', 'category'],
    errorTexts: plateExists,
  },
};
