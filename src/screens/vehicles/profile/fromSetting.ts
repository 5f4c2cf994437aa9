/*
 * Translates the setting's list of fields into a `ProfileForm`: the items to render, the rules to
 * check and the facts to send. Entries are first mapped to known fields and unknown or hidden ones
 * dropped; the rules are then derived from the items that remain, so the two can't disagree. The
 * lookup tables between the functions hold the mapping from the setting's keys to fields and from
 * fields to rules.
 */
import { type ProfileFormItem } from '@/contract/settings';

import { type VehicleRule } from '../vehicleForm';
import { lists } from './markets';
import {
  type FirstVehicle,
  type PersonItem,
  type ProfileForm,
  type ProfileRule,
  type VehicleItem,
} from './types';

/**
 * AU, IN: builds the form from the `complete_customer_info` setting. Fields that aren't rendered
 * are never required, or the user couldn't get past this screen.
 */
export function formFromSetting(setting: ProfileFormItem[], vehicle: FirstVehicle): ProfileForm {
  // `personItem` returns an empty list for a key it doesn't know, which `flatMap` removes.
  const items = setting.flatMap<PersonItem | VehicleItem>((item) =>
    item.type === 'vehicle' ? vehicleItem(item) : personItem(item),
  );
  // Undefined if the setting has no vehicle; no rules for pickers are then added.
  const group = items.find((item) => item.field === 'vehicle');
  const hasCategory = group?.items.some(({ field }) => field === 'category');
  // The vehicle's fields are required only if the vehicle itself is required.
  const starred = group?.required ? group.items.filter(({ required }) => required) : [];
  // The required fields come first in the rules, then the formats. The pickers' rules go to
  // `lateRules`, so an incomplete vehicle doesn't keep the profile from being sent.
  return {
    items,
    rules: [
      ...items.filter(({ required }) => required).flatMap(ruleToFill),
      'emailValid',
      'plateValidIfGiven',
      ...(items.some(({ field }) => field === 'postalCodeAndCity')
        ? (['postalCodeValidIfGiven'] as const)
        : []),
    ],
    sends: ['address', 'postalCode', 'city'],
    vehicle: {
      ...vehicle,
      lateRules: [
        ...starred.flatMap(({ field }) => listRules[field] ?? []),
        ...(hasCategory ? (['categoryWithPlate'] as const) : []),
      ],
    },
    checksEmailAtOnce: true,
    button: 'submit',
  };
}

const personFields: Partial<Record<string, PersonItem['field']>> = {
  name: 'name',
  email: 'email',
  address: 'address',
  postalCode: 'postalCodeAndCity',
};

function personItem({ i18n, mandatory, icon_location }: ProfileFormItem): PersonItem[] {
  const field = personFields[i18n];
  // The icon is shown only for an `icon_location` of exactly 1; an absent value hides it too.
  return field ? [{ field, required: mandatory, withoutIcon: icon_location !== 1 }] : [];
}

const listFields: Partial<Record<string, VehicleItem['items'][number]>> = {
  vehicleCategory: lists.category,
  vehicleManufacturer: lists.make,
  vehicleModel: lists.model,
  model: lists.model,
};

const vehicleItem = ({ mandatory, items = [] }: ProfileFormItem): VehicleItem => ({
  field: 'vehicle',
  required: mandatory,
  items: items.flatMap(({ type, i18n, show, mandatory: required }) => {
    // An input inside the vehicle is taken as the plate whatever its key or `show` says. A picker
    // needs both a true `show` and a known key.
    const item = type === 'input' ? ({ field: 'plate' } as const) : show && listFields[i18n];
    return item ? { ...item, required } : [];
  }),
});

const personRules: Partial<Record<PersonItem['field'], ProfileRule>> = {
  name: 'requiredName',
  email: 'requiredEmail',
  address: 'requiredAddress',
  postalCodeAndCity: 'requiredPostalCodeOrCity',
};

function ruleToFill(item: PersonItem | VehicleItem): ProfileRule | [] {
  if (item.field !== 'vehicle') return personRules[item.field] ?? [];
  // A required vehicle whose items include no plate gets no rule, since there would be nothing to
  // fill in.
  return item.items.some(({ field }) => field === 'plate') ? 'requiredPlate' : [];
}

/**
 * Keyed by the form's own field names, not the setting's. The plate has no entry because
 * `ruleToFill` covers it.
 */
const listRules: Partial<Record<string, VehicleRule>> = {
  category: 'requiredCategory',
  make: 'requiredMake',
  model: 'requiredModel',
};

/** The form shown while the setting fails to load. It can be filled in, but not submitted. */
export const fallbackSetting: ProfileFormItem[] = [
  { type: 'input', name: 'Name', i18n: 'name', mandatory: false, icon_location: 1 },
  { type: 'input', name: 'Email', i18n: 'email', mandatory: true, icon_location: 1 },
  {
    type: 'vehicle',
    name: 'Vehicle',
    i18n: 'vehicle',
    mandatory: false,
    items: ['vehiclePlateNumber', 'vehicleCategory', 'vehicleManufacturer', 'vehicleModel'].map(
      (i18n, place) => ({
        type: place === 0 ? 'input' : 'selectVehicle',
        name: i18n,
        i18n,
        mandatory: false,
        show: true,
      }),
    ),
  },
];
