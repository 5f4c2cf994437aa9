/*
 * Describes the profile completion screen of each market as plain data: the fields, the validation
 * rules in the order they run, the values to send and the options of the vehicle section. JP, KR,
 * MY, TW and TH have a fixed form, while AU and IN give only vehicle options. `profileErrors`
 * reads `rules`, and the profile sender reads `sends` and `vehicle`. Fields and rules aren't
 * linked, so a field added to `items` isn't validated until its rule is listed too.
 */
import { plateForms } from '@/components/vehicle/plates';
import { type VehicleFieldSpec } from '@/components/vehicle/VehicleFields';
import { type Market } from '@/services/markets';

import { missingMakeOrModel } from '../fieldErrors';
import { asTypedInJP } from '../markets';
import { type FirstVehicle, type PersonItem, type ProfileForm } from './types';

/** A fixed form, or only the vehicle options if the fields come from the service's setting. */
export type ProfilePage = ProfileForm | { fromSetting: FirstVehicle };

/** The vehicle pickers, with the labels that most markets use. */
export const lists = {
  category: {
    field: 'category',
    label: 'common.name.vehicleInfo.vehicleCategory',
    placeholder: 'common.placeholder.vehicleInfo.vehicleCategory',
  },
  make: { field: 'make', label: 'common.name.vehicleInfo.vehicleManufacturer' },
  model: { field: 'model', label: 'common.name.vehicleInfo.vehicleModel' },
} satisfies Record<string, VehicleFieldSpec>;

/**
 * Placed first in the JP, KR and MY forms. The asterisks alone don't stop an empty value, so each
 * of these forms also lists `name`, `email` and `emailValid` in its `rules`. TW shows the same two
 * fields without asterisks, and TH puts the e-mail after the postal code.
 */
const nameAndEmail: PersonItem[] = [
  { field: 'name', required: true },
  { field: 'email', required: true },
];

/**
 * Make and model are absent because `vehicleBody` sends them for every form. A form can send a
 * category without a picker for it: KR has none, so if the entry lacks a category, `storeVehicle`
 * gives a new vehicle the first one in the list and keeps that of a vehicle on file.
 */
const plateAndCategory: FirstVehicle['sends'] = ['plateNumber', 'category'];

/**
 * The `Record` type makes the compiler demand a page for each market. JP and KR require make and
 * model even without a plate, whereas MY asks for them only once a plate is entered: an empty MY
 * vehicle section passes, but the plate `NEW1` alone gives two errors.
 */
export const profilePages: Record<Market, ProfilePage> = {
  AU: { fromSetting: { plate: plateForms.AU, sends: plateAndCategory, categoryClears: true } },
  IN: { fromSetting: { plate: plateForms.IN, sends: plateAndCategory } },
  JP: {
    items: [
      ...nameAndEmail,
      {
        field: 'vehicle',
        items: [
          { field: 'plate', required: true },
          lists.category,
          { ...lists.make, required: true },
          { ...lists.model, required: true },
        ],
      },
    ],
    rules: ['name', 'email', 'emailValid', 'plateValidIfGiven', 'requiredMake', 'requiredModel'],
    sends: [],
    vehicle: { ...asTypedInJP, sends: plateAndCategory, defaultsToFirstCategory: true },
    button: 'submit',
  },
  KR: {
    items: [
      ...nameAndEmail,
      { field: 'vehicle', required: true, items: [{ field: 'plate' }, lists.make, lists.model] },
      { field: 'expirationType', required: true },
      { field: 'inviteCode' },
    ],
    rules: [
      'name',
      'email',
      'emailValid',
      'plateValidIfGiven',
      'requiredMake',
      'requiredModel',
      'requiredPeriod',
    ],
    sends: ['expirationType', 'inviteCode'],
    vehicle: { plate: plateForms.KR, sends: plateAndCategory, defaultsToFirstCategory: true },
    notice: 'complete_profile_tip',
    button: 'submit',
  },
  MY: {
    items: [
      ...nameAndEmail,
      {
        field: 'vehicle',
        items: [{ field: 'plate' }, { field: 'make' }, { field: 'model' }, { field: 'companyCar' }],
      },
      { field: 'inviteCode' },
    ],
    rules: ['name', 'email', 'emailValid', 'plateValidIfGiven', 'makeAndModelWithPlate'],
    sends: ['inviteCode'],
    vehicle: {
      plate: { ...plateForms.MY, typed: plateForms.MY.left },
      sends: ['plateNumber', 'companyCar'],
      errorTexts: missingMakeOrModel,
      unknownPlateClears: true,
      starsWithPlate: true,
    },
    button: 'submit',
  },
  TW: {
    items: [
      { field: 'name' },
      { field: 'gender' },
      { field: 'birthYear' },
      { field: 'postalCode' },
      { field: 'email' },
      { field: 'inviteCode' },
    ],
    rules: ['name', 'gender', 'birthYear', 'postalCode', 'email', 'emailValid'],
    sends: ['address', 'postalCode', 'birthYear', 'gender', 'inviteCode'],
    button: 'common.complete_profile_btn',
  },
  TH: {
    items: [
      { field: 'name', required: true },
      { field: 'gender', required: true },
      { field: 'birthDay', required: true },
      { field: 'postalCode', required: true },
      { field: 'email', required: true },
      {
        field: 'vehicle',
        required: true,
        items: [{ field: 'plate' }, lists.category, { field: 'make' }, { field: 'model' }],
      },
      { field: 'inviteCode' },
    ],
    rules: [
      'name',
      'gender',
      'birthDay',
      'postalCodeValid',
      'email',
      'emailValid',
      'plate',
      'plateValid',
      'categoryAsItsPlaceholder',
      'make',
      'model',
    ],
    sends: ['address', 'postalCode', 'birthDay', 'gender', 'inviteCode'],
    vehicle: {
      plate: plateForms.TH,
      sends: ['plateNumber', 'plateParts', 'category'],
      errorTexts: missingMakeOrModel,
      unknownPlateClears: true,
    },
    button: 'common.complete_profile_btn',
  },
};
