/*
 * Builds the part of the settings that concerns accounts, which differs by market.
 * `accountSettings` picks the retention periods and the profile form, and `profileForm` describes
 * the fields a customer fills in.
 */
import { type ProfileFormItem, type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

/**
 * `needsVehicle` makes the vehicle group, its plate number and its category mandatory together.
 * Manufacturer and model stay optional either way.
 */
const profileForm = (needsVehicle: boolean): ProfileFormItem[] => [
  { type: 'input', name: 'Name', i18n: 'name', mandatory: true, icon_location: 1 },
  { type: 'input', name: 'Email', i18n: 'email', mandatory: true, icon_location: 1 },
  { type: 'input', name: 'Postal Code', i18n: 'postalCode', mandatory: false, icon_location: 1 },
  { type: 'input', name: 'Address', i18n: 'address', mandatory: false, icon_location: 1 },
  {
    type: 'vehicle',
    name: 'Vehicle',
    i18n: 'vehicle',
    mandatory: needsVehicle,
    items: [
      {
        type: 'input',
        name: 'Vehicle Plate Number',
        i18n: 'vehiclePlateNumber',
        mandatory: needsVehicle,
      },
      {
        type: 'selectVehicle',
        name: 'Vehicle Category',
        i18n: 'vehicleCategory',
        mandatory: needsVehicle,
        show: true,
      },
      {
        type: 'selectVehicle',
        name: 'Vehicle Manufacturer',
        i18n: 'vehicleManufacturer',
        mandatory: false,
        show: true,
      },
      {
        type: 'selectVehicle',
        name: 'Vehicle model',
        i18n: 'vehicleModel',
        mandatory: false,
        show: true,
      },
    ],
  },
];

const retentionPeriods = [
  { code: '01', desc: '1년' },
  { code: '03', desc: '3년' },
  { code: '05', desc: '5년' },
];

/**
 * IN gets the form with a mandatory vehicle, AU the same form with an optional one, and other
 * markets an empty list. `satisfies` checks the shape without widening the type to
 * `Partial<Settings>`.
 */
export const accountSettings = (market: Market) =>
  ({
    user_setting: market === 'KR' ? { expiration_type: retentionPeriods } : {},
    display_name_setting: { use_display_name: true },
    complete_customer_info: market === 'AU' || market === 'IN' ? profileForm(market === 'IN') : [],
  }) satisfies Partial<Settings>;
