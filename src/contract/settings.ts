/**
 * The programme's settings by type. GET `account/{accountId}/setting/details?type=` answers a
 * `SettingsReply`. Any key may be missing, and what that means is up to the screen that reads it.
 */
export interface Settings {
  loyalty_setting: {
    points_mall?: boolean;
    /** Minutes. */
    refresh_interval?: number;
  };
  app_setting: { version_update_popup?: boolean };
  service_card: { enabled?: boolean; write_off_enable?: boolean; issue_enable?: boolean };
  /** The ids of the campaigns in progress. */
  campaign_setting: { campaign?: number[] };
  /** KR: for how long a customer's personal information may be kept. */
  user_setting: { expiration_type?: { code: number; desc: string }[] };
  display_name_setting: { use_display_name?: boolean };
  registration_validation: RegistrationValidation;
  product_validation: ProductValidation;
  section_aspect_rim: { section?: string[]; aspect?: string[]; rim?: string[] };
  case_validation: {
    dot_skip_mapping?: number;
    require_sales_approve?: boolean | { enabled?: boolean };
  };
  case_filed: {
    allow_file_multiple_cases?: { enabled?: boolean; min?: number; max?: number };
    disable_different_retailer_file_case?: boolean;
  };
  complete_customer_info: ProfileFormItem[];
}

export interface SettingsReply {
  /** JSON text of the type's record. */
  settings: string | null;
}

export interface RegistrationValidation {
  tyre_min?: number;
  tyre_max?: number;
  check_mileage?: boolean;
  check_mileage_photo?: boolean;
  mileage_limit?: number;
  check_barcode_in_db?: boolean;
  enable_update_auto_fill_values?: boolean;
  check_program?: boolean;
  /** Days. */
  purchase_valid_period?: number;
  purchase_proof_required?: boolean;
  check_invoice?: boolean;
  invoice_number_required?: boolean;
  postal_code_required?: boolean;
  /** TW: the tyres' sizes must match. */
  validate_tyre_size?: boolean;
  /** TH: a vehicle may be registered again while it is still under warranty. */
  allow_register_with_active_program?: { enabled?: boolean };
}

export interface ProductValidation {
  /** "dot": the serial number is optional. */
  tyre_identify?: string;
  /** Nobody checks whether the tyre is registered already. */
  enable_duplicated_registration?: boolean;
  serial_nubmer_image?: boolean;
  serial_nubmer_image_required?: boolean;
  year_of_dotweek?: number;
  serial_number_required?: boolean;
  disable_barcode_input?: boolean;
  /** Week and two-digit year, such as "0124". */
  dotweek_limitation?: string;
}

/** AU, IN: one field, or the vehicle's group of fields, of the form that completes a profile. */
export interface ProfileFormItem {
  type: 'input' | 'vehicle';
  name: string;
  /** Chooses the field and its texts. */
  i18n: string;
  mandatory: boolean;
  icon_location?: number;
  items?: {
    type: 'input' | 'selectVehicle';
    name: string;
    i18n: string;
    mandatory: boolean;
    show?: boolean;
  }[];
}
