/*
 * Holds the settings of each market as plain data. One base object has the common values, and each
 * market spreads it and then replaces what differs. The objects are built once, when the module
 * loads, and `settingsOf` only looks them up. Order matters within each entry: the spread comes
 * first, so that the market's own values win.
 */
import { type ProfileFormItem, type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

/**
 * The base for the entries in `markets`. Spreading it copies only the top level, so a market that
 * changes one nested field must spread the nested object too: TH sets `tyre_min` to 2 and keeps
 * `tyre_max` at 4 only because it repeats `...everywhere.registration_validation`. Lists are
 * replaced whole, which is why IN names campaign 601 again beside 602. Nested objects that a
 * market doesn't replace are shared: AU, MY and KR have the same `registration_validation` object,
 * so a change to it at run time would show in all three.
 */
const everywhere: Settings = {
  loyalty_setting: { points_mall: true, refresh_interval: 60 },
  app_setting: { version_update_popup: true },
  service_card: { enabled: true, write_off_enable: true, issue_enable: true },
  campaign_setting: { campaign: [601] },
  user_setting: {},
  display_name_setting: { use_display_name: true },
  registration_validation: {
    tyre_min: 1,
    tyre_max: 4,
    check_mileage: true,
    check_mileage_photo: true,
    mileage_limit: 999999,
    check_barcode_in_db: true,
    enable_update_auto_fill_values: true,
    check_program: true,
    purchase_valid_period: 30,
    purchase_proof_required: true,
    check_invoice: false,
    invoice_number_required: false,
    postal_code_required: false,
  },
  product_validation: {
    tyre_identify: '',
    serial_nubmer_image: false,
    serial_nubmer_image_required: false,
    year_of_dotweek: 2018,
    serial_number_required: true,
    disable_barcode_input: false,
    dotweek_limitation: '',
  },
  section_aspect_rim: {
    section: ['185', '195', '205', '215', '225', '235', '245', '255', '265'],
    aspect: ['35', '40', '45', '50', '55', '60', '65', '70'],
    rim: ['14', '15', '16', '17', '18', '19', '20'],
  },
  case_validation: { dot_skip_mapping: 2, require_sales_approve: { enabled: false } },
  case_filed: {
    allow_file_multiple_cases: { enabled: false, min: 1, max: 1 },
    disable_different_retailer_file_case: false,
  },
  complete_customer_info: [],
};

/**
 * Used by AU and IN, which share this one array; the other markets keep the empty list of the
 * base. Each field has its own `mandatory` flag, also inside a group: the vehicle group is
 * optional, while the plate number within it is mandatory.
 */
const profileForm: ProfileFormItem[] = [
  { type: 'input', name: 'Name', i18n: 'name', mandatory: true, icon_location: 1 },
  { type: 'input', name: 'Email', i18n: 'email', mandatory: true, icon_location: 1 },
  { type: 'input', name: 'Postal Code', i18n: 'postalCode', mandatory: false, icon_location: 1 },
  { type: 'input', name: 'Address', i18n: 'address', mandatory: false, icon_location: 1 },
  {
    type: 'vehicle',
    name: 'Vehicle',
    i18n: 'vehicle',
    mandatory: false,
    items: [
      { type: 'input', name: 'Vehicle Plate Number', i18n: 'vehiclePlateNumber', mandatory: true },
      {
        type: 'selectVehicle',
        name: 'Vehicle Category',
        i18n: 'vehicleCategory',
        mandatory: false,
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

/** Every market's own rules. What a market doesn't set is as everywhere. */
const markets: Record<Market, Settings> = {
  AU: {
    ...everywhere,
    complete_customer_info: profileForm,
    product_validation: { ...everywhere.product_validation, serial_nubmer_image: true },
  },
  IN: {
    ...everywhere,
    complete_customer_info: profileForm,
    registration_validation: {
      ...everywhere.registration_validation,
      check_invoice: true,
      invoice_number_required: true,
      postal_code_required: true,
    },
    product_validation: { ...everywhere.product_validation, dotweek_limitation: '0122' },
    campaign_setting: { campaign: [601, 602] },
  },
  MY: {
    ...everywhere,
    product_validation: {
      ...everywhere.product_validation,
      serial_nubmer_image: true,
      serial_nubmer_image_required: true,
    },
  },
  JP: {
    ...everywhere,
    registration_validation: {
      ...everywhere.registration_validation,
      purchase_proof_required: false,
    },
  },
  TW: {
    ...everywhere,
    registration_validation: { ...everywhere.registration_validation, validate_tyre_size: true },
  },
  KR: {
    ...everywhere,
    user_setting: {
      expiration_type: [
        { code: 1, desc: '1년' },
        { code: 3, desc: '3년' },
        { code: 5, desc: '5년' },
      ],
    },
  },
  TH: {
    ...everywhere,
    registration_validation: {
      ...everywhere.registration_validation,
      tyre_min: 2,
      postal_code_required: true,
      allow_register_with_active_program: { enabled: false },
    },
    product_validation: { ...everywhere.product_validation, tyre_identify: 'dot' },
    case_filed: {
      ...everywhere.case_filed,
      allow_file_multiple_cases: { enabled: true, min: 1, max: 4 },
    },
  },
};

/**
 * Returns the stored object, not a copy, so a caller that wants to add or change something must
 * copy it first. The `Record` type makes the compiler ask for an entry when a market is added.
 */
export const settingsOf = (market: Market): Settings => markets[market];
