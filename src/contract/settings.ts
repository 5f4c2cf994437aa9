import {
  anyText,
  either,
  flag,
  id,
  list,
  nonEmpty,
  number,
  oneOf,
  optional,
  orElse,
  type Read,
  type Reader,
  record,
  type Shape,
  text,
  truthy,
} from './read';

/** Any key of a setting may be missing. The screen that reads it decides on the default. */
const onOff = optional(flag);
const amount = optional(number);
const enabled = record({ enabled: onOff });

export const RegistrationValidation = record({
  tyre_min: amount,
  tyre_max: amount,
  check_mileage: onOff,
  check_mileage_photo: onOff,
  mileage_limit: amount,
  check_barcode_in_db: onOff,
  enable_update_auto_fill_values: onOff,
  check_program: onOff,
  /** In days. */
  purchase_valid_period: amount,
  purchase_proof_required: onOff,
  check_invoice: onOff,
  invoice_number_required: onOff,
  postal_code_required: onOff,
  /** TW: the tyres' sizes must match. */
  validate_tyre_size: onOff,
  /** TH: a vehicle may be registered again while it is still under warranty. */
  allow_register_with_active_program: optional(enabled),
});
export type RegistrationValidation = Read<typeof RegistrationValidation>;

export const ProductValidation = record({
  /** "dot": the serial number is optional. */
  tyre_identify: optional(text),
  /** Skips the check of whether the tyre is already registered. */
  enable_duplicated_registration: onOff,
  serial_nubmer_image: onOff,
  serial_nubmer_image_required: onOff,
  year_of_dotweek: amount,
  serial_number_required: onOff,
  disable_barcode_input: onOff,
  /** Week and two-digit year, such as "0124". */
  dotweek_limitation: optional(text),
});
export type ProductValidation = Read<typeof ProductValidation>;

const profileField = {
  name: orElse(anyText, ''),
  /** Selects the field and its labels. */
  i18n: text,
  mandatory: orElse(flag, false),
};

/** AU, IN: one field, or the vehicle's group of fields, of the form that completes a profile. */
export const ProfileFormItem = record({
  ...profileField,
  type: oneOf('input', 'vehicle'),
  icon_location: amount,
  items: optional(
    list(record({ ...profileField, type: oneOf('input', 'selectVehicle'), show: onOff })),
  ),
});
export type ProfileFormItem = Read<typeof ProfileFormItem>;

const textOrEmpty = orElse(anyText, '');
const sizes = optional(list(text));

const types = {
  loyalty_setting: record({
    points_mall: onOff,
    /** In minutes. */
    refresh_interval: amount,
  }),
  app_setting: record({ version_update_popup: onOff }),
  service_card: record({ enabled: onOff, write_off_enable: onOff, issue_enable: onOff }),
  /** The ids of the campaigns in progress. */
  campaign_setting: record({ campaign: optional(list(id)) }),
  /** KR: for how long a customer's personal information may be kept. */
  user_setting: record({ expiration_type: optional(list(record({ code: id, desc: text }))) }),
  display_name_setting: record({ use_display_name: onOff }),
  registration_validation: RegistrationValidation,
  product_validation: ProductValidation,
  section_aspect_rim: record({ section: sizes, aspect: sizes, rim: sizes }),
  case_validation: record({
    dot_skip_mapping: amount,
    require_sales_approve: optional(either(enabled, truthy)),
  }),
  case_filed: record({
    allow_file_multiple_cases: optional(record({ enabled: onOff, min: amount, max: amount })),
    disable_different_retailer_file_case: onOff,
  }),
  /** TW: the compensation per tyre in New Taiwan dollars, for the maker's main and second brand. */
  compensate_setting: list(
    record({ rimSize: textOrEmpty, compensate: textOrEmpty, ostrelCompensate: textOrEmpty }),
  ),
  /** Must not be empty: a form without fields would permanently complete an empty profile. */
  complete_customer_info: nonEmpty(list(ProfileFormItem)),
};

/** The programme's settings by type. */
export type Settings = Shape<typeof types>;

export const settingReaders: { [Type in keyof Settings]: Reader<Settings[Type]> } = types;

/** GET `account/{accountId}/setting/details?type=`. */
export interface SettingsReply {
  /** The settings of that type, as a JSON string. */
  settings: string | null;
}
